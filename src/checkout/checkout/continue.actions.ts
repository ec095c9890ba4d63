import { Keyboard } from 'react-native';
import { getRememberedPassword } from '@/account/login/login.rules';
import { confirmByBiometrics } from '@/account/login/useBiometricLogin';
import { AnalyticsEventType, AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { validateCard, needsPassword } from '@/checkout/payment/card.rules';
import { biometrics } from '@/platform/biometrics';
import { Step } from './checkout.rules';
import { setCheckoutStep } from './checkout.state';
import { leaveBankPage, setCheckoutPage } from './order.actions';
import { checkoutChangeStep } from './steps.actions';
import { isCheckoutOpen } from './isCheckoutOpen';

const stepEvents: Readonly<Record<Step, AnalyticsEventType>> = {
  [Step.ONE]: AnalyticsEventType.AnalyticsEventAddPaymentInfoStep1,
  [Step.TWO]: AnalyticsEventType.AnalyticsEventAddPaymentInfoStep2,
  [Step.THREE]: AnalyticsEventType.AnalyticsEventAddPaymentInfoStep3,
};

/**
 * Sends the payment step with a saved card, after the customer has confirmed the payment with a fingerprint, their face
 * or the account's password.
 */
const confirmAndSendSavedCard = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { AccessDataReducer, CheckoutReducer, LoginRememberReducer } = getState();
  const remembered = getRememberedPassword(AccessDataReducer.emailOriginal, LoginRememberReducer);
  const isTrusted = remembered !== '' && !CheckoutReducer.isPasswordDoubted;
  const isConfirmed = isTrusted && (await biometrics.getSensorType()) && (await confirmByBiometrics());
  // The customer may have left the checkout meanwhile.
  if (!isCheckoutOpen()) return;
  if (isConfirmed) {
    await dispatch(checkoutChangeStep(remembered));
    return;
  }
  RouteManager.route(RouteManager.lightBoxPassword, {
    callBackSuccess: () => void dispatch(checkoutChangeStep(getState().CheckoutReducer.password)),
  });
};

export const continueCheckout = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { checkoutStep } = getState().CheckoutReducer;
  Keyboard.dismiss();
  AnalyticsManager.logEvent(stepEvents[checkoutStep], { store_code: getState().UserReducer.storeCode });
  const isSavedCard = checkoutStep === Step.TWO && needsPassword(getState()) && validateCard(getState()) === '';
  await dispatch(isSavedCard ? confirmAndSendSavedCard() : checkoutChangeStep());
};

/** True if Back leads to another page of the checkout instead of closing it. */
export function hasPreviousPage({ CheckoutReducer: { checkoutStep, page } }: RootState): boolean {
  if (page.is === 'steps') return checkoutStep !== Step.ONE;
  return page.is === 'bank' || page.is === 'question';
}

/**
 * Leaves the bank's page or the question about the last order, or returns to the previous step. Does nothing while a
 * request is pending.
 */
export const goBackInCheckout = (): AppThunk => (dispatch, getState) => {
  const { checkoutStep, isLoading, page } = getState().CheckoutReducer;
  if (isLoading || !hasPreviousPage(getState())) return;
  if (page.is === 'bank') dispatch(leaveBankPage());
  else if (page.is === 'question') dispatch(setCheckoutPage({ is: 'steps' }));
  else dispatch(setCheckoutStep(checkoutStep === Step.THREE ? Step.TWO : Step.ONE));
};
