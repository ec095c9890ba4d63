import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost, showWords } from '@/api/callApi';
import { outcomeOf } from '@/api/onResponse';
import {
  getDatePurchases,
  getDigitalTicketById,
  getPurchases,
  postCustomerReOrderTicket,
  postDigitalTicketAdd,
} from '@/api/orders.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { buyAgain } from '../purchase/buyAgain.actions';
import { apiGetShippingTracking, askToFollow, followLoaded } from '../tracking/trackingDelivery.actions';
import { deliveryOfTicket } from '../tracking/trackingDelivery.rules';
import {
  DigitalTicketTypes,
  getDigitalTicketByIdFailed,
  getDigitalTicketByIdSuccess,
  getDigitalTicketsDateSuccess,
  getDigitalTicketsFailed,
  getDigitalTicketsSuccess,
  postDigitalTicketAddFailed,
  setDataDigitalTicketsYears,
  setDigitalTicketState,
  ticketOnShow,
} from './digitalTicket.state';
import type { PurchaseMonth } from './purchaseMonths';

const setBusy = (value: boolean) => setDigitalTicketState('isLoading', value);

// The list. What fails says nothing: the screen says it itself, in the place of what is missing.

/** Learns in which months the customer has bought. */
export const apiGetDatePurchases =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi(getDatePurchases, {
        busy: setBusy,
        onSuccess: (dates) => void dispatch(getDigitalTicketsDateSuccess(dates)),
        onError: () => void dispatch({ type: DigitalTicketTypes.GET_DIGITAL_TICKETS_DATE_FAILED }),
        onFailed,
      }),
    );

/** Loads one month's purchases, given by its first and its last day as "YYYY-MM-DD". `showTab` opens the month. */
export const apiGetPurchases =
  (startDate: string, endDate: string, showTab = true, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const [year = '', months = ''] = startDate.split('-');
    return dispatch(
      callApi((onError, onSuccess) => getPurchases(startDate, endDate, onError, onSuccess), {
        onSuccess: (response) => void dispatch(getDigitalTicketsSuccess({ response, year, months, showTab })),
        onError: () => undefined,
        onFailed: (failure) => {
          dispatch(getDigitalTicketsFailed({ year, months, failure }));
          onFailed?.(failure);
        },
      }),
    );
  };

const thisMonth = () => DateHelper.getCurrentDatetime().startOf('month');

const daysOf = (month: ReturnType<typeof thisMonth>) =>
  [month.format('YYYY-MM-DD'), month.endOf('month').format('YYYY-MM-DD')] as const;

/** Loads the purchases of this month, which it opens, and of the two before. */
export const apiGetLatestPurchases =
  (onFailed?: OnFailed): AppThunk<Promise<unknown>> =>
  (dispatch) =>
    Promise.all(
      [0, 1, 2].map((monthsAgo) =>
        dispatch(apiGetPurchases(...daysOf(thisMonth().subtract(monthsAgo, 'month')), monthsAgo === 0, onFailed)),
      ),
    );

/** Opens a month of the list, and loads its purchases. */
export const openMonth =
  (year: string, months: string): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(setDataDigitalTicketsYears(months, year, true));
    const month = thisMonth()
      .year(Number(year))
      .month(Number(months) - 1);
    // Should it have been closed by then, it stays closed.
    return dispatch(apiGetPurchases(...daysOf(month), false));
  };

/** What a tap on a month's name does. */
export const toggleMonth =
  (year: string, { months, isOpen, isLoaded }: PurchaseMonth): AppThunk =>
  (dispatch) => {
    if (isOpen || isLoaded) dispatch(setDataDigitalTicketsYears(months, year, false));
    else void dispatch(openMonth(year, months));
  };

/** Loads the list with this month open; of a list that is there, the latest months anew. */
export const loadPurchases =
  (onFailed: OnFailed): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (getState().DigitalTicketReducer.dataDigitalTicketsDates.length > 0) {
      return dispatch(apiGetLatestPurchases(onFailed));
    }
    const [year = '', months = ''] = thisMonth().format('YYYY-MM').split('-');
    return (await dispatch(apiGetDatePurchases(onFailed))) && dispatch(openMonth(year, months));
  };

/** Adds the purchase whose paper ticket holds this code. */
export const apiPostDigitalTicketAdd =
  (code: string): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => postDigitalTicketAdd(code, onError, onSuccess), {
        busy: setBusy,
        onSuccess: (answer) => {
          dispatch({ type: DigitalTicketTypes.POST_DIGITAL_TICKET_ADD_SUCCESS });
          const { code: outcome, message } = outcomeOf(answer);
          if (String(outcome) === '0' && message) AlertManager.singleAlert(message);
          void dispatch(apiGetShippingTracking());
          dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventDigitalTicket, rating: code }));
        },
        onError: (failure) => {
          dispatch(postDigitalTicketAddFailed());
          showFailure(failure);
        },
        onLost: showLost,
      }),
    );

// One receipt

/**
 * Loads a receipt, and where its delivery is. Without an id, the receipt that the state names. An answer that comes
 * while another purchase is on show counts for nothing.
 */
export const apiGetDigitalTicketById =
  (ticketId?: string, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const wanted = ticketId || getState().DigitalTicketReducer.idDigitalTicket;
    const isWanted = askToFollow();
    return dispatch(
      callApi((onError, onSuccess) => getDigitalTicketById(wanted, onError, onSuccess), {
        busy: setBusy,
        onSuccess: async (ticket) => {
          const shown = ticketOnShow(getState().DigitalTicketReducer);
          if (shown !== undefined && shown !== wanted) return;
          dispatch(getDigitalTicketByIdSuccess(ticket));
          await dispatch(followLoaded(deliveryOfTicket(ticket), ticket.can_show_map, isWanted));
        },
        onError: (failure) => {
          dispatch(getDigitalTicketByIdFailed());
          if (onFailed) showWords(failure);
          else showFailure(failure);
        },
        onFailed,
      }),
    );
  };

/** Loads what a receipt's scene shows. Another purchase may have been on show since the scene opened. */
export const loadTicket =
  (id: string, onFailed: OnFailed): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    if (!id) return;
    if (ticketOnShow(getState().DigitalTicketReducer) !== id) {
      dispatch(setDigitalTicketState('selectShop', {}));
      dispatch(setDigitalTicketState('idDigitalTicket', id));
    }
    await dispatch(apiGetDigitalTicketById(id, onFailed));
  };

export const apiPostDigitalTicketReOrder = (id: string) =>
  buyAgain({
    send: (onError, onSuccess) => postCustomerReOrderTicket(id, onError, onSuccess),
    busy: (value) => setDigitalTicketState('isLoadingReOrder', value),
    types: [
      DigitalTicketTypes.POST_DIGITAL_TICKET_RE_ORDER_SUCCESS,
      DigitalTicketTypes.POST_DIGITAL_TICKET_RE_ORDER_FAILED,
    ],
  });
