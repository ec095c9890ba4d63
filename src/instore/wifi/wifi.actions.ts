import { fetchQuery } from '@/api/fetchQuery';
import { os } from '@/api/deviceInfo';
import { fetchAndStore } from '@/api/fetchAndStore';
import { AlertManager } from '@/app/alerts/AlertManager';
import { getWifiUrlConfirmation } from '@/app/app.endpoints';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { links } from '@/platform/links';
import { type WifiNetwork, wifi } from '@/platform/wifi';
import { strings } from '@/ui/texts';
import { getWifiUrl } from '../instore.endpoints';
import { getWifiUrlFailed, getWifiUrlSuccess, setWifiDataState } from './wifi.state';

const setWifiLoading = (value: boolean) => setWifiDataState({ prop: 'isLoadingWifi', value });

/**
 * Logs the phone in to the guest network: fetches the URL of its login portal, and requests that page without showing
 * it. Does nothing while a login is pending: a new one would make its responses stale.
 */
export const apiGetWifiUrl =
  ({ isSilent = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().WifiReducer.isLoadingWifi) return;
    const { is } = await dispatch(
      fetchAndStore(getWifiUrl(), {
        busy: setWifiLoading,
        showsError: !isSilent,
        succeeded: getWifiUrlSuccess,
        failed: () => getWifiUrlFailed(),
      }),
    );
    if (is === 'done') await dispatch(fetchQuery(getWifiUrlConfirmation(), { busy: setWifiLoading }));
  };

const getGuestSsid = ({ AppReducer }: RootState): string => AppReducer.defaultWifi?.new_ssid ?? '';

/** Returns the networks of the current shop, the preferred one first. */
function getShopNetworks(state: RootState): WifiNetwork[] {
  const { ssid = '', password = '' } = state.ShopHomeReducer.shop?.wifi ?? {};
  return [
    { ssid: getGuestSsid(state), password: '' },
    { ssid, password },
  ].filter((network) => network.ssid !== '');
}

/** Finds out whether the phone is on the shop's Wi-Fi. On the guest network it also requests the login portal. */
export const checkWifiAndLogIn =
  (portal?: { isSilent: boolean }): AppThunk<Promise<'guests' | 'shop' | 'none'>> =>
  async (dispatch, getState) => {
    const current = await wifi.getWifiSSID();
    if (!getShopNetworks(getState()).some(({ ssid }) => ssid === current)) return 'none';
    if (current !== getGuestSsid(getState())) return 'shop';
    void dispatch(apiGetWifiUrl(portal));
    return 'guests';
  };

/**
 * Joins the preferred network of those in range. iPhones don't tell which ones are in range: there, the app tries one
 * after the other. Returns true on success. Logs in to the guest network at once: iPhones may hide the name of their
 * network, and `checkWifiAndLogIn` then never finds it.
 */
export const joinWifi = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const inRange = await wifi.getWifiList();
  const networks = getShopNetworks(getState());
  const best = inRange ? networks.filter(({ ssid }) => inRange.includes(ssid)).slice(0, 1) : networks;
  for (const network of best) {
    if (!(await wifi.wifiConnect(network))) continue;
    if (network.ssid === getGuestSsid(getState())) void dispatch(apiGetWifiUrl());
    return true;
  }
  return false;
};

const isWifiScreenOpen = () => RouteManager.currentScene() === RouteManager.wifi;

const offerPhoneSettings = (title: string, message: string, onCancel = () => {}) =>
  AlertManager.singleAlertTwoButtons(
    title,
    message,
    strings('button.cancel'),
    strings('button.settings'),
    onCancel,
    wifi.openSettings,
  );

/** Explains that Android only tells apps about Wi-Fi networks if they may use the location. */
function offerAppSettings(): void {
  const refused = strings('message.noPermissionWifi', { appName: strings('global.appName') });
  const message = `${refused}\n\n${strings('wifi.allowLocation')}`;
  AlertManager.confirm('', message, links.openSettings, strings('button.settings'));
}

/**
 * Asks for the permission to use Wi-Fi if necessary. Returns true if it is granted and the Wi-Fi is on. Otherwise shows
 * why not. `close` is called if the customer doesn't want to switch the Wi-Fi on.
 */
export async function requireWifiEnabled(close: () => void): Promise<boolean> {
  const isPermitted = await wifi.getWifiPermission();
  if (isPermitted && (await wifi.getWifiEnabled())) return true;
  if (!isWifiScreenOpen()) return false;
  if (isPermitted) offerPhoneSettings(strings('wifi.titleDisabled'), strings('wifi.wifiDisabled'), close);
  else offerAppSettings();
  return false;
}

/** Returns the configured instructions for joining the Wi-Fi manually, or ''. */
export const getWifiInstructions = ({ AppReducer }: RootState): string => AppReducer.wifi?.[`info_message_${os}`] ?? '';

/**
 * Connects to the shop's Wi-Fi and shows the result. If apps can't join networks on this device, offers to open the
 * phone's settings.
 */
export const connectWifiAndShowResult =
  (close: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!(await requireWifiEnabled(close))) return;
    if (!wifi.canConnect) {
      offerPhoneSettings('', getWifiInstructions(getState()) || strings('wifi.descriptionNoCompatible'));
      return;
    }
    const isOn = await dispatch(joinWifi());
    const messages = getState().AppReducer.wifi;
    const failed = messages?.default_error_message || strings('wifi.error.impossibleToConnect');
    const message = isOn ? messages?.success_message : failed;
    if (message && isWifiScreenOpen()) AlertManager.singleAlert(message);
  };
