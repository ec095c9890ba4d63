import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { strings } from '@/ui/texts';
import { MISSING_CHOICE_KEY } from './checkout.rules';
import { setCheckoutState } from './checkout.state';

const setError = (value: FormError[] | null) => setCheckoutState({ prop: 'error', value });

const isTimeSlotProblem = (problem: string) =>
  [strings('scheduleReservation.error.noSelectDay'), strings('scheduleReservation.error.noSelectHours')].includes(
    problem,
  );

/**
 * Shows what is wrong with a step, and returns true if nothing is. A text appears in a dialog; the page then scrolls to
 * the choices or the time slots. Field errors appear at their fields.
 */
export const reportStepValidity =
  (problem: string | FormError[]): AppThunk<boolean> =>
  (dispatch) => {
    dispatch(setError(typeof problem === 'string' ? null : problem));
    if (problem && typeof problem === 'string') {
      const key = isTimeSlotProblem(problem) ? 'scheduleHours' : MISSING_CHOICE_KEY;
      AlertManager.singleAlertOneButton('', problem, () => void dispatch(setError([{ key, value: problem }])));
    }
    return problem === '';
  };

/** Returns a function that returns false once the customer has opened another checkout. */
export const watchCheckoutVisit = (): AppThunk<() => boolean> => (_, getState) => {
  const { visit } = getState().CheckoutReducer;
  return () => getState().CheckoutReducer.visit === visit;
};

/** Runs an action of the checkout, unless another one is still running. Prevents double taps. */
export const runIfIdle =
  (step: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().CheckoutReducer.isLoading) return;
    const isSameVisit = dispatch(watchCheckoutVisit());
    dispatch(setCheckoutState({ prop: 'isLoading', value: true }));
    try {
      await dispatch(step);
    } finally {
      if (isSameVisit()) dispatch(setCheckoutState({ prop: 'isLoading', value: false }));
    }
  };
