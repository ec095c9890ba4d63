import { setUserDataProps } from '@/account/session/user.state';
import { storeOf } from '@/account/session/session.rules';
import { getApiVersion, getGlobalConfig, getUrl, postCustomerPushNotification } from '@/api/app.endpoints';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { getStoreCode } from '@/api/path';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { setDataOrderByConfig } from '@/catalog/filters/filters.actions';
import { settings } from '@/platform/settings';
import {
  type AppState,
  getApiVersionFailed,
  getApiVersionStart,
  getApiVersionSuccess,
  getGlobalConfigFailed,
  getGlobalConfigSuccess,
  getUrlFailed,
  getUrlStart,
  getUrlSuccess,
  postPushNotificationFailed,
  postPushNotificationSuccess,
  setAppData,
  setLoadingApp,
  setPushIds,
} from './app.state';
import type { GlobalConfig } from './globalConfig';

export const setDataApp =
  (field: Field<AppState>): AppThunk =>
  (dispatch) =>
    void dispatch(setAppData(field));

/** Finds the backend: the build's own address answers where it is. */
export const apiGetUrl = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  dispatch(getUrlStart());
  const result = await dispatch(fetchQuery(getUrl(), { busy: setLoadingApp, inBackground: true }));
  if (result.is === 'done') dispatch(getUrlSuccess(result.data));
  if (isFailed(result)) dispatch(getUrlFailed());
  return result;
};

const UNKNOWN_STORE = '-9';

/** The store code that the backend proposes in place of one that it doesn't know. */
function proposedStore(result: Result<unknown>): string | undefined {
  if (result.is !== 'refused' || result.status !== 404 || result.code !== UNKNOWN_STORE) return undefined;
  const proposed = result.outcome.parameters?.default_store_code;
  return typeof proposed === 'string' ? proposed : undefined;
}

/**
 * Asks for the backend's version; a store that it doesn't know is replaced by the one that it proposes,
 * unless that has been tried.
 */
export const apiGetApiVersion =
  (tried: readonly string[] = []): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    dispatch(getApiVersionStart());
    const stores = [...tried, storeOf(getState())];
    const result = await dispatch(fetchQuery(getApiVersion(), { busy: setLoadingApp, inBackground: true }));
    if (result.is === 'done') dispatch(getApiVersionSuccess(result.data));
    if (isFailed(result)) dispatch(getApiVersionFailed());
    const store = proposedStore(result);
    if (!store || stores.includes(store)) return result;
    dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
    return dispatch(apiGetApiVersion(stores));
  };

type ConfigParams = { storeCode?: string; changeLoading?: boolean };

/** A customer without a store takes the backend's default one, unless it is the build's, which counts already. */
function defaultStore(config: GlobalConfig, storeCode: string): string | undefined {
  const proposed = config.navigation_config?.default_store_code;
  return !storeCode && proposed && proposed !== settings.DEFAULT_STORE_CODE ? proposed : undefined;
}

/** Loads the global configuration of a store: the given one, else the customer's. */
export const apiGetGlobalConfig =
  (params: ConfigParams = {}): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const asked = getStoreCode(params.storeCode || getState().UserReducer.storeCode);
    const busy = params.changeLoading ? setLoadingApp : undefined;
    const result = await dispatch(fetchQuery(getGlobalConfig(params), { busy, inBackground: true }));
    if (isFailed(result)) dispatch(getGlobalConfigFailed());
    if (result.is !== 'done') return result;

    const store = defaultStore(result.data, getState().UserReducer.storeCode);
    if (store && store !== asked) {
      dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
      dispatch(setUserDataProps({ prop: 'removeStoreCode', value: true }));
      return dispatch(apiGetGlobalConfig({ ...params, storeCode: store }));
    }
    // The customer has moved to another store meanwhile: this is the old one's.
    if (asked !== storeOf(getState())) return dispatch(apiGetGlobalConfig({ ...params, storeCode: undefined }));
    dispatch(getGlobalConfigSuccess(result.data));
    if (result.data.catalog_config?.is_active) dispatch(setDataOrderByConfig());
    return result;
  };

const FIRST_PAUSE = 10_000;
const LONGEST_PAUSE = 60_000;

/**
 * Tells the backend where this device's push messages go, and whose they are: nobody's without a token. What got no answer
 * is told again and again, at the latest after a minute, until somebody else uses the device: a former customer's messages
 * would go on arriving here.
 */
export const apiPostCustomerPushNotification =
  (
    phoneId: string | undefined,
    pushToken: string | undefined,
    accessToken = '',
    pause = FIRST_PAUSE,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change = postCustomerPushNotification(phoneId, pushToken, accessToken);
    const result = await dispatch(mutate(change, { unverifiable: true, inBackground: true }));
    if (result.is === 'done') {
      dispatch(postPushNotificationSuccess(result.data));
      if (phoneId && pushToken) dispatch(setPushIds({ phoneId, tokenPush: pushToken }));
    }
    if (!isFailed(result)) return;
    dispatch(postPushNotificationFailed());
    if (result.is === 'refused') return;
    const tellAgain = () => {
      if (getState().UserReducer.accessToken !== accessToken) return;
      const next = Math.min(2 * pause, LONGEST_PAUSE);
      void dispatch(apiPostCustomerPushNotification(phoneId, pushToken, accessToken, next));
    };
    setTimeout(tellAgain, pause);
  };
