import { type Id, isSameId } from '@/api/parser';
import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type Result, isFailed } from '@/api/result';
import { showSuccessMessage } from '@/api/showError';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import {
  getDatePurchases,
  getDigitalTicketById,
  getPurchases,
  postCustomerReOrderTicket,
  postDigitalTicketAdd,
} from '../orders.endpoints';
import { buyAgain } from '../purchase/buyAgain.actions';
import { apiGetShippingTracking, trackLoadedDelivery } from '../tracking/trackingDelivery.actions';
import { getTicketDelivery } from '../tracking/trackingDelivery.rules';
import {
  type DigitalTicket,
  DigitalTicketTypes,
  getDigitalTicketByIdFailed,
  getDigitalTicketByIdSuccess,
  getDigitalTicketsDateSuccess,
  getDigitalTicketsFailed,
  getDigitalTicketsSuccess,
  postDigitalTicketAddFailed,
  setDataDigitalTicketsYears,
  setDigitalTicketState,
  getSelectedTicketId,
} from './digitalTicket.state';
import type { PurchaseMonth } from './purchaseMonths';

const setBusy = (value: boolean) => setDigitalTicketState('isLoading', value);

// The list of purchases. Its screen shows errors in place: only an expired session opens a dialog.

/** Fetches the months in which the customer has bought something. */
export const apiGetDatePurchases = () =>
  fetchAndStore(getDatePurchases(), {
    busy: setBusy,
    succeeded: getDigitalTicketsDateSuccess,
    failed: () => ({ type: DigitalTicketTypes.GET_DIGITAL_TICKETS_DATE_FAILED }),
    hidesMessage: true,
  });

/**
 * Fetches a month's purchases. The dates are its first and last day, as "YYYY-MM-DD". `showTab` opens the month if the
 * list already contains it.
 */
export const apiGetPurchases = (startDate: string, endDate: string, showTab = true) => {
  const [year = '', months = ''] = startDate.split('-');
  return fetchAndStore(getPurchases(startDate, endDate), {
    topic: `purchases of ${startDate}`,
    succeeded: (response) => getDigitalTicketsSuccess({ response, year, months, showTab }),
    failed: (failure) => getDigitalTicketsFailed({ year, months, failure }),
    hidesMessage: true,
  });
};

const getCurrentMonth = () => DateHelper.getCurrentDatetime().startOf('month');

const getFirstAndLastDay = (month: ReturnType<typeof getCurrentMonth>) =>
  [month.format('YYYY-MM-DD'), month.endOf('month').format('YYYY-MM-DD')] as const;

/** Fetches the purchases of the last three months. Opens the current one if the list already contains it. */
export const apiGetLatestPurchases = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) =>
  Promise.all(
    [0, 1, 2].map((monthsAgo) =>
      dispatch(apiGetPurchases(...getFirstAndLastDay(getCurrentMonth().subtract(monthsAgo, 'month')), monthsAgo === 0)),
    ),
  );

/** Opens a month and fetches its purchases. */
export const openMonth =
  (year: string, months: string): AppThunk<Promise<Result<unknown>>> =>
  (dispatch) => {
    dispatch(setDataDigitalTicketsYears(months, year, true));
    const month = getCurrentMonth()
      .year(Number(year))
      .month(Number(months) - 1);
    // Keep the month closed if the customer closes it while it is loading.
    return dispatch(apiGetPurchases(...getFirstAndLastDay(month), false));
  };

/** Opens or closes a month. Fetches its purchases when it opens, unless they are loaded. */
export const toggleMonth =
  (year: string, { months, isOpen, isLoaded }: PurchaseMonth): AppThunk =>
  (dispatch) => {
    if (isOpen || isLoaded) dispatch(setDataDigitalTicketsYears(months, year, false));
    else void dispatch(openMonth(year, months));
  };

/**
 * Loads the list and opens the current month, if it has purchases. If the list is already loaded, only refetches the
 * last three months.
 */
export const loadPurchases =
  (): AppThunk<Promise<Result<unknown> | Result<unknown>[]>> => async (dispatch, getState) => {
    if (getState().DigitalTicketReducer.dataDigitalTicketsDates.length > 0) return dispatch(apiGetLatestPurchases());
    const dates = await dispatch(apiGetDatePurchases());
    const [year = '', months = ''] = getCurrentMonth().format('YYYY-MM').split('-');
    // The month's row shows its own error.
    if (dates.is === 'done') await dispatch(openMonth(year, months));
    return dates;
  };

// Adding a receipt

/** Fetches the ids of the latest receipts. Returns `undefined` if that fails. */
const fetchLatestReceiptIds = (): AppThunk<Promise<Id[] | undefined>> => async (dispatch) => {
  const [first] = getFirstAndLastDay(getCurrentMonth().subtract(2, 'month'));
  const [, last] = getFirstAndLastDay(getCurrentMonth());
  const result = await dispatch(
    fetchQuery(getPurchases(first, last), { topic: 'latest receipts', inBackground: true }),
  );
  if (result.is !== 'done') return undefined;
  return (result.data.digital_tickets ?? []).flatMap(({ entity_id }) => entity_id ?? []);
};

/**
 * Returns true if there is a receipt that wasn't there before. The app can't look for a certain id: only the backend
 * understands the scanned code.
 */
const hasNewReceipt =
  (before: readonly Id[] | undefined): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (!before) return false;
    const latest = await dispatch(fetchLatestReceiptIds());
    return latest?.some((id) => !before.some((known) => isSameId(known, id)));
  };

/** Adds a purchase in a shop to the customer's purchases. `code` is the QR code on the paper ticket. */
export const apiPostDigitalTicketAdd =
  (code: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const before = await dispatch(fetchLatestReceiptIds());
    const result = await dispatch(
      mutate(postDigitalTicketAdd(code), { busy: setBusy, wasApplied: () => hasNewReceipt(before) }),
    );
    if (isFailed(result)) dispatch(postDigitalTicketAddFailed());
    if (result.is !== 'done') return;
    dispatch({ type: DigitalTicketTypes.POST_DIGITAL_TICKET_ADD_SUCCESS });
    showSuccessMessage(result.data);
    void dispatch(apiGetShippingTracking());
    dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventDigitalTicket, rating: code }));
  };

// A single receipt

/**
 * Fetches a receipt, and the position of its delivery if there is a map. Without an id, fetches the receipt with the
 * state's `idDigitalTicket`. The response is ignored if another purchase has been opened since.
 */
export const apiGetDigitalTicketById =
  (
    ticketId?: Id,
    { showsError = true }: Pick<QueryOptions, 'showsError'> = {},
  ): AppThunk<Promise<Result<DigitalTicket>>> =>
  async (dispatch, getState) => {
    const wanted = ticketId || getState().DigitalTicketReducer.idDigitalTicket;
    const result = await dispatch(fetchQuery(getDigitalTicketById(wanted), { busy: setBusy, showsError }));
    const shown = getSelectedTicketId(getState().DigitalTicketReducer);
    if (result.is === 'done' && (shown === undefined || isSameId(shown, wanted))) {
      dispatch(getDigitalTicketByIdSuccess(result.data));
      await dispatch(trackLoadedDelivery(getTicketDelivery(result.data), result.data.can_show_map));
    }
    if (isFailed(result)) dispatch(getDigitalTicketByIdFailed());
    return result;
  };

/** Loads everything that a receipt's screen shows. If another purchase is selected, selects this receipt first. */
export const loadTicket =
  (id: Id): AppThunk<Promise<Result<DigitalTicket> | undefined>> =>
  async (dispatch, getState) => {
    if (!id) return undefined;
    if (!isSameId(getSelectedTicketId(getState().DigitalTicketReducer), id)) {
      dispatch(setDigitalTicketState('selectShop', {}));
      dispatch(setDigitalTicketState('idDigitalTicket', id));
    }
    return dispatch(apiGetDigitalTicketById(id, { showsError: false }));
  };

/** Adds the products of a purchase in a shop to the cart. Doesn't place an order. */
export const apiPostDigitalTicketReOrder = (id: Id) =>
  buyAgain(postCustomerReOrderTicket(id), {
    getLinesToAdd: ({ DigitalTicketReducer: { selectShop } }) =>
      isSameId(selectShop?.entity_id, id) ? selectShop?.items : undefined,
    busy: (value) => setDigitalTicketState('isLoadingReOrder', value),
    types: [
      DigitalTicketTypes.POST_DIGITAL_TICKET_RE_ORDER_SUCCESS,
      DigitalTicketTypes.POST_DIGITAL_TICKET_RE_ORDER_FAILED,
    ],
  });
