import { callApi, showLost } from '@/api/callApi';
import { answerOf } from '@/api/onResponse';
import { postCustomerCancelOrder, postCustomerReOrder } from '@/api/orders.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { buyAgain } from '../purchase/buyAgain.actions';
import { apiGetCustomerOrder, apiGetCustomerOrdersList } from './orders.actions';
import { type Order, OrdersTypes, setLoadingState, setOrdersState } from './orders.state';

const setCanceling = (value: boolean) => setOrdersState({ prop: 'isLoadingCancel', value });

/** Cancels an order. Whatever the answer says, or if none came, the order is read again: it may have moved on. */
export const apiPostCustomerCancelOrder =
  ({ order_id = '', increment_id = '' }: Order): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setCanceling(true));
    await dispatch(
      callApi((onError, onSuccess) => postCustomerCancelOrder(order_id, onError, onSuccess), {
        onSuccess: ({ message }) => {
          dispatch({ type: OrdersTypes.POST_CUSTOMER_CANCEL_SUCCESS });
          if (message) AlertManager.singleAlert(message);
        },
        onError: (failure) => {
          dispatch({ type: OrdersTypes.POST_CUSTOMER_CANCEL_FAILED });
          AlertManager.singleAlert(answerOf(failure).outcome.message || strings('error.server400'));
        },
        onLost: showLost,
      }),
    );
    await dispatch(apiGetCustomerOrdersList());
    await dispatch(apiGetCustomerOrder({ incrementId: increment_id }));
    dispatch(setCanceling(false));
  };

export const apiPostCustomerReOrder = (incrementId: string) =>
  buyAgain({
    send: (onError, onSuccess) => postCustomerReOrder(incrementId, onError, onSuccess),
    busy: setLoadingState,
    types: [OrdersTypes.POST_CUSTOMER_REORDER_SUCCESS, OrdersTypes.POST_CUSTOMER_REORDER_FAILED],
  });
