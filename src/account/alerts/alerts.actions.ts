import { getAlerts, putAlertsRead } from '@/api/account.endpoints';
import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { AlertsTypes, type InboxAlert, getAlertsSuccess, setAlertsState } from './alerts.state';

let asked = 0;
let answered = 0;

/** Reads the customer's inbox. A failure leaves the earlier one. */
export const apiGetAlerts =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    asked += 1;
    const question = asked;
    return dispatch(
      callApi(getAlerts, {
        busy: (value) => setAlertsState({ prop: 'isLoadingGetAlerts', value }),
        onSuccess: (answer) => {
          // An answer that a later one has overtaken doesn't know which alerts were read since.
          if (question < answered) return;
          answered = question;
          dispatch(getAlertsSuccess(answer));
        },
        onError: () => void dispatch({ type: AlertsTypes.GET_ALERTS_FAILED }),
        onFailed,
      }),
    );
  };

/** Marks an alert as read. One for which that fails stays unread. */
export const apiPutAlertsRead =
  (alertId: InboxAlert['id']): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      callApi((onError, onSuccess) => putAlertsRead(alertId, onError, onSuccess), {
        busy: (value) => setAlertsState({ prop: 'isLoadingPutAlertsRead', value }),
        onSuccess: () => {
          dispatch({ type: AlertsTypes.PUT_ALERTS_READ_SUCCESS });
          void dispatch(apiGetAlerts());
          // It holds how many are unread.
          void dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
        },
        onError: () => void dispatch({ type: AlertsTypes.PUT_ALERTS_READ_FAILED }),
      }),
    );

/** Goes where an alert leads, as a tapped push message does. */
export const openAlert =
  ({ id, push_data: data = {} }: InboxAlert): AppThunk =>
  (dispatch) => {
    dispatch(onNotification({ data, foreground: false, userInteraction: true }));
    void dispatch(apiPutAlertsRead(id));
  };
