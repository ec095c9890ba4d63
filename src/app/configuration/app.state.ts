/*
 * Keeps the device's app-wide state: the backend's URL and version, the loading flags, the push
 * ids and the whole configuration. The thunks dispatch these actions around their requests, and
 * the reducer stores the payloads of the successful ones. A failed request changes nothing but
 * `error`, so the app goes on with the values it had before.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { type GlobalConfig, type Configuration, initialConfiguration, toConfiguration } from './configuration.fields';

export const AppTypes = actionTypes(
  'GET_URL_START',
  'GET_URL_SUCCESS',
  'GET_URL_FAILED',
  'GET_API_VERSION_START',
  'GET_API_VERSION_SUCCESS',
  'GET_API_VERSION_FAILED',
  'GET_GLOBAL_CONFIG_SUCCESS',
  'GET_GLOBAL_CONFIG_FAILED',
  'POST_PUSH_NOTIFICATION_SUCCESS',
  'POST_PUSH_NOTIFICATION_FAILED',
  'SET_DATA_PUSH_NOTIFICATION',
  'SET_LOADING_APP',
  'SET_DATA_APP',
  'SET_APP_STATE',
);

/**
 * Every field is optional, and the reducer copies each one as it came.
 */
export type ApiVersionResponse = {
  app_version?: number | string;
  app_force_update?: boolean;
  app_download_url_ios?: string;
  app_download_url_android?: string;
};

export type AppState = Configuration & {
  /** Base URL of all requests except `GET_URL` and `GET_WIFI_URL_CONFIRMATION`. */
  url: string;
  apiVersion?: number | string;
  appForceUpdate?: boolean;
  appDownloadUrlIos?: string;
  appDownloadUrlAndroid?: string;
  error?: string;
  /**
   * Set by `setLoadingApp`, which the thunks hand to their requests as `busy`. It isn't saved, so
   * a restart can't bring back a loading state whose request is gone.
   */
  isLoading: boolean;
  /** True once the home is shown. Deep links, and push messages that open a scene, wait for it. */
  appIsReady: boolean;
  showInitialOnboarding: boolean;
  phoneId?: string;
  tokenPush?: string;
};

/**
 * Configuration fields without an initial value are absent here, so they read as `undefined` until
 * the first response.
 */
const initial: AppState = {
  ...initialConfiguration,
  url: '',
  apiVersion: 0,
  appForceUpdate: false,
  appDownloadUrlIos: '',
  appDownloadUrlAndroid: '',
  error: '',
  isLoading: false,
  appIsReady: false,
  showInitialOnboarding: true,
};

type PushIds = { phoneId: string; tokenPush: string };

export const getUrlStart = createAction(AppTypes.GET_URL_START);
/** Stores the backend's base URL. */
export const getUrlSuccess = createAction<string>(AppTypes.GET_URL_SUCCESS);
export const getUrlFailed = createAction(AppTypes.GET_URL_FAILED);
export const getApiVersionStart = createAction(AppTypes.GET_API_VERSION_START);
export const getApiVersionSuccess = createAction<ApiVersionResponse>(AppTypes.GET_API_VERSION_SUCCESS);
export const getApiVersionFailed = createAction(AppTypes.GET_API_VERSION_FAILED);
/**
 * Carries the backend's field names. The reducer converts them and replaces all configuration
 * fields in one step, but keeps the others, such as `url` and `phoneId`.
 */
export const getGlobalConfigSuccess = createAction<GlobalConfig>(AppTypes.GET_GLOBAL_CONFIG_SUCCESS);
export const getGlobalConfigFailed = createAction(AppTypes.GET_GLOBAL_CONFIG_FAILED);
/** Dispatched after the backend has registered this device for push messages. */
export const postPushNotificationSuccess = createAction<unknown>(AppTypes.POST_PUSH_NOTIFICATION_SUCCESS);
/**
 * Has no case in the reducer below, and neither has the success: the ids are already stored before
 * the request.
 */
export const postPushNotificationFailed = createAction(AppTypes.POST_PUSH_NOTIFICATION_FAILED);
export const setPushIds = createAction<PushIds>(AppTypes.SET_DATA_PUSH_NOTIFICATION);
export const setLoadingApp = createAction<boolean>(AppTypes.SET_LOADING_APP);
export const setAppData = createAction<Field<AppState>>(AppTypes.SET_DATA_APP);
/** Sets one field of this slice, like `setAppData`. */
export const setAppState = createAction<Field<AppState>>(AppTypes.SET_APP_STATE);

/**
 * `void` matters here: Immer throws if a reducer changes the draft and also returns a value, and
 * without it the arrow function would return the assigned text.
 */
const setErrorToEmpty = (state: AppState) => void (state.error = '');
const setErrorToUndefined = (state: AppState) => void (state.error = undefined);

/**
 * The configuration is saved with the rest, so a later start can use the last one before a new
 * response arrives. A new field that should not outlive the running app has to be listed in
 * `unsaved`.
 */
export const AppReducer = slice({
  key: 'AppReducer',
  owner: 'device',
  keptAfterCrash: ['showInitialOnboarding', 'phoneId', 'tokenPush'],
  // The two access tokens don't need to be saved: they arrive with each configuration, before a screen uses them.
  unsaved: ['isLoading', 'appIsReady', 'pkpassAccessToken', 'qrAccessToken'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getUrlStart, setErrorToEmpty)
      .addCase(getUrlFailed, setErrorToUndefined)
      .addCase(getUrlSuccess, (state, { payload }) => void (state.url = payload))
      .addCase(getApiVersionStart, setErrorToEmpty)
      .addCase(getApiVersionFailed, setErrorToUndefined)
      .addCase(getApiVersionSuccess, (state, { payload }) => {
        // Overwrites all four fields even if the response lacks some. An earlier `appForceUpdate`
        // of true, for example, becomes `undefined` when the next response doesn't repeat it.
        state.apiVersion = payload.app_version;
        state.appForceUpdate = payload.app_force_update;
        state.appDownloadUrlIos = payload.app_download_url_ios;
        state.appDownloadUrlAndroid = payload.app_download_url_android;
      })
      .addCase(getGlobalConfigFailed, setErrorToUndefined)
      .addCase(getGlobalConfigSuccess, (state, { payload }) => ({ ...state, ...toConfiguration(payload) }))
      .addCase(setPushIds, (state, { payload }) => void Object.assign(state, payload))
      .addCase(setLoadingApp, (state, { payload }) => void (state.isLoading = payload))
      .addCase(setAppData, setField)
      .addCase(setAppState, setField),
  ),
});
