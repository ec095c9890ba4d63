import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { Step } from '@/checkout/checkout/checkout.rules';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { SummaryRow } from './SummaryRow';

/** What the purchase costs, and at its end what the customer's cards leave of it for the bank card. */
export function CheckoutTotals() {
  const total = useAppSelector(({ CartReducer }) => getCartTotal(CartReducer.cart));
  const isSummary = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep === Step.THREE);
  const { checkoutInfo } = useAppSelector(({ WalletReducer }) => WalletReducer);
  return (
    <View style={styles.totals}>
      <SummaryRow
        amount={total}
        amountColor={Colors.price}
        amountSize="h5"
        color={Colors.neutralBlack}
        label={strings('checkout.labelTotal')}
      />
      {isSummary && checkoutInfo && checkoutInfo.wallet_grand_total_enabled ? (
        <>
          <SummaryRow
            amount={checkoutInfo.total_payment_formatted ?? ''}
            isBold={false}
            label={strings('checkout.totalAmountApplied')}
          />
          <SummaryRow
            amount={checkoutInfo.wallet_grand_total_formatted ?? ''}
            isBold={false}
            label={strings('checkout.totalAmountToPay')}
          />
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ totals: { gap: 4 } });
