/*
 * Connects `BankPage` to the store: the addresses come from the checkout state and the app
 * configuration, and the result or a retry goes back as an action.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { handleBankResult } from '@/checkout/checkout/order.actions';
import { strings } from '@/ui/texts';
import { BankPage } from './BankPage';
import { placeOrderAgain } from './payment.actions';

/** Shows the bank's page on which the customer pays for the order. */
export function PaymentRedirectView() {
  const dispatch = useAppDispatch();
  // Used as bottom padding, so the system's bar doesn't cover the end of the bank's page.
  const { bottom } = useSafeAreaInsets();
  const url = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.paymentRedirectUrl);
  const { checkoutSuccessUrl, checkoutFailureUrl } = useAppSelector(({ AppReducer }) => AppReducer);
  // A retry goes through `placeOrderAgain` instead of reloading, as `BankPage` requires.
  return (
    <BankPage
      failureUrl={checkoutFailureUrl ?? ''}
      onEnd={(isPaid) => void dispatch(handleBankResult(isPaid))}
      onRetry={() => void dispatch(placeOrderAgain())}
      style={{ flex: 1, paddingBottom: bottom }}
      successUrl={checkoutSuccessUrl ?? ''}
      title={strings('checkout.stepPayment')}
      url={url}
    />
  );
}
