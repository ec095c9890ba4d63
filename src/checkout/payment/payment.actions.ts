import type { Id } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { leaveBankPage } from '@/checkout/checkout/order.actions';
import { apiPostCartOrder } from '@/checkout/checkout/placeOrder.actions';

export const chooseCard =
  (cardSelected: Id): AppThunk =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'cardSelected', value: cardSelected }));
    dispatch(setCheckoutState({ prop: 'safeCard', value: false }));
  };

/** Opens the gateway's page for saving a card. Selecting a card closes it. */
export const openCardSaving = (): AppThunk => (dispatch) => {
  dispatch(setCheckoutState({ prop: 'cardSelected', value: '' }));
  dispatch(setCheckoutState({ prop: 'safeCard', value: true }));
};

/**
 * Tries to order again after a network error on the bank's page. Doesn't if the order has been paid there, or if the
 * customer prefers to wait.
 */
export const placeOrderAgain = (): AppThunk<Promise<void>> => (dispatch) => {
  dispatch(leaveBankPage());
  return dispatch(apiPostCartOrder());
};
