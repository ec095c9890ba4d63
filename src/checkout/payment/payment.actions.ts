import type { Id } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { leaveBankPage } from '@/checkout/checkout/order.actions';
import { apiPostCartOrder } from '@/checkout/checkout/placeOrder.actions';

/** Pays with a saved card, or with a new one. */
export const chooseCard =
  (cardSelected: Id): AppThunk =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'cardSelected', value: cardSelected }));
    dispatch(setCheckoutState({ prop: 'safeCard', value: false }));
  };

/** Opens the page that saves a card. It is left by choosing one. */
export const openCardSaving = (): AppThunk => (dispatch) => {
  dispatch(setCheckoutState({ prop: 'cardSelected', value: '' }));
  dispatch(setCheckoutState({ prop: 'safeCard', value: true }));
};

/** Orders anew after the bank's page was lost, unless the order was paid there. */
export const askBankAgain = (): AppThunk<Promise<void>> => (dispatch) => {
  dispatch(leaveBankPage());
  return dispatch(apiPostCartOrder());
};
