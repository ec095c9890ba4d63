import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import type { AppThunk } from '@/app/store';

/** Whether the customer gets a message when their number is about to be called. A refused change is taken back. */
export const switchNotices =
  (value: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const show = (isOn: boolean) => dispatch(setUserExtraInfoState({ prop: 'sendVemoTurnPush', value: isOn }));
    show(value);
    if (!(await dispatch(apiPutCustomerExtraInfo({ sendVemoTurnPush: value, hideAlert: true })))) show(!value);
  };
