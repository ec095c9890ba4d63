import { callApi } from '@/api/callApi';
import type { Session } from '@/account/session/session.rules';
import { getCustomerOrder, getCustomerOrdersList } from '@/api/orders.endpoints';
import type { AppThunk } from '@/app/store';
import { setShopSelected } from '../tickets/digitalTicket.state';
import { apiGetTrackingDelivery } from '../tracking/trackingDelivery.actions';
import { setTrackingDeliveryState, updateItemSelect } from '../tracking/trackingDelivery.state';
import {
  type OrdersState,
  OrdersTypes,
  getCustomerOrderSuccess,
  getCustomerOrdersSuccess,
  setLoadingState,
  setOrdersState,
} from './orders.state';

/** Reads the customer's orders. A failure says nothing, and leaves those that are there. */
export const apiGetCustomerOrdersList =
  (session: Session): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      callApi((onError, onSuccess) => getCustomerOrdersList(session, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => void dispatch(getCustomerOrdersSuccess(answer)),
        onError: () => void dispatch({ type: OrdersTypes.GET_CUSTOMER_ORDERS_FAILED }),
      }),
    );

/** Loads an order, by its own number or else by `incrementId`, and where its delivery is. */
export const apiGetCustomerOrder =
  (wanted: Partial<Pick<OrdersState, 'incrementId' | 'order'>>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(
      callApi((onError, onSuccess) => getCustomerOrder(wanted, onError, onSuccess), {
        busy: (value) => setOrdersState({ prop: 'isLoadingOrder', value }),
        onSuccess: async (order) => {
          dispatch(updateItemSelect(order.order_id, order.shipping_address));
          dispatch(setTrackingDeliveryState({ prop: 'isOrder', value: true }));
          dispatch(getCustomerOrderSuccess(order));
          dispatch(setShopSelected(order));
          if (order.can_show_map && order.order_id) await dispatch(apiGetTrackingDelivery(order.order_id));
        },
        onError: () => undefined,
      }),
    );
  };
