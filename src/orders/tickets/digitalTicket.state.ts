import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { Order, PurchaseBase } from '../orders/orders.state';
import type { TicketPayment } from '../paperTicket/paperTicket.state';
import {
  type LoadedMonth,
  type FailedMonth,
  type PurchaseYearResponse,
  type PurchaseYear,
  toPurchaseYear,
  setMonthFailure,
  setMonthPurchases,
  openOrToggleMonth,
  updateListedStatus,
} from './purchaseMonths';

/** Receipt of a purchase in a shop. */
export type DigitalTicket = PurchaseBase & {
  entity_id?: Id;
  /** Number that customers see. `entity_id` is the backend's own id. */
  ticket_id?: Id;
  shop_id?: Id;
  shop_name?: string;
  /** False for an online order in the list of purchases. */
  is_ticket?: boolean;
  is_rated?: boolean;
  has_delivery?: boolean;
  invoice_number?: string;
  payment_method?: string;
  payment_methods?: TicketPayment[];
};

/** A purchase in a shop or an online order. The backend returns both in one list. */
export type Purchase = DigitalTicket & Order;

export type DigitalTicketState = {
  dataDigitalTickets: DigitalTicket[];
  dataDigitalTicketsDates: PurchaseYear[];
  error: string;
  isLoading: boolean;
  isLoadingReOrder: boolean;
  /** True until the customer confirms the scanner's help for paper tickets. Closing it isn't enough. */
  showInfo: boolean;
  /** The selected purchase. Empty if only its id is known so far. */
  selectShop: Purchase | null;
  idDigitalTicket?: Id;
};

export const DigitalTicketTypes = actionTypes(
  'CLEAR_DATA_DIGITAL_TICKET',
  'GET_DIGITAL_TICKETS_DATE_SUCCESS',
  'GET_DIGITAL_TICKETS_DATE_FAILED',
  'GET_DIGITAL_TICKETS_SUCCESS',
  'GET_DIGITAL_TICKETS_FAILED',
  'GET_DIGITAL_TICKET_BY_ID_SUCCESS',
  'GET_DIGITAL_TICKET_BY_ID_FAILED',
  'POST_DIGITAL_TICKET_ADD_SUCCESS',
  'POST_DIGITAL_TICKET_ADD_FAILED',
  'POST_DIGITAL_TICKET_RE_ORDER_SUCCESS',
  'POST_DIGITAL_TICKET_RE_ORDER_FAILED',
  'SET_LOADING_DIGITAL_TICKET',
  'SET_SELECT_SHOP',
  'SET_SHOW_INFO',
  'SET_DATA_DIGITAL_TICKET_YEARS',
  'UPDATE_RATED',
);

const initial: DigitalTicketState = {
  dataDigitalTickets: [],
  dataDigitalTicketsDates: [],
  error: '',
  isLoading: false,
  isLoadingReOrder: false,
  showInfo: true,
  selectShop: null,
};

type FieldAndValue = {
  [K in keyof DigitalTicketState]-?: [prop: K, value: DigitalTicketState[K]];
}[keyof DigitalTicketState];

export const getDigitalTicketsDateSuccess = createAction<{ digital_tickets_dates?: PurchaseYearResponse[] }>(
  DigitalTicketTypes.GET_DIGITAL_TICKETS_DATE_SUCCESS,
);
export const getDigitalTicketsSuccess = createAction<LoadedMonth>(DigitalTicketTypes.GET_DIGITAL_TICKETS_SUCCESS);
export const getDigitalTicketsFailed = createAction<FailedMonth>(DigitalTicketTypes.GET_DIGITAL_TICKETS_FAILED);
export const getDigitalTicketByIdSuccess = createAction<DigitalTicket>(
  DigitalTicketTypes.GET_DIGITAL_TICKET_BY_ID_SUCCESS,
);
export const getDigitalTicketByIdFailed = createAction<string | undefined>(
  DigitalTicketTypes.GET_DIGITAL_TICKET_BY_ID_FAILED,
);
export const postDigitalTicketAddFailed = createAction<string | undefined>(
  DigitalTicketTypes.POST_DIGITAL_TICKET_ADD_FAILED,
);
export const setDigitalTicketState = createAction(
  DigitalTicketTypes.SET_LOADING_DIGITAL_TICKET,
  (...[prop, value]: FieldAndValue) => ({ payload: { prop, value } }),
);
/** Selects a purchase. If it is an online order, also updates its status in the list. */
export const setShopSelected = createAction<Purchase>(DigitalTicketTypes.SET_SELECT_SHOP);
export const setShowInfo = createAction<boolean>(DigitalTicketTypes.SET_SHOW_INFO);
/** Opens a month with a spinner if `loading` is true. Otherwise opens a closed month, or closes an open one. */
export const setDataDigitalTicketsYears = createAction(
  DigitalTicketTypes.SET_DATA_DIGITAL_TICKET_YEARS,
  (months: string, year: string, loading: boolean) => ({ payload: { months, year, loading } }),
);
/** Marks the selected purchase as rated. */
export const updateSelectShopRated = createAction(DigitalTicketTypes.UPDATE_RATED);
export const clearDataDigitalTicket = createAction(DigitalTicketTypes.CLEAR_DATA_DIGITAL_TICKET);

/**
 * Returns the id of the selected receipt, loaded or not. Returns '' for an online order, and `undefined` if nothing is
 * selected.
 */
export const getSelectedTicketId = ({ selectShop, idDigitalTicket }: DigitalTicketState): Id | undefined =>
  selectShop?.entity_id || (selectShop?.order_id ? '' : idDigitalTicket);

const setError = (state: DigitalTicketState, { payload = '' }: { payload?: string }) => {
  state.error = payload;
};

const resetState = ({ showInfo }: DigitalTicketState): DigitalTicketState => ({ ...initial, showInfo });

export const DigitalTicketReducer = slice({
  key: 'DigitalTicketReducer',
  owner: 'customer',
  // Once confirmed, the scanner's help stays hidden for all customers of the device.
  keptAtLogout: ['showInfo'],
  unsaved: ['isLoading', 'isLoadingReOrder'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getDigitalTicketsDateSuccess, (state, { payload: { digital_tickets_dates = [] } }) => {
        state.dataDigitalTicketsDates = digital_tickets_dates.map(toPurchaseYear);
      })
      .addCase(getDigitalTicketsSuccess, (state, { payload }) =>
        setMonthPurchases(state.dataDigitalTicketsDates, payload),
      )
      .addCase(getDigitalTicketByIdSuccess, (state, { payload }) => {
        state.selectShop = payload;
      })
      .addCase(getDigitalTicketsFailed, (state, { payload }) => setMonthFailure(state.dataDigitalTicketsDates, payload))
      .addCase(getDigitalTicketByIdFailed, setError)
      .addCase(postDigitalTicketAddFailed, setError)
      .addCase(setDigitalTicketState, (state, { payload: { prop, value } }) => {
        Object.assign(state, { [prop]: value });
      })
      .addCase(setShopSelected, (state, { payload }) => {
        state.selectShop = payload;
        updateListedStatus(state.dataDigitalTicketsDates, payload);
      })
      .addCase(setShowInfo, (state, { payload }) => {
        state.showInfo = payload;
      })
      .addCase(setDataDigitalTicketsYears, (state, { payload }) =>
        openOrToggleMonth(state.dataDigitalTicketsDates, payload),
      )
      .addCase(updateSelectShopRated, (state) => {
        if (state.selectShop) state.selectShop.is_rated = true;
      })
      .addCase(clearDataDigitalTicket, resetState),
  ),
});
