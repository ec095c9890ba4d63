import { StyleSheet, View } from 'react-native';
import type { LoadFailure } from '@/api/parser';
import { useLoad } from '@/api/useLoad';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useAppSelector } from '@/app/store';
import { AMOUNT_PLACEHOLDER } from '@/catalog/cart/CartTotals';
import { getCartSubtotalWithDiscount, getCartTotal } from '@/catalog/cart/cart.rules';
import { useChangedAmountMessage } from '@/catalog/cart/useChangedAmountMessage';
import { Step } from '@/checkout/checkout/checkout.rules';
import { getFailureText } from '@/ui/kit/LoadStatus';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { AmountRow } from '@/ui/kit/AmountRow';
import { fetchAmountPaidByWallet, mayPayWithWallet } from './price.actions';

/**
 * Offers a retry if it is unknown how much the wallet cards pay. The button is beside the text to keep the footer low.
 */
function WalletPaymentsError({ failure, onRetry }: { failure: LoadFailure; onRetry: () => void }) {
  useScreenReaderMessage(getFailureText(failure));
  return (
    <View style={styles.unknown}>
      <VemoText color={TextColors.text} size="small" styles={styles.label}>
        {strings('checkout.totalAmountApplied')}
      </VemoText>
      <VemoButton
        buttonStyle={styles.retry}
        buttonText={strings('button.retry')}
        fullWidth={false}
        onPress={onRetry}
        type={ButtonType.TEXT}
        underlineText
      />
    </View>
  );
}

/** Shows how much the customer's wallet cards pay, and the rest to pay with the bank card. */
function WalletPayments() {
  const loading = useLoad(fetchAmountPaidByWallet);
  const info = useAppSelector(({ WalletReducer }) => WalletReducer.checkoutInfo);
  if (!info && !loading.isLoading) {
    return <WalletPaymentsError failure={loading.failure || 'networkError'} onRetry={loading.onRetry} />;
  }
  if (!info || !info.wallet_grand_total_enabled) return null;
  const rows = [
    { label: strings('checkout.totalAmountApplied'), amount: info.total_payment_formatted },
    { label: strings('checkout.totalAmountToPay'), amount: info.wallet_grand_total_formatted },
  ];
  return rows.map(({ label, amount = '' }) => (
    <AmountRow amount={loading.isLoading ? AMOUNT_PLACEHOLDER : amount} isDetail key={label} label={label} />
  ));
}

/** Shows the order's total. In the shipping step, the shipping cost isn't included yet. */
export function CheckoutTotals() {
  const step = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep);
  const isShipping = step === Step.ONE;
  const total = useAppSelector(({ CartReducer: { cart } }) =>
    isShipping ? getCartSubtotalWithDiscount(cart) : getCartTotal(cart),
  );
  const showsWalletPayments = useAppSelector(mayPayWithWallet);
  useChangedAmountMessage(strings('checkout.labelTotal'), total);
  return (
    <View style={styles.totals}>
      <AmountRow amount={total} isTotal label={strings('checkout.labelTotal')} />
      {isShipping && (
        <VemoText color={TextColors.quiet} size="smaller">
          {strings('cart.shippingCostNotIncluded')}
        </VemoText>
      )}
      {/* When the total changes, the new key creates a new component, which refetches the amounts. */}
      {step === Step.THREE && showsWalletPayments ? <WalletPayments key={total} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  totals: { gap: 4 },
  unknown: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  label: { flex: 1 },
  // Lets the touch target extend beyond the row.
  retry: { marginVertical: -12 },
});
