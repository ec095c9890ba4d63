import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { getPermissionNotification } from '@/app/permissions/permissions';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { device } from '@/platform/device';
import { startPush } from '@/platform/push';

let isStarted = false;
const nothing = () => undefined;

/** Registers the device for push messages, once in a run, whatever the person answers when asked. */
export const setUpPush = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (isStarted) return;
  isStarted = true;
  await getPermissionNotification(nothing, nothing);
  try {
    startPush({
      onRegister: async (token) => {
        const phoneId = await device.uniqueId();
        await dispatch(apiPostCustomerPushNotification(phoneId, token, getState().UserReducer.accessToken));
      },
      onNotification: (message) => void dispatch(onNotification(message)),
    });
  } catch (error) {
    console.log('No push service', error);
  }
};
