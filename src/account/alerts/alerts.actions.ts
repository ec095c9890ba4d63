import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { isFailed } from '@/api/result';
import { onNotification } from '@/app/push/onNotification';
import type { AppThunk } from '@/app/store';
import { getAlerts, putAlertsRead } from '../account.endpoints';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { AlertsTypes, type InboxAlert, getAlertsSuccess, setAlertsState } from './alerts.state';

/** Topic of requests that read or change the inbox. */
const alertsTopic = 'alerts';

/** Fetches the inbox. Keeps the last one if that fails. */
export const apiGetAlerts = () =>
  fetchAndStore(getAlerts(), {
    topic: alertsTopic,
    busy: (value) => setAlertsState({ prop: 'isLoadingGetAlerts', value }),
    succeeded: getAlertsSuccess,
    failed: () => ({ type: AlertsTypes.GET_ALERTS_FAILED }),
  });

export const apiPutAlertsRead =
  (alertId: InboxAlert['id']): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(
      mutate(putAlertsRead(alertId), {
        topic: alertsTopic,
        busy: (value) => setAlertsState({ prop: 'isLoadingPutAlertsRead', value }),
        showsError: false,
        unverifiable: true,
      }),
    );
    if (isFailed(result)) dispatch({ type: AlertsTypes.PUT_ALERTS_READ_FAILED });
    if (result.is !== 'done') return;
    dispatch({ type: AlertsTypes.PUT_ALERTS_READ_SUCCESS });
    void dispatch(apiGetAlerts());
    // Refetches the number of unread alerts.
    void dispatch(apiGetCustomerExtraInfo());
  };

/** Opens the target of an alert, like a tapped push message, and marks the alert as read. */
export const openAlert =
  ({ id, push_data: data = {} }: InboxAlert): AppThunk =>
  (dispatch) => {
    dispatch(onNotification({ data, foreground: false, userInteraction: true }));
    void dispatch(apiPutAlertsRead(id));
  };
