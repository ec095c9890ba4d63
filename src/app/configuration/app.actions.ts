import { leaveRemovedStore } from '@/account/session/place.actions';
import { selectStoreCode } from '@/account/session/session.rules';
import { setUserDataProps } from '@/account/session/user.state';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { getStoreCode } from '@/api/path';
import { type MutationResult, type Result, hasNoResponse, isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { getApiVersion, getGlobalConfig, getUrl, postCustomerPushNotification } from '@/app/app.endpoints';
import { loadScreens } from '@/app/router/lazyScreen';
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
import type { GlobalConfig } from './configuration.fields';

export const setDataApp =
  (field: Field<AppState>): AppThunk =>
  (dispatch) =>
    void dispatch(setAppData(field));

/** Fetches the backend's current URL from the URL in the settings. */
export const apiGetUrl = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  dispatch(getUrlStart());
  const result = await dispatch(fetchQuery(getUrl(), { busy: setLoadingApp }));
  if (result.is === 'done') dispatch(getUrlSuccess(result.data));
  if (isFailed(result)) dispatch(getUrlFailed());
  return result;
};

const UNKNOWN_STORE_ERROR = '-9';

/** Returns the store that the backend proposes if it doesn't know the customer's store. */
export function getProposedStore(result: MutationResult<unknown>): string | undefined {
  if (result.is !== 'refused' || result.status !== 404 || result.code !== UNKNOWN_STORE_ERROR) return undefined;
  const proposed = result.body.parameters?.default_store_code;
  return typeof proposed === 'string' ? proposed : undefined;
}

/** Leaves a store that the backend doesn't know any more, for the proposed one. */
const leaveUnknownStore =
  (proposed: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(leaveRemovedStore(proposed));
    // If the screens can't be loaded, the next start tries again.
    const screens = await loadScreens().catch(() => undefined);
    if (screens) await dispatch(screens.settleAfterRemoval());
  };

/**
 * Fetches the API version. If the backend doesn't know the customer's store, switches to the one that it proposes.
 * Tries each store only once.
 */
export const apiGetApiVersion =
  (tried: readonly string[] = []): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    dispatch(getApiVersionStart());
    const stores = [...tried, selectStoreCode(getState())];
    const result = await dispatch(fetchQuery(getApiVersion(), { busy: setLoadingApp }));
    if (result.is === 'done') dispatch(getApiVersionSuccess(result.data));
    if (isFailed(result)) dispatch(getApiVersionFailed());
    const store = getProposedStore(result);
    if (!store || stores.includes(store)) return result;
    void dispatch(leaveUnknownStore(store));
    return dispatch(apiGetApiVersion(stores));
  };

type ConfigParams = { storeCode?: string; changeLoading?: boolean };

/** Returns the backend's default store for a customer without a store, unless the app already uses it. */
function getDefaultStore(config: GlobalConfig, storeCode: string): string | undefined {
  const proposed = config.navigation_config?.default_store_code;
  return !storeCode && proposed && proposed !== settings.DEFAULT_STORE_CODE ? proposed : undefined;
}

/**
 * Fetches the configuration of the customer's store. If the customer has none, may first switch to the backend's
 * default store. If the backend doesn't know the store, switches to the one that it proposes. Tries each store only once.
 */
export const apiGetGlobalConfig =
  (params: ConfigParams = {}, tried: readonly string[] = []): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const requestedStore = getStoreCode(params.storeCode || getState().UserReducer.storeCode);
    const busy = params.changeLoading ? setLoadingApp : undefined;
    const result = await dispatch(fetchQuery(getGlobalConfig(params), { busy }));
    if (isFailed(result)) dispatch(getGlobalConfigFailed());

    const proposed = getProposedStore(result);
    if (result.is !== 'done' && !proposed) return result;
    // The store has changed since the request: fetch the configuration of the new one.
    if (requestedStore !== selectStoreCode(getState()))
      return dispatch(apiGetGlobalConfig({ ...params, storeCode: undefined }, tried));
    if (result.is !== 'done') {
      const stores = [...tried, requestedStore];
      if (!proposed || stores.includes(proposed)) return result;
      void dispatch(leaveUnknownStore(proposed));
      return dispatch(apiGetGlobalConfig({ ...params, storeCode: undefined }, stores));
    }

    const store = getDefaultStore(result.data, getState().UserReducer.storeCode);
    if (store && store !== requestedStore) {
      dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
      dispatch(setUserDataProps({ prop: 'removeStoreCode', value: true }));
      return dispatch(apiGetGlobalConfig({ ...params, storeCode: store }, tried));
    }
    dispatch(getGlobalConfigSuccess(result.data));
    if (result.data.catalog_config?.is_active) dispatch(setDataOrderByConfig());
    return result;
  };

/**
 * Registers this device for the customer's push messages, or for a guest's if `accessToken` is empty. Retries after a
 * network or server error: otherwise, the previous customer's messages could still arrive here.
 */
export const apiPostCustomerPushNotification =
  (phoneId: string | undefined, pushToken: string | undefined, accessToken = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Store the ids even if the response gets lost: the next login or logout needs them.
    if (phoneId && pushToken) dispatch(setPushIds({ phoneId, tokenPush: pushToken }));
    const register: AppThunk<Promise<boolean>> = async (dispatch) => {
      const mutation = postCustomerPushNotification(phoneId, pushToken, accessToken);
      const result = await dispatch(mutate(mutation, { unverifiable: true, showsError: false }));
      if (result.is === 'done') dispatch(postPushNotificationSuccess(result.data));
      if (isFailed(result)) dispatch(postPushNotificationFailed());
      return !hasNoResponse(result);
    };
    const isOutdated = () => getState().UserReducer.accessToken !== accessToken;
    if (await dispatch(register)) return;
    void dispatch(retryLater('push registration', async (dispatch) => isOutdated() || dispatch(register)));
  };
