import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import type { AppThunk } from '@/app/store';

/**
 * Saves whether the customer gets a push message before their turn. The switch changes at once, and back if saving
 * fails.
 */
export const switchTurnNotifications =
  (value: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const show = (isOn: boolean) => dispatch(setUserExtraInfoState({ prop: 'sendVemoTurnPush', value: isOn }));
    show(value);
    if (!(await dispatch(apiPutCustomerExtraInfo({ sendVemoTurnPush: value, hideAlert: true })))) show(!value);
  };
