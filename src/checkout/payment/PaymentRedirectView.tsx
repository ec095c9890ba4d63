import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { handleBankResult } from '@/checkout/checkout/order.actions';
import { strings } from '@/ui/texts';
import { BankPage } from './BankPage';
import { askBankAgain } from './payment.actions';

/** The bank's page, on which a purchase is paid that the app can't take a card for. */
export function PaymentRedirectView() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const url = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.paymentRedirectUrl);
  const { checkoutSuccessUrl, checkoutFailureUrl } = useAppSelector(({ AppReducer }) => AppReducer);
  return (
    <BankPage
      failureUrl={checkoutFailureUrl ?? ''}
      onEnd={(isPaid) => void dispatch(handleBankResult(isPaid))}
      onRetry={() => void dispatch(askBankAgain())}
      style={{ flex: 1, paddingBottom: bottom }}
      successUrl={checkoutSuccessUrl ?? ''}
      title={strings('checkout.stepPayment')}
      url={url}
    />
  );
}
