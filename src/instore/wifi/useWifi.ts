import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoWifi } from '@/account/session/extraInfo.actions';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useWatched } from '@/app/router/useWatched';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { requestPermission } from '@/platform/permissions';
import { wifi } from '@/platform/wifi';
import { strings } from '@/ui/texts';
import { checkWifi, joinWifi } from './wifi.actions';

export const WifiState = Object.freeze({
  CONNECTED: 'CONNECTED',
  DISCONNECTED: 'DISCONNECTED',
  LOADING: 'LOADING',
});
export type WifiState = (typeof WifiState)[keyof typeof WifiState];

const CHECK_PERIOD = 10_000;

const offerSettings = (title: string, message: string, onCancel = () => {}) =>
  AlertManager.singleAlertTwoButtons(
    title,
    message,
    strings('button.cancel'),
    strings('button.settings'),
    onCancel,
    wifi.openSettings,
  );

/** Whether the phone is on the shop's Wi-Fi, and the way onto it. The help says how to join it by hand. */
export function useWifi(help: string) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const isAllowed = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptWifi === true);
  const messages = useAppSelector(({ AppReducer }) => AppReducer.wifi);
  const isWatched = useWatched();
  const [state, setState] = useState<WifiState>(WifiState.LOADING);
  const [isJoining, setIsJoining] = useState(false);
  /** A portal that doesn't let the phone in is told once, not at every look. */
  const isTold = useRef(false);

  const whenAllowed = (next: () => void) => {
    if (isAllowed) return next();
    return RouteManager.route(RouteManager.lightBoxRGPD, {
      typeRGPD: LightBoxRGPD.WIFI,
      callbackSuccess: () => {
        void dispatch(setUserExtraInfoWifi());
        next();
      },
      callbackCancel: close,
    });
  };

  /** Android tells nothing of networks without the permission, or while its Wi-Fi is off. */
  const prepare = async (): Promise<boolean> => {
    if ((await requestPermission('location')) !== 'granted') {
      AlertManager.singleAlert(strings('message.noPermissionWifi', { appName: strings('global.appName') }));
      return false;
    }
    if (await wifi.getWifiEnabled()) return true;
    offerSettings(strings('wifi.titleDisabled'), strings('wifi.wifiDisabled'), close);
    return false;
  };

  const check = async () => {
    const isOn = await dispatch(checkWifi({ isSilent: isTold.current }));
    isTold.current = isOn;
    setState(isOn ? WifiState.CONNECTED : WifiState.DISCONNECTED);
  };

  const join = async () => {
    if (!wifi.canConnect) return offerSettings('', help || strings('wifi.descriptionNoCompatible'));
    const isOn = await dispatch(joinWifi());
    // The customer may have gone on meanwhile.
    if (RouteManager.currentScene() !== RouteManager.wifi) return;
    const failed = messages?.default_error_message || strings('wifi.error.impossibleToConnect');
    const message = isOn ? messages?.success_message : failed;
    if (message) AlertManager.singleAlert(message);
  };

  const connect = async () => {
    setIsJoining(true);
    isTold.current = false;
    if (state !== WifiState.CONNECTED && (await prepare())) await join();
    await check();
    setIsJoining(false);
  };

  const open = useEffectEvent(() => whenAllowed(() => void prepare().then(check)));
  useEffect(() => open(), []);

  const look = useEffectEvent(() => void check());
  const isIdle = isAllowed && isWatched && !isJoining;
  useEffect(() => {
    if (!isIdle) return undefined;
    const timer = setInterval(() => look(), CHECK_PERIOD);
    return () => clearInterval(timer);
  }, [isIdle]);

  return {
    // Who has closed the question without an answer gets it again with the button.
    isLoading: state === WifiState.LOADING && (isAllowed || !isWatched),
    isConnected: state === WifiState.CONNECTED,
    isJoining,
    connect: () => whenAllowed(() => void connect()),
  };
}
