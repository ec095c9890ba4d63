import { sandboxAddress } from '@/platform/settings/sandbox';
import type { Wifi, WifiNetwork } from './types';

type Radio = { isOn: boolean; ssid: string; inRange: string[] };

const address = sandboxAddress('wifi');

/** A browser knows nothing of the Wi-Fi: the sandbox plays the phone's. With any other backend there is none. */
async function ask(network?: WifiNetwork): Promise<Radio | undefined> {
  if (!address) return undefined;
  const headers = { 'Content-Type': 'application/json' };
  const options = network && { method: 'POST', headers, body: JSON.stringify(network) };
  return fetch(address, options).then(
    (answer) => answer.json(),
    () => undefined,
  );
}

export const wifi: Wifi = {
  getWifiPermission: async () => true,
  getWifiEnabled: async () => (await ask())?.isOn ?? true,
  getWifiSSID: async () => (await ask())?.ssid ?? '',
  getWifiList: async () => (await ask())?.inRange ?? [],
  canConnect: address !== undefined,
  wifiConnect: async (network) => (await ask(network))?.ssid === network.ssid,
  openSettings: () => {},
};
