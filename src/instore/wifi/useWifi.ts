import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { LightBoxRGPD } from '@/account/consent/rgpd.rules';
import { setUserExtraInfoWifi } from '@/account/session/extraInfo.actions';
import { usePolling } from '@/api/usePolling';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useIsVisible } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { checkWifiAndLogIn, connectWifiAndShowResult, requireWifiEnabled } from './wifi.actions';

export const WifiState = Object.freeze({
  CONNECTED: 'CONNECTED',
  DISCONNECTED: 'DISCONNECTED',
  LOADING: 'LOADING',
});
export type WifiState = (typeof WifiState)[keyof typeof WifiState];

const CHECK_PERIOD = 10_000;

/** Polls whether the phone is connected to the shop's Wi-Fi. Also logs the phone in to the guest network. */
function usePolledWifiState(isChecking: boolean) {
  const dispatch = useAppDispatch();
  const [state, setState] = useState<WifiState>(WifiState.LOADING);
  /** True after a check that has found the phone on the guest network: the next ones hide errors of the login portal. */
  const hidesPortalErrors = useRef(false);

  const check = async () => {
    const network = await dispatch(checkWifiAndLogIn({ isSilent: hidesPortalErrors.current }));
    hidesPortalErrors.current = network === 'guests';
    setState(network === 'none' ? WifiState.DISCONNECTED : WifiState.CONNECTED);
  };
  usePolling(check, { interval: CHECK_PERIOD, key: isChecking, immediately: true });

  const showErrorAgain = () => {
    hidesPortalErrors.current = false;
  };
  return { state, showErrorAgain };
}

/**
 * When the screen opens, asks for consent if necessary, and checks whether the phone can use Wi-Fi. Closes the screen
 * if the customer declines the consent, or doesn't want to switch the Wi-Fi on. Returns the state of the connection,
 * and a function to connect.
 */
export function useWifi() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const isAllowed = useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.acceptWifi === true);
  const isVisible = useIsVisible();
  const [step, setStep] = useState<'consent' | 'running' | 'polling'>('consent');
  const { state, showErrorAgain } = usePolledWifiState(step === 'polling' && isVisible);

  /** Asks for consent if necessary, then runs `act`. `isBusy` is true while `act` runs. */
  const runWithConsent = (act: () => Promise<unknown>) => {
    const start = () => {
      setStep('running');
      showErrorAgain();
      void act().finally(() => setStep('polling'));
    };
    if (isAllowed) return start();
    return RouteManager.route(RouteManager.lightBoxRGPD, {
      typeRGPD: LightBoxRGPD.WIFI,
      callbackSuccess: () => {
        void dispatch(setUserExtraInfoWifi());
        start();
      },
      callbackCancel: close,
    });
  };

  const open = useEffectEvent(() => runWithConsent(() => requireWifiEnabled(close)));
  useEffect(() => open(), []);

  const isConnected = state === WifiState.CONNECTED;
  return {
    isConnected,
    isBusy: step === 'running' || (step === 'polling' && state === WifiState.LOADING),
    connect: () => runWithConsent(async () => isConnected || dispatch(connectWifiAndShowResult(close))),
  };
}
