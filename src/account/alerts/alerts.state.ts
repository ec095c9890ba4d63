import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, flag, id, listOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Message of the chain in the customer's inbox. */
export type InboxAlert = {
  id: Id;
  /** Starts with the date: "YYYY-MM-DD". */
  created_at?: string;
  title?: string;
  description?: string;
  extra_message?: string;
  type?: string;
  is_readed?: boolean;
  /** Target of the alert, in the format of a push message. */
  push_data?: Readonly<Record<string, unknown>>;
};

const parseInboxAlert = record<InboxAlert>(
  { id },
  { created_at: text, title: text, description: text, extra_message: text, is_readed: flag, push_data: record() },
);

export type Inbox = { items?: InboxAlert[] };
export const parseInbox = record<Inbox>({}, { items: listOf(parseInboxAlert) });

export type AlertsState = {
  alertsData: InboxAlert[];
  isLoadingGetAlerts: boolean;
  isLoadingPutAlertsRead: boolean;
};

export const AlertsTypes = actionTypes(
  'CLEAR_DATA_ALERTS',
  'GET_ALERTS_SUCCESS',
  'GET_ALERTS_FAILED',
  'PUT_ALERTS_READ_SUCCESS',
  'PUT_ALERTS_READ_FAILED',
  'SET_ALERTS_STATE',
);

const initial: AlertsState = { alertsData: [], isLoadingGetAlerts: false, isLoadingPutAlertsRead: false };

export const getAlertsSuccess = createAction<Inbox>(AlertsTypes.GET_ALERTS_SUCCESS);
export const setAlertsState = createAction<Field<AlertsState>>(AlertsTypes.SET_ALERTS_STATE);
export const clearDataAlerts = createAction(AlertsTypes.CLEAR_DATA_ALERTS);

export const AlertsReducer = slice({
  key: 'AlertsReducer',
  owner: 'customer',
  unsaved: ['isLoadingGetAlerts', 'isLoadingPutAlertsRead'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getAlertsSuccess, (state, { payload }) => {
        state.alertsData = payload.items ?? [];
      })
      .addCase(setAlertsState, setField)
      .addCase(clearDataAlerts, () => initial),
  ),
});
