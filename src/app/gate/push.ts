import { apiPostCustomerPushNotification } from '@/app/configuration/app.actions';
import { getPermissionNotification } from '@/app/permissions/permissions';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { device } from '@/platform/device';
import { startPush } from '@/platform/push';

let isStarted = false;
let token: string | undefined;
const nothing = () => undefined;

/** Tells the backend the phone's token, once the push service has given one. */
const register = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!token) return;
  const phoneId = await device.uniqueId();
  await dispatch(apiPostCustomerPushNotification(phoneId, token, getState().UserReducer.accessToken));
};

/**
 * Starts the push service, once in a run, whatever the person answers when asked. Each further call registers the phone
 * again: the one before may have found no backend to tell.
 */
export const setUpPush = (): AppThunk<Promise<void>> => async (dispatch) => {
  if (isStarted) return dispatch(register());
  isStarted = true;
  await getPermissionNotification(nothing, nothing);
  try {
    startPush({
      onRegister: (given) => {
        token = given;
        void dispatch(register());
      },
      onNotification: (message) => void dispatch(onNotification(message)),
    });
  } catch (error) {
    console.log('No push service', error);
  }
};
