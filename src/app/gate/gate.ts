import { getCustomerExtraInfo } from '@/account/account.endpoints';
import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { passConsentsToAnalytics } from '@/account/consent/consentMode.actions';
import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import { clearPrefetched, prefetchQuery } from '@/api/fetchQuery';
import { isFailed } from '@/api/result';
import { getApiVersion, getGlobalConfig, getUrl } from '@/app/app.endpoints';
import { apiGetApiVersion, apiGetGlobalConfig, apiGetUrl, setDataApp } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppStore, AppThunk } from '@/app/store';
import { wait } from '@/platform/wait';
import { askToTrack, watchAppState } from './appState';
import { type GateState, getNextGateState } from './gate.rules';
import { setUpPush } from './setUpPush';

/** Minimum time before the home opens for a customer without a store, in milliseconds. */
const MIN_SPLASH_TIME = 3000;

/**
 * Sends the gate's queries in parallel, assuming that the backend's URL hasn't changed. The gate then awaits them one
 * at a time.
 */
export const prefetchGateData = (): AppThunk => (dispatch, getState) => {
  const { AppReducer, UserReducer } = getState();
  if (!AppReducer.url) return;
  const extraInfo = UserReducer.accessToken ? [getCustomerExtraInfo(UserReducer)] : [];
  for (const query of [getUrl(), getApiVersion(), ...extraInfo, getGlobalConfig({})]) {
    void dispatch(prefetchQuery(query));
  }
};

/**
 * Checks step by step whether the app can be used. Each step reads the current state, because it may have changed
 * during a request. After the home has opened or `AppGateScreen` has closed, pending steps no longer open the home or
 * show a notice.
 */
export function createGate({ dispatch, getState }: AppStore, onChange: (state: GateState) => void) {
  const created = Date.now();
  let isConfigPending = true;
  let isClosed = false;

  function show(state: GateState) {
    if (isClosed) return;
    // Unused prefetched responses would be stale later.
    if (state !== 'GLOBAL_CONFIG') dispatch(clearPrefetched());
    onChange(state);
    if (state !== 'CONTINUE') return;
    isClosed = true;
    RouteManager.route(RouteManager.drawer, { type: 'replace' });
  }
  const showOffline = () => show('WITHOUT_INTERNET');

  /** Shows the notice with the retry button if a step throws. */
  const withRetryNotice = (step: () => Promise<void>) => () =>
    step().catch((error: unknown) => {
      console.log('The gate failed', error);
      showOffline();
    });

  async function loadExtraInfo() {
    if (!isLoggedIn(getState())) return;
    // The profile is missing after a crash, or if its response got lost at the login.
    if (!getState().AccessDataReducer.id) void dispatch(apiGetCustomerInfo());
    await dispatch(apiGetCustomerExtraInfo());
  }

  const loadConfiguration = withRetryNotice(async () => {
    await loadExtraInfo().catch((error: unknown) => console.log('Continuing without the extra info', error));
    const { storeCode } = getState().UserReducer;
    const result = await dispatch(apiGetGlobalConfig({ storeCode, changeLoading: true }));
    if (isFailed(result)) return showOffline();
    isConfigPending = false;
    void checkNextView();
  });

  async function checkNextView(): Promise<void> {
    const { apiVersion, showInitialOnboarding, dataInitAppOnboarding } = getState().AppReducer;
    const onboardingPages = dataInitAppOnboarding?.length ?? 0;
    const next = getNextGateState({ apiVersion, isConfigPending, showInitialOnboarding, onboardingPages });
    if (next === 'GLOBAL_CONFIG' && !isClosed) void loadConfiguration();
    if (next === 'CONTINUE' && !getState().UserReducer.storeCode) await wait(created + MIN_SPLASH_TIME - Date.now());
    show(next);
  }

  const checkApiVersion = withRetryNotice(async () => {
    const result = await dispatch(apiGetApiVersion());
    if (isFailed(result)) showOffline();
    else await checkNextView();
  });

  /** Starts with the first step. The retry button calls it again. */
  const start = withRetryNotice(async () => {
    const result = await dispatch(apiGetUrl());
    if (isFailed(result)) showOffline();
    else void checkApiVersion();
    await dispatch(setUpPush());
  });

  function open() {
    dispatch(passConsentsToAnalytics());
    void dispatch(askToTrack());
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
