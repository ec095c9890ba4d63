import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { getPermissionNotification } from '@/app/permissions/permissions';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { device } from '@/platform/device';
import { startPush } from '@/platform/push';

let isStarted = false;
let token: string | undefined;
const ignore = () => undefined;

/** Sends the push token to the backend, if there is one. */
const register = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!token) return;
  const phoneId = await device.uniqueId();
  await dispatch(apiPostCustomerPushNotification(phoneId, token, getState().UserReducer.accessToken));
};

/**
 * Starts the push service, whether or not the customer allows notifications. Later calls only register the device
 * again, because the backend may have been unreachable before.
 */
export const setUpPush = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (isStarted) return dispatch(register());
  isStarted = true;
  await getPermissionNotification(ignore, ignore);
  try {
    startPush({
      onRegister: (newToken) => {
        token = newToken;
        void dispatch(register());
      },
      onNotification: (message) => void dispatch(onNotification(message)),
    });
  } catch (error) {
    console.log('The push service did not start', error);
  }
};
