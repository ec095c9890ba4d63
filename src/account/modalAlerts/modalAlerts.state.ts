import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, optionalText, flag, id, listOf, number, oneOf, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** `MODAL` covers the whole app. `HEADER_FIXED` is a bar at the top of the home. */
export const modalType = { MODAL: 'modal', HEADER_FIXED: 'header_fixed' } as const;

export const severityType = { SEVERITY_LOW: 0, SEVERITY_MEDIUM: 4, SEVERITY_HIGH: 7 } as const;

/** Notice from the chain to the customer. */
export type ModalAlert = {
  id: Id;
  modal_type?: (typeof modalType)[keyof typeof modalType];
  name?: string;
  message?: string;
  image?: string;
  button_text?: string;
  can_close?: boolean;
  /** True if the notice has a checkbox "Don't show again". */
  can_block?: boolean;
  can_block_text?: string;
  severity?: number;
  priority?: number | string;
};

const parseModalAlert = record<ModalAlert>(
  { id, message: optionalText },
  {
    modal_type: oneOf(modalType.MODAL, modalType.HEADER_FIXED),
    name: text,
    image: text,
    button_text: text,
    can_close: flag,
    can_block: flag,
    can_block_text: text,
    severity: number,
  },
);

export const parseModalAlerts = record<{ items?: ModalAlert[] }>({}, { items: listOf(parseModalAlert) });

/** Response to an answered notice, with the scene to open. */
export type NoticeAnswerResponse = { extra?: { redirect_app?: string } };
export const parseNoticeAnswerResponse = record<NoticeAnswerResponse>(
  {},
  { extra: record({}, { redirect_app: text }) },
);

/** Returns the first notice of a type, if there is one. */
export const getModalByType = (
  alerts: readonly ModalAlert[] | null | undefined,
  type: ModalAlert['modal_type'],
): ModalAlert | undefined => alerts?.find(({ modal_type }) => modal_type === type);

export type ModalAlertsState = {
  dataModalAlerts: ModalAlert[] | null;
  /** True if the home may show the bar with a notice. A tap on the bar hides it until the next fetch. */
  showAlertHome: boolean;
  /** Value of the checkbox "Don't show again". */
  checkBoxTerms: boolean;
  isGetCustomerModalAlerts: boolean;
  isPostCustomerModalAlerts: boolean;
};

export const ModalAlertsTypes = actionTypes(
  'CLEAR_DATA_MODAL_ALERTS',
  'GET_MODAL_ALERTS_SUCCESS',
  'GET_MODAL_ALERTS_FAILED',
  'SET_MODAL_ALERTS_STATE',
);

const initial: ModalAlertsState = {
  dataModalAlerts: null,
  showAlertHome: false,
  checkBoxTerms: false,
  isGetCustomerModalAlerts: false,
  isPostCustomerModalAlerts: false,
};

export const getModalAlertsSuccess = createAction<ModalAlert[] | undefined>(ModalAlertsTypes.GET_MODAL_ALERTS_SUCCESS);
export const setModalAlertsState = createAction<Field<ModalAlertsState>>(ModalAlertsTypes.SET_MODAL_ALERTS_STATE);
export const clearDataModalAlerts = createAction(ModalAlertsTypes.CLEAR_DATA_MODAL_ALERTS);

export const ModalAlertsReducer = slice({
  key: 'ModalAlertsReducer',
  owner: 'customer',
  unsaved: ['isGetCustomerModalAlerts', 'isPostCustomerModalAlerts'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getModalAlertsSuccess, (state, { payload }) => {
        state.dataModalAlerts = payload ?? null;
        state.showAlertHome = true;
      })
      .addCase(setModalAlertsState, setField)
      .addCase(clearDataModalAlerts, () => initial),
  ),
});
