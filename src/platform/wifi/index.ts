export type * from './types';
import { requireOptionalNativeModule } from 'expo';
import { enableNetworkProviderAsync } from 'expo-location';
import { Linking, Platform } from 'react-native';
import { requestPermission } from '../permissions';
import { wait } from '../wait';
import type { Wifi, WifiNetwork } from './types';

/** The app's own module, in `modules/wifi`. */
type NativeWifi = {
  getNetwork: () => Promise<string>;
  /** "joined" for a network that the phone was on before: an iPhone may keep its name to itself. */
  join: (ssid: string, password: string) => Promise<'refused' | 'agreed' | 'joined'>;
  /** Android's alone. */
  isEnabled?: () => Promise<boolean>;
  getNetworksInRange?: () => Promise<string[]>;
};

const native = requireOptionalNativeModule<NativeWifi>('VelmarketWifi');

/** Older Androids let no app join a network for the whole phone. */
const FIRST_JOINING_ANDROID = 30;

/** How long a phone may take to join a network. */
const TRIES = 10;
const PAUSE = 1000;

async function getWifiSSID(): Promise<string> {
  const ssid = await native?.getNetwork().catch(() => '');
  return !ssid || ssid === '<unknown ssid>' ? '' : ssid;
}

async function isOn(ssid: string): Promise<boolean> {
  for (let tries = 0; tries < TRIES; tries++) {
    if ((await getWifiSSID()) === ssid) return true;
    await wait(PAUSE);
  }
  return false;
}

export const wifi: Wifi = {
  getWifiPermission: async () => {
    if ((await requestPermission('location')) !== 'granted') return false;
    await enableNetworkProviderAsync().catch(() => undefined);
    return true;
  },
  getWifiEnabled: async () => (await native?.isEnabled?.()) ?? true,
  getWifiSSID,
  getWifiList: async () => native?.getNetworksInRange?.().catch(() => []),
  canConnect: native !== null && (Platform.OS === 'ios' || Number(Platform.Version) >= FIRST_JOINING_ANDROID),
  wifiConnect: async ({ ssid, password }: WifiNetwork) => {
    const outcome = await native?.join(ssid, password).catch(() => 'refused');
    return outcome === 'joined' || (outcome === 'agreed' && isOn(ssid));
  },
  openSettings: () =>
    void (Platform.OS === 'android' ? Linking.sendIntent('android.settings.WIFI_SETTINGS') : Linking.openSettings()),
};
