import type { OnFailed } from '@/api/answer';
import { ask } from '@/api/ask';
import { callApi } from '@/api/callApi';
import { getCustomerOrder, getCustomerOrdersList, getOrderInfo } from '@/api/orders.endpoints';
import { newestOnly } from '@/api/newestOnly';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { setShopSelected, ticketOnShow } from '../tickets/digitalTicket.state';
import { askToFollow, followLoaded } from '../tracking/trackingDelivery.actions';
import { deliveryOfOrder } from '../tracking/trackingDelivery.rules';
import { numberOf } from './orders.rules';
import {
  type CustomerOrders,
  type Order,
  type OrdersState,
  OrdersTypes,
  getCustomerOrderSuccess,
  getCustomerOrdersSuccess,
  getOrderInfoSuccess,
  setLoadingState,
  setOrdersState,
} from './orders.state';

const askForOrder = newestOnly();

/** Reads the customer's orders: those of the answer, newest first in the state. A failure leaves those that are there. */
export const apiGetCustomerOrdersList = (): AppThunk<Promise<Result<CustomerOrders>>> => async (dispatch, getState) => {
  const result = await dispatch(ask(getCustomerOrdersList(getState().UserReducer), { busy: setLoadingState }));
  if (result.is === 'done') dispatch(getCustomerOrdersSuccess(result.answer));
  if (isFailed(result)) dispatch({ type: OrdersTypes.GET_CUSTOMER_ORDERS_FAILED });
  return result;
};

/**
 * Loads an order, by its own number or else by `incrementId`, and where its delivery is. An answer that comes while
 * another order is on show, or a receipt that was opened since, counts for nothing.
 */
export const apiGetCustomerOrder =
  (wanted: Partial<Pick<OrdersState, 'incrementId' | 'order'>>, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const isNews = askForOrder();
    const isWanted = askToFollow();
    const ticketOf = () => ticketOnShow(getState().DigitalTicketReducer);
    const ticketBefore = ticketOf();
    const isOtherOnShow = () => {
      const [number, ticket] = [numberOf(getState().OrdersReducer), ticketOf()];
      return (number && number !== numberOf(wanted)) || (ticket && ticket !== ticketBefore);
    };
    return dispatch(
      callApi((onError, onSuccess) => getCustomerOrder(wanted, onError, onSuccess), {
        busy: (value) => setOrdersState({ prop: 'isLoadingOrder', value }),
        onSuccess: async (order) => {
          if (!isNews() || isOtherOnShow()) return;
          dispatch(getCustomerOrderSuccess(order));
          dispatch(setShopSelected(order));
          await dispatch(followLoaded(deliveryOfOrder(order), order.can_show_map, isWanted));
        },
        onError: () => undefined,
        onFailed,
      }),
    );
  };

/** Learns what wallet cards have paid of an order. */
export const apiGetOrderInfo =
  (orderId: string, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      callApi((onError, onSuccess) => getOrderInfo(orderId, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (info) => {
          if (getState().OrdersReducer.orderId === orderId) dispatch(getOrderInfoSuccess(info, orderId));
        },
        onError: () => void dispatch({ type: OrdersTypes.GET_ORDER_INFO_FAILED }),
        onFailed,
      }),
    );

/** Puts an order on show, with what is known of it already. Its scene loads the rest. */
export const chooseOrder =
  (order: Pick<Order, 'increment_id' | 'order_id'>): AppThunk =>
  (dispatch) => {
    const { increment_id = '', order_id = '' } = order;
    dispatch(setOrdersState({ prop: 'order', value: order_id ? order : null }));
    dispatch(setOrdersState({ prop: 'orderId', value: order_id }));
    dispatch(setOrdersState({ prop: 'incrementId', value: increment_id }));
  };

/** Loads all that an order's scene shows. Another order may have been on show since the scene opened. */
export const loadOrder =
  (number: string, onFailed: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!number) return;
    if (numberOf(getState().OrdersReducer) !== number) dispatch(chooseOrder({ increment_id: number }));
    const isLoaded = await dispatch(apiGetCustomerOrder({ incrementId: number }, onFailed));
    const { order } = getState().OrdersReducer;
    if (isLoaded && order?.order_id && order.increment_id === number) {
      await dispatch(apiGetOrderInfo(order.order_id, onFailed));
    }
  };
