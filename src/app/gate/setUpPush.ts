import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { getPermissionNotification } from '@/app/permissions/permissions';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { device } from '@/platform/device';
import { startPush } from '@/platform/push';

let isPushStarted = false;
let pushToken: string | undefined;
const doNothing = () => undefined;

/** Sends the push token to the backend. Does nothing until the phone has received one. */
const registerDevice = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!pushToken) return;
  const phoneId = await device.uniqueId();
  await dispatch(apiPostCustomerPushNotification(phoneId, pushToken, getState().UserReducer.accessToken));
};

/**
 * Asks for permission to show notifications, and starts the push service whatever the customer answers. Later calls
 * only register the device again, because the backend may have been unreachable before.
 */
export const setUpPush = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (isPushStarted) return dispatch(registerDevice());
  isPushStarted = true;
  await getPermissionNotification(doNothing, doNothing);
  try {
    startPush({
      onRegister: (newToken) => {
        pushToken = newToken;
        void dispatch(registerDevice());
      },
      onNotification: (message) => void dispatch(onNotification(message)),
    });
  } catch (error) {
    console.log('The push service did not start', error);
  }
};
