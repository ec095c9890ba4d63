import { os } from '@/api/deviceInfo';
import { endpoint } from '@/api/endpoint';
import { type Parser, anything, isRecord, text } from '@/api/parser';
import { apiVersion, apiPath } from '@/api/path';
import type { ApiVersionResponse } from '@/app/configuration/app.state';
import { parseGlobalConfig } from '@/app/configuration/configuration.fields';
import { settings } from '@/platform/settings';

const parseUrl: Parser<string> = (received) => {
  const url = isRecord(received) ? text(received[settings.APP_END_POINT]) : undefined;
  return url && /^https?:\/\/[^/]/i.test(url) ? url : undefined;
};

/** Fetches the backend's URL from the configured server. */
export const getUrl = endpoint(parseUrl)('GET_URL', 'GET', () => ({ path: '' }));

/** Requests the page of the shop's Wi-Fi portal: this gives the phone internet access. */
export const getWifiUrlConfirmation = endpoint(anything)('GET_WIFI_URL_CONFIRMATION', 'GET', () => ({
  path: '',
}));

export const getApiVersion = endpoint<ApiVersionResponse>()('GET_API_VERSION', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`config/version?${apiVersion}&env=360`,
}));

export const getGlobalConfig = endpoint(parseGlobalConfig)(
  'GET_GLOBAL_CONFIG',
  'GET',
  ({ UserReducer }, { storeCode }: { storeCode?: string }) => ({
    path: apiPath(storeCode || UserReducer.storeCode)`config/info`,
  }),
);

export const postCustomerPushNotification = endpoint(anything)(
  'POST_PUSH_NOTIFICATION',
  'POST',
  (_state, phoneId: string | undefined, pushToken: string | undefined, accessToken?: string) =>
    // Without a push token there is nothing to send. The app tries again as soon as it has one.
    phoneId && pushToken
      ? {
          path: '/rest/app/V1/customer/pushnotification',
          token: accessToken,
          body: { pushNotificationRequest: { phone_id: phoneId, token: pushToken, device: os } },
        }
      : undefined,
);
