import type { AppThunk } from '@/app/store';
import { apiGetCustomerOrder } from '@/orders/orders/orders.actions';
import { setOrdersState } from '@/orders/orders/orders.state';
import { apiGetDigitalTicketById } from '@/orders/tickets/digitalTicket.actions';
import { setDigitalTicketState } from '@/orders/tickets/digitalTicket.state';

/** A purchase that something from outside names: a receipt by its id, an online order by its number. */
export type NamedPurchase = { id: string; isTicket: boolean };

/** Makes it the purchase on show: its scenes load it when they open. */
export const choosePurchase =
  ({ id, isTicket }: NamedPurchase): AppThunk =>
  (dispatch) => {
    dispatch(setDigitalTicketState('selectShop', {}));
    if (isTicket) {
      dispatch(setDigitalTicketState('idDigitalTicket', id));
      return;
    }
    dispatch(setOrdersState({ prop: 'order', value: null }));
    dispatch(setOrdersState({ prop: 'orderId', value: '' }));
    dispatch(setOrdersState({ prop: 'incrementId', value: id }));
  };

export const loadPurchase = ({ id, isTicket }: NamedPurchase): AppThunk<Promise<void>> =>
  isTicket ? apiGetDigitalTicketById(id) : apiGetCustomerOrder({ incrementId: id });
