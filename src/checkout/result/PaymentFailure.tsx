/*
 * Tells the customer that the payment failed and offers a way back to the steps of the checkout.
 * Two values from the store decide the text: `message`, which is shown as it is, and the total of
 * payments that may still be pending. The page uses up the message: it is erased from the store
 * when the page closes.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { setCheckoutPage } from '@/checkout/checkout/order.actions';
import { getOpenTotal } from '@/checkout/checkout/order.rules';
import { localAssets } from '@/ui/assets';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { ResultPage } from './ResultPage';

/** Shows that the bank has refused the payment. Warns if an earlier payment may still go through. */
export function PaymentFailure() {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.message);
  const openTotal = useAppSelector(getOpenTotal);
  // The effect does nothing on mount and only returns a cleanup. Without it, the next refusal
  // would show the old message again.
  useEffect(() => () => void dispatch(setCheckoutState({ prop: 'message', value: '' })), [dispatch]);
  // With an open total, the pending amount replaces the claim that no payment was made. A message
  // is shown in either case, and also switches the description to the text about restrictions.
  return (
    <ResultPage
      buttonText={strings('button.retry')}
      image={localAssets.imgCheckoutError}
      onPress={() => dispatch(setCheckoutPage({ is: 'steps' }))}
      title={strings('checkout.error.payment')}
      titleColor={TextColors.error}
    >
      <VemoText center>
        {strings(message ? 'checkout.error.restrictions' : 'checkout.error.paymentDescription')}
      </VemoText>
      {openTotal ? (
        <VemoText center fontWeight="700" styles={styles.detail}>
          {strings('checkout.paymentPending', { total: openTotal })}
        </VemoText>
      ) : null}
      {message || !openTotal ? (
        <VemoText center color={TextColors.quiet} size="small" styles={styles.detail}>
          {message || strings('checkout.notifyNoPaymentDone')}
        </VemoText>
      ) : null}
    </ResultPage>
  );
}

const styles = StyleSheet.create({ detail: { marginTop: 12 } });
