import { getAlerts, putAlertsRead } from '@/api/account.endpoints';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { isFailed } from '@/api/result';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { AlertsTypes, type InboxAlert, getAlertsSuccess, setAlertsState } from './alerts.state';

/** Of all that reads or changes the inbox. */
const topic = 'alerts';

/** Reads the customer's inbox. A failure leaves the earlier one. */
export const apiGetAlerts = () =>
  fetchAndStore(getAlerts(), {
    topic,
    busy: (value) => setAlertsState({ prop: 'isLoadingGetAlerts', value }),
    succeeded: getAlertsSuccess,
    failed: () => ({ type: AlertsTypes.GET_ALERTS_FAILED }),
  });

/** Marks an alert as read. One for which that fails stays unread. */
export const apiPutAlertsRead =
  (alertId: InboxAlert['id']): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(
      mutate(putAlertsRead(alertId), {
        topic,
        busy: (value) => setAlertsState({ prop: 'isLoadingPutAlertsRead', value }),
        inBackground: true,
        unverifiable: true,
      }),
    );
    if (isFailed(result)) dispatch({ type: AlertsTypes.PUT_ALERTS_READ_FAILED });
    if (result.is !== 'done') return;
    dispatch({ type: AlertsTypes.PUT_ALERTS_READ_SUCCESS });
    void dispatch(apiGetAlerts());
    // It holds how many are unread.
    void dispatch(apiGetCustomerExtraInfo());
  };

/** Goes where an alert leads, as a tapped push message does. */
export const openAlert =
  ({ id, push_data: data = {} }: InboxAlert): AppThunk =>
  (dispatch) => {
    dispatch(onNotification({ data, foreground: false, userInteraction: true }));
    void dispatch(apiPutAlertsRead(id));
  };
