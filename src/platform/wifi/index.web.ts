/*
 * Implements `Wifi` for browsers with a simulated phone that is reached over HTTP. Each getter
 * fetches the whole state anew and picks one field. Without an address or an answer, Wi-Fi counts
 * as on, with no current network and none in range.
 */
import { getSandboxUrl } from '@/platform/settings/sandbox';
import type { Wifi, WifiNetwork } from './types';

type WifiState = { isOn: boolean; ssid: string; inRange: string[] };

const url = getSandboxUrl('wifi');

/**
 * Returns the state of the phone's Wi-Fi, which the sandbox simulates for browsers. With `network`, tries to join it
 * first.
 */
async function callWifiSandbox(network?: WifiNetwork): Promise<WifiState | undefined> {
  if (!url) return undefined;
  const headers = { 'Content-Type': 'application/json' };
  // Without `network` there are no options, and `fetch` sends a GET request.
  const options = network && { method: 'POST', headers, body: JSON.stringify(network) };
  return fetch(url, options).then(
    (response) => response.json(),
    () => undefined,
  );
}

export const wifi: Wifi = {
  getWifiPermission: async () => true,
  getWifiEnabled: async () => (await callWifiSandbox())?.isOn ?? true,
  getWifiSSID: async () => (await callWifiSandbox())?.ssid ?? '',
  getWifiList: async () => (await callWifiSandbox())?.inRange ?? [],
  canConnect: url !== undefined,
  // Without an answer, this compares `undefined` with the name and returns false.
  wifiConnect: async (network) => (await callWifiSandbox(network))?.ssid === network.ssid,
  openSettings: () => {},
};
