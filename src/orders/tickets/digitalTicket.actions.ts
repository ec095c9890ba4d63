import { callApi, showFailure } from '@/api/callApi';
import { getDigitalTicketById, getPurchases } from '@/api/orders.endpoints';
import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { apiGetTrackingDelivery } from '../tracking/trackingDelivery.actions';
import { setTrackingDeliveryState, updateItemSelect } from '../tracking/trackingDelivery.state';
import {
  type Purchase,
  getDigitalTicketByIdFailed,
  getDigitalTicketByIdSuccess,
  getDigitalTicketsFailed,
  getDigitalTicketsSuccess,
  setDigitalTicketState,
} from './digitalTicket.state';

/** Loads one month's purchases, given by its first and its last day as "YYYY-MM-DD". `showTab` opens the month. */
export const apiGetPurchases =
  (startDate: string, endDate: string, showTab = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(
      callApi<{ digital_tickets?: Purchase[] }>(
        (onError, onSuccess) => getPurchases(startDate, endDate, onError, onSuccess),
        {
          onSuccess: (response) => {
            if (!response.digital_tickets?.length) return;
            const [year = '', months = ''] = startDate.split('-');
            dispatch(getDigitalTicketsSuccess({ response, year, months, showTab }));
          },
          onError: () => void dispatch(getDigitalTicketsFailed()),
        },
      ),
    );
  };

/** Loads the purchases of this month, which it opens, and of the two before. */
export const apiGetLatestPurchases = (): AppThunk => (dispatch) => {
  const thisMonth = DateHelper.getCurrentDatetime().startOf('month');
  for (const monthsAgo of [0, 1, 2]) {
    const month = thisMonth.subtract(monthsAgo, 'month');
    const [first, last] = [month, month.endOf('month')].map((day) => day.format('YYYY-MM-DD')) as [string, string];
    void dispatch(apiGetPurchases(first, last, monthsAgo === 0));
  }
};

/** Loads a receipt, and where its delivery is. Without an id, the receipt that the state names. */
export const apiGetDigitalTicketById =
  (ticketId?: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(
      callApi((onError, onSuccess) => getDigitalTicketById(ticketId, onError, onSuccess), {
        busy: (value) => setDigitalTicketState('isLoading', value),
        onSuccess: async (ticket) => {
          dispatch(getDigitalTicketByIdSuccess(ticket));
          dispatch(updateItemSelect(ticket.entity_id, ticket.shipping_address));
          dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: false }));
          if (ticket.can_show_map && ticket.entity_id) await dispatch(apiGetTrackingDelivery(ticket.entity_id));
        },
        onError: (failure) => {
          dispatch(getDigitalTicketByIdFailed());
          showFailure(failure);
        },
      }),
    );
  };
