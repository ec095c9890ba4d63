/*
 * Cancels an order or puts its products back in the cart. Canceling raises a loading flag, sends
 * the request, reports the outcome and then fetches fresh data. Buying again only supplies the
 * order-specific parts to the shared `buyAgain`.
 */
import type { Id } from '@/api/parser';
import { mutate } from '@/api/mutate';
import { showErrorVerbatim } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { postCustomerCancelOrder, postCustomerReOrder } from '../orders.endpoints';
import { buyAgain } from '../purchase/buyAgain.actions';
import { fetchPurchase } from '../purchase/fetchPurchase';
import { isCanceled } from './order.rules';
import { findOrder } from './orders.rules';
import { apiGetCustomerOrder, apiGetCustomerOrdersList } from './orders.actions';
import { type Order, OrdersTypes, setOrdersState } from './orders.state';

const setCanceling = (value: boolean) => setOrdersState({ prop: 'isLoadingCancel', value });

/** Fetches whether an order is canceled. Returns `undefined` if it can't be fetched. */
const checkOrderCanceled =
  (number: Id): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const order = await dispatch(fetchPurchase({ id: number, isTicket: false }));
    // Keeps a failed fetch apart from a real "not canceled": undefined passes through instead of
    // becoming false.
    return order && isCanceled(order);
  };

/** Cancels an order. Refetches it afterwards, also after an error: its status may have changed. */
export const apiPostCustomerCancelOrder =
  ({ order_id = '', increment_id = '' }: Order): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setCanceling(true));
    // `mutate` shows no error itself, because the failure branch below does; otherwise the
    // customer could see it twice.
    const result = await dispatch(
      mutate(postCustomerCancelOrder(order_id), {
        showsError: false,
        // Judges by the order's actual status whether the cancellation took effect. The lookup
        // uses `increment_id`, the request `order_id`.
        wasApplied: () => checkOrderCanceled(increment_id),
      }),
    );
    if (result.is === 'stale') return;
    if (result.is === 'done') {
      dispatch({ type: OrdersTypes.POST_CUSTOMER_CANCEL_SUCCESS });
      AlertManager.singleAlert(result.data?.message ?? strings('orders.statusCanceled'));
    } else {
      dispatch({ type: OrdersTypes.POST_CUSTOMER_CANCEL_FAILED });
      showErrorVerbatim(result);
    }
    // Both fetches are awaited before the flag drops, so the cancel button stays busy until they
    // are over.
    await dispatch(apiGetCustomerOrdersList());
    await dispatch(apiGetCustomerOrder({ incrementId: increment_id }));
    dispatch(setCanceling(false));
  };

/** Adds the products of an order to the cart. Doesn't place a new order. */
export const apiPostCustomerReOrder = (incrementId: Id) =>
  buyAgain(postCustomerReOrder(incrementId), {
    // Reads the lines from the state it is given, and returns undefined if the order isn't found
    // there.
    getLinesToAdd: ({ OrdersReducer }) => findOrder(OrdersReducer, incrementId)?.items,
    busy: (value) => setOrdersState({ prop: 'isLoadingReOrder', value }),
    types: [OrdersTypes.POST_CUSTOMER_REORDER_SUCCESS, OrdersTypes.POST_CUSTOMER_REORDER_FAILED],
  });
