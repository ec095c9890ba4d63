import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { actionTypes, setField, slice } from '@/app/store/slice';
import type { Purchase } from '../tickets/digitalTicket.state';

export type TicketItem = { name?: string; qty?: string; price?: string; row_total?: string };
/** `extra_details` is UTF-8 text in Base64. */
export type TicketPayment = { description?: string; amount?: string; extra_details?: string };
/**
 * The description of a promotion for the next purchase can contain a value between "#QR#" and "#/QR#", which is shown
 * as a QR code.
 */
export type TicketPromotion = { description?: string; amount?: string };

/** A receipt as the till printed it. Amounts are strings with a decimal comma. */
export type PaperTicket = {
  logo?: string;
  corporate_name?: string;
  cif?: string;
  shop_code?: string;
  shop_name?: string;
  shop_phone?: string;
  ticket_id?: string;
  operator_id?: string;
  purchase_date?: string;
  purchase_hour?: string;
  items?: TicketItem[];
  item_count?: string;
  subtotal?: string;
  discount_amount?: string;
  grand_total?: string;
  exchange_amount?: string;
  payment_methods?: TicketPayment[];
  payment_detail_text?: string;
  after_pay_text?: string;
  merchant_type?: string;
  bill_text?: string;
  promotions?: TicketPromotion[];
  applied_promotions?: TicketPromotion[];
  obtained_promotions?: TicketPromotion[];
  special_text?: string;
  ticket_qr?: string;
  document_text?: string;
  bp_data?: string;
  participations?: unknown[];
  raffle_title?: string;
  anniversary_text?: string;
  back_legal_text?: string;
  is_return?: boolean;
};

export type PaperTicketState = {
  /** The last loaded receipt. Empty while another one is loading. */
  dataPaperTickets: PaperTicket;
  /** Id of the receipt in `dataPaperTickets`. */
  entityId?: Id;
  error: string;
  isLoading: boolean;
  isLoadingReOrder: boolean;
  showInfo: boolean;
  selectShop: Purchase | null;
};

export const PaperTicketTypes = actionTypes(
  'CLEAR_PAPER_TICKET',
  'GET_PAPER_TICKET_BY_ID_SUCCESS',
  'GET_PAPER_TICKET_BY_ID_FAILED',
  'SET_LOADING_PAPER_TICKET',
);

const initial: PaperTicketState = {
  dataPaperTickets: {},
  error: '',
  isLoading: false,
  isLoadingReOrder: false,
  showInfo: true,
  selectShop: null,
};

export const clearPaperTicket = createAction(PaperTicketTypes.CLEAR_PAPER_TICKET);
export const getPaperTicketByIdSuccess = createAction(
  PaperTicketTypes.GET_PAPER_TICKET_BY_ID_SUCCESS,
  (payload: PaperTicket, entityId: Id) => ({ payload, meta: { entityId } }),
);
export const getPaperTicketByIdFailed = createAction<string | undefined>(
  PaperTicketTypes.GET_PAPER_TICKET_BY_ID_FAILED,
);
export const setLoadingState = createAction(
  PaperTicketTypes.SET_LOADING_PAPER_TICKET,
  (prop: 'isLoading', value: boolean) => ({ payload: { prop, value } }),
);

export const PaperTicketReducer = slice({
  key: 'PaperTicketReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'isLoadingReOrder'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(clearPaperTicket, (state) => {
        state.dataPaperTickets = initial.dataPaperTickets;
        delete state.entityId;
      })
      .addCase(getPaperTicketByIdSuccess, (state, { payload, meta }) => {
        state.dataPaperTickets = payload;
        state.entityId = meta.entityId;
      })
      .addCase(getPaperTicketByIdFailed, (state, { payload = '' }) => {
        state.error = payload;
      })
      .addCase(setLoadingState, setField),
  ),
});
