import { type Id, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type Result, withoutMessage } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getCustomerOrder, getCustomerOrdersList, getOrderInfo } from '../orders.endpoints';
import { setShopSelected, getSelectedTicketId } from '../tickets/digitalTicket.state';
import { trackLoadedDelivery } from '../tracking/trackingDelivery.actions';
import { getOrderDelivery } from '../tracking/trackingDelivery.rules';
import { getOrderNumber } from './orders.rules';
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

/** Fetches the customer's orders. After a failure, the state keeps the previous ones. */
export const apiGetCustomerOrdersList = (): AppThunk<Promise<Result<CustomerOrders>>> => (dispatch, getState) =>
  dispatch(
    fetchAndStore(getCustomerOrdersList(getState().UserReducer), {
      busy: setLoadingState,
      succeeded: getCustomerOrdersSuccess,
      failed: () => ({ type: OrdersTypes.GET_CUSTOMER_ORDERS_FAILED }),
      hidesMessage: true,
    }),
  );

/**
 * Fetches an order, and the position of its delivery if there is a map. Identifies the order by the number in `order`,
 * or else by `incrementId`. The response is ignored if another order or receipt has been opened meanwhile.
 */
export const apiGetCustomerOrder =
  (wanted: Partial<Pick<OrdersState, 'incrementId' | 'order'>>): AppThunk<Promise<Result<Order>>> =>
  async (dispatch, getState) => {
    const result = await dispatch(
      fetchQuery(getCustomerOrder(wanted), {
        staleIfChanged: ({ DigitalTicketReducer }) => getSelectedTicketId(DigitalTicketReducer) || '',
        busy: (value) => setOrdersState({ prop: 'isLoadingOrder', value }),
      }),
    );
    const selectedNumber = getOrderNumber(getState().OrdersReducer);
    if (result.is === 'done' && (!selectedNumber || isSameId(selectedNumber, getOrderNumber(wanted)))) {
      dispatch(getCustomerOrderSuccess(result.data));
      dispatch(setShopSelected(result.data));
      await dispatch(trackLoadedDelivery(getOrderDelivery(result.data), result.data.can_show_map));
    }
    return withoutMessage(result);
  };

/** Fetches the payments that were made with wallet cards. */
export const apiGetOrderInfo = (orderId: Id) =>
  fetchAndStore(getOrderInfo(orderId), {
    staleIfChanged: ({ OrdersReducer }) => OrdersReducer.orderId,
    busy: setLoadingState,
    succeeded: (info) => getOrderInfoSuccess(info, orderId),
    failed: () => ({ type: OrdersTypes.GET_ORDER_INFO_FAILED }),
  });

/** Selects an order with the fields that are known so far. Its screen loads the rest. */
export const chooseOrder =
  (order: Pick<Order, 'increment_id' | 'order_id'>): AppThunk =>
  (dispatch) => {
    const { increment_id = '', order_id = '' } = order;
    dispatch(setOrdersState({ prop: 'order', value: order_id ? order : null }));
    dispatch(setOrdersState({ prop: 'orderId', value: order_id }));
    dispatch(setOrdersState({ prop: 'incrementId', value: increment_id }));
  };

/**
 * Loads everything that an order's screen shows. Selects the order first, unless it is selected already. The order is
 * shown even if its wallet payments can't be loaded.
 */
export const loadOrder =
  (number: Id): AppThunk<Promise<Result<Order> | undefined>> =>
  async (dispatch, getState) => {
    if (!number) return undefined;
    if (!isSameId(getOrderNumber(getState().OrdersReducer), number)) dispatch(chooseOrder({ increment_id: number }));
    const result = await dispatch(apiGetCustomerOrder({ incrementId: number }));
    const { order } = getState().OrdersReducer;
    if (result.is === 'done' && order?.order_id && isSameId(order.increment_id, number)) {
      await dispatch(apiGetOrderInfo(order.order_id));
    }
    return result;
  };
