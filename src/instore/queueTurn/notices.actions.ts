import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { showLost } from '@/api/callApi';
import type { AppThunk } from '@/app/store';

/** Whether the customer gets a message when their number is about to be called. A refused change is taken back. */
export const switchNotices =
  (value: boolean): AppThunk =>
  (dispatch) => {
    const show = (isOn: boolean) => dispatch(setUserExtraInfoState({ prop: 'sendVemoTurnPush', value: isOn }));
    const onLost = () => {
      show(!value);
      showLost();
    };
    show(value);
    void dispatch(apiPutCustomerExtraInfo({ sendVemoTurnPush: value, hideAlert: true, onLost }));
  };
