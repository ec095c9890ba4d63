import type { ApiVersionAnswer } from '@/app/configuration/app.state';
import type { GlobalConfig, RgpdInfo } from '@/app/configuration/globalConfig';
import { anything, record, text } from './answer';
import { os } from './deviceInfo';
import { endpoint } from './endpoint';
import { apiVersion, v1 } from './path';

/** Asks the build's own address where the backend is. */
export const getUrl = endpoint<Readonly<Record<string, unknown>>>()('GET_URL', 'GET', () => ({ path: '' }));

/** Opens the address to which the shop's Wi-Fi sends a new guest. */
export const getWifiUrlConfirmation = endpoint(anything)('GET_WIFI_URL_CONFIRMATION', 'GET', () => ({ path: '' }));

export const getApiVersion = endpoint<ApiVersionAnswer>()('GET_API_VERSION', 'GET', ({ UserReducer }) => ({
  path: v1(UserReducer.storeCode)`config/version?${apiVersion}&env=360`,
}));

/** Newcomers are asked for their consent first: an answer to an empty question is none. */
const globalConfig = record<GlobalConfig>({ rgpd_info: record<RgpdInfo>({ modal_text: text }) });

export const getGlobalConfig = endpoint(globalConfig)(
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
