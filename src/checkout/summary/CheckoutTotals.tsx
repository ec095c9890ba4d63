import { StyleSheet, View } from 'react-native';
import { useLoad } from '@/api/useLoad';
import { useAppSelector } from '@/app/store';
import { UNKNOWN } from '@/catalog/cart/CartTotals';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { Step } from '@/checkout/checkout/checkout.rules';
import { apiGetWalletCheckoutInfo } from '@/loyalty/wallet/walletCheckout.actions';
import { NoContent } from '@/ui/kit/NoContent';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { SummaryRow } from './SummaryRow';

/** What the customer's cards pay of the purchase, and what they leave for the bank card. */
function CardsShare() {
  const loading = useLoad(apiGetWalletCheckoutInfo);
  const info = useAppSelector(({ WalletReducer }) => WalletReducer.checkoutInfo);
  if (!info || !info.wallet_grand_total_enabled) return null;
  const isKnown = !loading.isLoading && !loading.failure;
  const rows = [
    { label: strings('checkout.totalAmountApplied'), amount: info.total_payment_formatted },
    { label: strings('checkout.totalAmountToPay'), amount: info.wallet_grand_total_formatted },
  ];
  return (
    <>
      {rows.map(({ label, amount = '' }) => (
        <SummaryRow amount={isKnown ? amount : UNKNOWN} isDetail key={label} label={label} />
      ))}
      {loading.failure ? <NoContent {...loading} isLine /> : null}
    </>
  );
}

/** What the purchase costs. */
export function CheckoutTotals() {
  const total = useAppSelector(({ CartReducer }) => getCartTotal(CartReducer.cart));
  const isSummary = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep === Step.THREE);
  const hasWallet = useAppSelector(({ AppReducer }) => AppReducer.walletEnabled);
  return (
    <View style={styles.totals}>
      <SummaryRow
        amount={total}
        amountColor={Colors.price}
        amountSize="h5"
        color={Colors.neutralBlack}
        label={strings('checkout.labelTotal')}
      />
      {/* The cards' share changes with the total. */}
      {isSummary && hasWallet ? <CardsShare key={total} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ totals: { gap: 4 } });
