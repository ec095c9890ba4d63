import { selectStoreCode } from '@/account/session/session.rules';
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
 * Shows the problem of a checkout step. Returns true if there is none. A string appears in a dialog; closing it scrolls
 * to the time slots or the missing choice. A list of errors appears at the form's fields.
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

/**
 * Returns a function that returns true until the customer opens the checkout again, or the store changes. Another device
 * may change it: the checkout then returns to its first step.
 */
export const watchCheckoutVisit = (): AppThunk<() => boolean> => (_, getState) => {
  const { visit } = getState().CheckoutReducer;
  const store = selectStoreCode(getState());
  return () => getState().CheckoutReducer.visit === visit && selectStoreCode(getState()) === store;
};

/** Runs an action of the checkout, unless another one is still running. Prevents double taps. */
export const runIfIdle =
  (step: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().CheckoutReducer.isLoading) return;
    const { visit } = getState().CheckoutReducer;
    dispatch(setCheckoutState({ prop: 'isLoading', value: true }));
    try {
      await dispatch(step);
    } finally {
      if (getState().CheckoutReducer.visit === visit) dispatch(setCheckoutState({ prop: 'isLoading', value: false }));
    }
  };
