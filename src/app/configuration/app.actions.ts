import { setUserDataProps } from '@/account/session/user.state';
import { getApiVersion, getGlobalConfig, getUrl, postCustomerPushNotification } from '@/api/app.endpoints';
import { type OnError, type OnSuccess, answerOf } from '@/api/onResponse';
import { getStoreCode } from '@/api/path';
import type { AppThunk } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { setDataOrderByConfig } from '@/catalog/filters/filters.actions';
import { settings } from '@/platform/settings';
import {
  type ApiVersionAnswer,
  type AppState,
  getApiVersionCallback,
  getApiVersionFailed,
  getApiVersionStart,
  getApiVersionSuccess,
  getGlobalConfigCallback,
  getGlobalConfigFailed,
  getGlobalConfigSuccess,
  getUrlCallback,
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

export const setLoadingState =
  (isLoading: boolean): AppThunk =>
  (dispatch) =>
    void dispatch(setLoadingApp(isLoading));

export const setDataPushNotification =
  (phoneId: string, tokenPush: string): AppThunk =>
  (dispatch) =>
    void dispatch(setPushIds({ phoneId, tokenPush }));

const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\/[^/]/i.test(address);

/** Finds the backend: the build's own address answers where it is. Resolves to true when it was found. */
export const apiGetUrl =
  (_params: unknown, onError: OnError, onSuccess?: OnSuccess<unknown>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    let isFound = false;
    dispatch(getUrlStart());
    dispatch(setLoadingState(true));
    const failed: OnError = async (tag, failure) => {
      dispatch(getUrlFailed());
      await onError(tag, failure);
      dispatch(getUrlCallback());
    };
    await dispatch(
      getUrl(failed, async (tag, answer) => {
        const address = answer?.[settings.APP_END_POINT];
        if (!isWebAddress(address)) return failed(tag, answer);
        isFound = true;
        dispatch(getUrlSuccess(address));
        await onSuccess?.(tag, answer);
        dispatch(getUrlCallback());
      }),
    );
    dispatch(setLoadingState(false));
    return isFound;
  };

const UNKNOWN_STORE = -9;

/** The store code that the backend proposes in place of one that it doesn't know. */
function proposedStore(failure: unknown): string | undefined {
  const { status, outcome } = answerOf(failure);
  const proposed = outcome.parameters?.default_store_code;
  const isProposal = status === 404 && outcome.code === UNKNOWN_STORE && typeof proposed === 'string';
  return isProposal ? proposed : undefined;
}

/**
 * Asks for the backend's version; a store that it doesn't know is replaced by the one that it proposes,
 * unless that has been tried.
 */
export const apiGetApiVersion =
  (
    _params: unknown,
    onError: OnError,
    onSuccess: OnSuccess<ApiVersionAnswer>,
    tried: readonly string[] = [],
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(getApiVersionStart());
    dispatch(setLoadingState(true));
    const stores = [...tried, getStoreCode(getState().UserReducer.storeCode)];
    await dispatch(
      getApiVersion(
        async (tag, failure) => {
          dispatch(getApiVersionFailed());
          const store = proposedStore(failure);
          if (store && !stores.includes(store)) {
            dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
            void dispatch(apiGetApiVersion(undefined, onError, onSuccess, stores));
            return;
          }
          await onError(tag, failure);
          dispatch(getApiVersionCallback());
        },
        async (tag, answer) => {
          dispatch(getApiVersionSuccess(answer));
          await onSuccess(tag, answer);
          dispatch(getApiVersionCallback());
        },
      ),
    );
    dispatch(setLoadingState(false));
  };

type ConfigParams = { storeCode?: string; changeLoading?: boolean };

/** A customer without a store takes the backend's default one, unless it is the build's, which counts already. */
function defaultStore(config: GlobalConfig, storeCode: string): string | undefined {
  const proposed = config?.navigation_config?.default_store_code;
  return !storeCode && proposed && proposed !== settings.DEFAULT_STORE_CODE ? proposed : undefined;
}

/** Loads the global configuration of a store: the given one, else the customer's. */
export const apiGetGlobalConfig =
  (params: ConfigParams = {}, onError?: OnError, onSuccess?: OnSuccess<GlobalConfig>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (params.changeLoading) dispatch(setLoadingState(true));
    const current = () => getStoreCode(getState().UserReducer.storeCode);
    const asked = getStoreCode(params.storeCode || getState().UserReducer.storeCode);

    const applied: OnSuccess<GlobalConfig> = async (tag, config) => {
      const store = defaultStore(config, getState().UserReducer.storeCode);
      if (store && store !== asked) {
        dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
        dispatch(setUserDataProps({ prop: 'removeStoreCode', value: true }));
        void dispatch(apiGetGlobalConfig({ ...params, storeCode: store }, onError, onSuccess));
        return;
      }
      // The customer has moved to another store meanwhile: this is the old one's. Who waits gets the new one's.
      if (asked !== current()) {
        if (onSuccess) void dispatch(apiGetGlobalConfig({ ...params, storeCode: undefined }, onError, onSuccess));
        return;
      }
      dispatch(getGlobalConfigSuccess(config));
      if (config?.catalog_config?.is_active) dispatch(setDataOrderByConfig());
      if (!onSuccess) return;
      await onSuccess(tag, config);
      dispatch(getGlobalConfigCallback());
    };

    await dispatch(
      getGlobalConfig(
        params,
        async (tag, failure) => {
          dispatch(getGlobalConfigFailed());
          if (!onError) return;
          await onError(tag, failure);
          dispatch(getGlobalConfigCallback());
        },
        applied,
      ),
    );
    if (params.changeLoading) dispatch(setLoadingState(false));
  };

/** Tells the backend where this device's push messages go, and whose they are: nobody's without a token. */
export const apiPostCustomerPushNotification =
  (phoneId: string | undefined, pushToken: string | undefined, accessToken?: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(
      postCustomerPushNotification(
        phoneId,
        pushToken,
        accessToken,
        () => void dispatch(postPushNotificationFailed()),
        (_tag, answer) => {
          dispatch(postPushNotificationSuccess(answer));
          if (phoneId && pushToken) dispatch(setDataPushNotification(phoneId, pushToken));
        },
      ),
    );
  };
