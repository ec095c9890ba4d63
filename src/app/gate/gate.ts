import { applyChoices } from '@/account/consent/consentMode.actions';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { getCustomerExtraInfo } from '@/api/account.endpoints';
import { getApiVersion, getGlobalConfig, getUrl } from '@/api/app.endpoints';
import { clearPrefetched, prefetchQuery } from '@/api/fetchQuery';
import { isFailed } from '@/api/result';
import { apiGetApiVersion, apiGetGlobalConfig, apiGetUrl, setDataApp } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppStore, AppThunk } from '@/app/store';
import { wait } from '@/platform/wait';
import { checkTracking, watchAppState } from './appState';
import { type GateState, nextView } from './gate.rules';
import { setUpPush } from './push';

/** A customer without a store sees the first screen for this long at least. */
const LEAST_TIME = 3000;

/**
 * Sends all that the gate is going to ask at once, to the backend that the last start found. The gate still asks one
 * thing after the other, and finds the answers on their way or there.
 */
export const prefetchGateData = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, UserReducer } = getState();
  if (!AppReducer.url) return;
  const extraInfo = UserReducer.accessToken ? [getCustomerExtraInfo(UserReducer)] : [];
  for (const question of [getUrl(), getApiVersion(), ...extraInfo, getGlobalConfig({})]) {
    void dispatch(prefetchQuery(question));
  }
};

/**
 * The steps that decide whether the customer may use the app. Each reads the state anew after every wait;
 * one that ends after the gate has closed changes nothing.
 */
export function createGate({ dispatch, getState }: AppStore, onChange: (state: GateState) => void) {
  const created = Date.now();
  let isConfigPending = true;
  let isClosed = false;

  function show(state: GateState) {
    if (isClosed) return;
    // What nobody has asked for by now would be old when somebody does.
    if (state !== 'GLOBAL_CONFIG') dispatch(clearPrefetched());
    onChange(state);
    if (state !== 'CONTINUE') return;
    isClosed = true;
    RouteManager.route(RouteManager.drawer, { type: 'replace' });
  }
  const showOffline = () => show('WITHOUT_INTERNET');

  /** A step that breaks off, over an answer that nobody foresaw, leads to the retry button too. */
  const attempt = (step: () => Promise<void>) => () =>
    step().catch((error: unknown) => {
      console.log('The gate could not go on', error);
      showOffline();
    });

  async function loadExtraInfo() {
    if (isLoggedIn(getState())) await dispatch(apiGetCustomerExtraInfo());
  }

  const loadConfiguration = attempt(async () => {
    await loadExtraInfo().catch((error: unknown) => console.log('Going on without the extra data', error));
    const { storeCode } = getState().UserReducer;
    const result = await dispatch(apiGetGlobalConfig({ storeCode, changeLoading: true }));
    if (isFailed(result)) return showOffline();
    isConfigPending = false;
    void checkNextView();
  });

  async function checkNextView(): Promise<void> {
    const { apiVersion, showInitialOnboarding, dataInitAppOnboarding } = getState().AppReducer;
    const onboardingPages = dataInitAppOnboarding?.length ?? 0;
    const next = nextView({ apiVersion, isConfigPending, showInitialOnboarding, onboardingPages });
    if (next === 'GLOBAL_CONFIG' && !isClosed) void loadConfiguration();
    if (next === 'CONTINUE' && !getState().UserReducer.storeCode) await wait(created + LEAST_TIME - Date.now());
    show(next);
  }

  const askVersion = attempt(async () => {
    const result = await dispatch(apiGetApiVersion());
    if (isFailed(result)) showOffline();
    else await checkNextView();
  });

  /** Runs the whole sequence; the retry button does it again. */
  const start = attempt(async () => {
    const result = await dispatch(apiGetUrl());
    if (isFailed(result)) showOffline();
    else void askVersion();
    await dispatch(setUpPush());
  });

  function open() {
    dispatch(applyChoices());
    void dispatch(checkTracking());
    void start();
    dispatch(setDataApp({ prop: 'appIsReady', value: false }));
    dispatch(watchAppState());
    return () => {
      isClosed = true;
      dispatch(clearPrefetched());
    };
  }

  return { open, start, checkNextView };
}
