import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoWifi } from '@/account/session/extraInfo.actions';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useWatched } from '@/app/router/useWatched';
import { useAppDispatch, useAppSelector } from '@/app/store';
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

/** The customer may have gone on meanwhile. */
const isHere = () => RouteManager.currentScene() === RouteManager.wifi;

/** Whether the phone is on the shop's Wi-Fi, and the way onto it. The help says how to join it by hand. */
export function useWifi(help: string) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const isAllowed = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptWifi === true);
  const messages = useAppSelector(({ AppReducer }) => AppReducer.wifi);
  const isWatched = useWatched();
  const [state, setState] = useState<WifiState>(WifiState.LOADING);
  const [step, setStep] = useState<'asking' | 'working' | 'looking'>('asking');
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

  const prepare = async (): Promise<boolean> => {
    const isPermitted = await wifi.getWifiPermission();
    if (isPermitted && (await wifi.getWifiEnabled())) return true;
    if (!isHere()) return false;
    if (isPermitted) offerSettings(strings('wifi.titleDisabled'), strings('wifi.wifiDisabled'), close);
    else AlertManager.singleAlert(strings('message.noPermissionWifi', { appName: strings('global.appName') }));
    return false;
  };

  const join = async () => {
    if (!wifi.canConnect) return offerSettings('', help || strings('wifi.descriptionNoCompatible'));
    const isOn = await dispatch(joinWifi());
    const failed = messages?.default_error_message || strings('wifi.error.impossibleToConnect');
    const message = isOn ? messages?.success_message : failed;
    if (message && isHere()) AlertManager.singleAlert(message);
  };

  const work = (does: () => Promise<unknown>) => () => {
    setStep('working');
    isTold.current = false;
    void does().finally(() => setStep('looking'));
  };
  const connect = work(async () => state === WifiState.CONNECTED || ((await prepare()) && join()));

  const open = useEffectEvent(() => whenAllowed(work(prepare)));
  useEffect(() => open(), []);

  const look = useEffectEvent(async () => {
    const isOn = await dispatch(checkWifi({ isSilent: isTold.current }));
    isTold.current = isOn;
    setState(isOn ? WifiState.CONNECTED : WifiState.DISCONNECTED);
  });
  const isLooking = step === 'looking' && isWatched;
  useEffect(() => {
    if (!isLooking) return undefined;
    void look();
    const timer = setInterval(() => void look(), CHECK_PERIOD);
    return () => clearInterval(timer);
  }, [isLooking]);

  return {
    isConnected: state === WifiState.CONNECTED,
    isBusy: step === 'working' || (step === 'looking' && state === WifiState.LOADING),
    connect: () => whenAllowed(connect),
  };
}
