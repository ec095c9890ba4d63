import type { ApiVersionAnswer } from '@/app/configuration/app.state';
import { parseGlobalConfig } from '@/app/configuration/configuration.parser';
import { settings } from '@/platform/settings';
import { type Parser, anything, isRecord, text } from './parser';
import { os } from './deviceInfo';
import { endpoint } from './endpoint';
import { apiVersion, v1 } from './path';

const parseAddress: Parser<string> = (sent) => {
  const address = isRecord(sent) ? text(sent[settings.APP_END_POINT]) : undefined;
  return address && /^https?:\/\/[^/]/i.test(address) ? address : undefined;
};

/** Asks the build's own address where the backend is. */
export const getUrl = endpoint(parseAddress)('GET_URL', 'GET', () => ({ path: '' }));

/** Opens the address to which the shop's Wi-Fi sends a new guest. */
export const getWifiUrlConfirmation = endpoint(anything)('GET_WIFI_URL_CONFIRMATION', 'GET', () => ({
  path: '',
}));

export const getApiVersion = endpoint<ApiVersionAnswer>()('GET_API_VERSION', 'GET', ({ UserReducer }) => ({
  path: v1(UserReducer.storeCode)`config/version?${apiVersion}&env=360`,
}));

export const getGlobalConfig = endpoint(parseGlobalConfig)(
  'GET_GLOBAL_CONFIG',
  'GET',
  ({ UserReducer }, { storeCode }: { storeCode?: string }) => ({
    path: v1(storeCode || UserReducer.storeCode)`config/info`,
  }),
);

export const postCustomerPushNotification = endpoint(anything)(
  'POST_PUSH_NOTIFICATION',
  'POST',
  (_state, phoneId: string | undefined, pushToken: string | undefined, accessToken?: string) =>
    // A phone that the push service doesn't know yet registers by itself as soon as it has its token.
    phoneId && pushToken
      ? {
          path: '/rest/app/V1/customer/pushnotification',
          token: accessToken,
          body: { pushNotificationRequest: { phone_id: phoneId, token: pushToken, device: os } },
        }
      : undefined,
);
