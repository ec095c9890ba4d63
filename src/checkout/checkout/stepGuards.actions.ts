import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { strings } from '@/ui/texts';
import { CHOICE } from './checkout.rules';
import { setCheckoutState } from './checkout.state';

const setError = (value: FormError[] | null) => setCheckoutState({ prop: 'error', value });

const isAboutTime = (wrong: string) =>
  [strings('scheduleReservation.error.noSelectDay'), strings('scheduleReservation.error.noSelectHours')].includes(
    wrong,
  );

/**
 * Tells what is wrong with a step: a missing choice in a dialog, and then the page goes there; wrong fields where they
 * stand.
 */
export const reportStepValidity =
  (wrong: string | FormError[]): AppThunk<boolean> =>
  (dispatch) => {
    dispatch(setError(typeof wrong === 'string' ? null : wrong));
    if (wrong && typeof wrong === 'string') {
      const key = isAboutTime(wrong) ? 'scheduleHours' : CHOICE;
      AlertManager.singleAlertOneButton('', wrong, () => void dispatch(setError([{ key, value: wrong }])));
    }
    return wrong === '';
  };

/** Whether the checkout that asks is still the customer's. */
export const watchCheckoutVisit = (): AppThunk<() => boolean> => (_, getState) => {
  const { visit } = getState().CheckoutReducer;
  return () => getState().CheckoutReducer.visit === visit;
};

/** Does one thing of the checkout at a time, however often the customer taps. */
export const runIfIdle =
  (step: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().CheckoutReducer.isLoading) return;
    const isHere = dispatch(watchCheckoutVisit());
    dispatch(setCheckoutState({ prop: 'isLoading', value: true }));
    try {
      await dispatch(step);
    } finally {
      if (isHere()) dispatch(setCheckoutState({ prop: 'isLoading', value: false }));
    }
  };
