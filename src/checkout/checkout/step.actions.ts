import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { setCheckoutState } from './checkout.state';

/** Tells what is wrong with a step: a missing choice in a dialog, wrong fields where they stand. */
export const passes =
  (wrong: string | FormError[]): AppThunk<boolean> =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'error', value: typeof wrong === 'string' ? null : wrong }));
    if (wrong && typeof wrong === 'string') AlertManager.singleAlert(wrong);
    return wrong === '';
  };

/** Whether the checkout that asks is still the customer's. */
export const stillHere = (): AppThunk<() => boolean> => (_, getState) => {
  const { visit } = getState().CheckoutReducer;
  return () => getState().CheckoutReducer.visit === visit;
};

/** Does one thing of the checkout at a time, however often the customer taps. */
export const alone =
  (step: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().CheckoutReducer.isLoading) return;
    const isHere = dispatch(stillHere());
    dispatch(setCheckoutState({ prop: 'isLoading', value: true }));
    try {
      await dispatch(step);
    } finally {
      if (isHere()) dispatch(setCheckoutState({ prop: 'isLoading', value: false }));
    }
  };
