export type * from './types';
import { requireOptionalNativeModule } from 'expo';
import { enableNetworkProviderAsync } from 'expo-location';
import { Linking, Platform } from 'react-native';
import { requestPermission } from '../permissions';
import { wait } from '../wait';
import type { Wifi, WifiNetwork } from './types';

/** Our own native module, in `modules/wifi`. */
type NativeWifi = {
  getNetwork: () => Promise<string>;
  /**
   * "agreed" doesn't mean that the phone has joined. "joined" means that an iPhone was already in the network, whose
   * name it may hide.
   */
  join: (ssid: string, password: string) => Promise<'refused' | 'agreed' | 'joined'>;
  /** `isEnabled` and `getNetworksInRange` exist only on Android. */
  isEnabled?: () => Promise<boolean>;
  getNetworksInRange?: () => Promise<string[]>;
};

const nativeWifi = requireOptionalNativeModule<NativeWifi>('VelmarketWifi');

/** Android 11. Earlier versions don't have the system dialog that joins a network. */
const MIN_API_LEVEL_TO_JOIN = 30;

/** Maximum number of checks whether the phone has joined the network. `CHECK_INTERVAL` is in milliseconds. */
const MAX_CHECKS = 10;
const CHECK_INTERVAL = 1000;

async function getWifiSSID(): Promise<string> {
  const ssid = await nativeWifi?.getNetwork().catch(() => '');
  return !ssid || ssid === '<unknown ssid>' ? '' : ssid;
}

async function waitUntilConnected(ssid: string): Promise<boolean> {
  for (let checks = 0; checks < MAX_CHECKS; checks++) {
    if ((await getWifiSSID()) === ssid) return true;
    await wait(CHECK_INTERVAL);
  }
  return false;
}

export const wifi: Wifi = {
  getWifiPermission: async () => {
    if ((await requestPermission('location')) !== 'granted') return false;
    await enableNetworkProviderAsync().catch(() => undefined);
    return true;
  },
  getWifiEnabled: async () => (await nativeWifi?.isEnabled?.()) ?? true,
  getWifiSSID,
  getWifiList: async () => nativeWifi?.getNetworksInRange?.().catch(() => []),
  canConnect: nativeWifi !== null && (Platform.OS === 'ios' || Number(Platform.Version) >= MIN_API_LEVEL_TO_JOIN),
  wifiConnect: async ({ ssid, password }: WifiNetwork) => {
    const outcome = await nativeWifi?.join(ssid, password).catch(() => 'refused');
    return outcome === 'joined' || (outcome === 'agreed' && waitUntilConnected(ssid));
  },
  openSettings: () =>
    void (Platform.OS === 'android' ? Linking.sendIntent('android.settings.WIFI_SETTINGS') : Linking.openSettings()),
};
