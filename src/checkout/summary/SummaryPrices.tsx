/*
 * Turns the cart, the applied wallet cards and the configuration into the rows of the summary. The
 * amounts arrive as text and nothing is added up here; `getDiscounts` decides which discounts
 * appear and in which order. Rewards, anniversary and sale notes are optional and depend on the
 * cart or on configuration switches.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { getCouponsDiscountLabel } from '@/app/configuration/app.parsers';
import {
  getBlackFriday,
  getBlackFridayInfo,
  getCartAnniversary,
  getCartAnniversaryInfo,
  getCartShipping,
  getCartSubtotal,
  getCartTotalItems,
} from '@/catalog/cart/cart.rules';
import { ProductsRewards } from '@/checkout/rewards/ProductsRewards';
import { AmountRow } from '@/ui/kit/AmountRow';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { getDiscounts } from './discounts.rules';

const Note = ({ children }: { children: string }) => (
  <VemoText color={TextColors.quiet} size="small">
    {children}
  </VemoText>
);

/** Shows the notes of the seasonal sale. */
function SaleNotes() {
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  // The stock advice depends on the configuration, not on the cart, so it can show without the
  // sale's own block, and the other way round.
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  const advice = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStockAdviceMsg);
  // May be missing, hence the optional access below. Even if present, the block shows only when
  // `enable` is set.
  const sale = getBlackFridayInfo(getBlackFriday(cart));
  return (
    <>
      {sale?.enable ? (
        <View style={styles.sale}>
          <AmountRow amount="" label={sale.label} />
          <Note>{sale.value}</Note>
        </View>
      ) : null}
      {isSale && advice ? <Note>{advice}</Note> : null}
    </>
  );
}

/** Lists the amounts that make up the total. */
export function SummaryPrices() {
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const appliedCards = useAppSelector(({ WalletReducer }) => WalletReducer.appliedCards);
  const config = useAppSelector(({ AppReducer }) => AppReducer);
  // The list is already filtered, so each entry becomes a row. Two coupons may share a label,
  // which is why the key below also contains the index: `0 Coupon` and `1 Coupon` stay distinct.
  const discounts = getDiscounts({
    cart,
    appliedCards,
    credioraLabel: getCouponsDiscountLabel(config.credioraCoupons),
  });
  // Without a value here the row is left out, rather than shown with an empty amount.
  const anniversary = getCartAnniversary(getCartAnniversaryInfo(cart));
  return (
    <View style={styles.lines}>
      <View>
        <AmountRow amount={getCartSubtotal(cart)} label={strings('checkout.labelProductsCost')} />
        <Note>{strings('checkout.products', { count: getCartTotalItems(cart) })}</Note>
      </View>
      {config.vemitosAccumulatedEnabled ? (
        <ProductsRewards rewardsPercentage={config.rewardsPercentage} vemitosRewards={cart?.vemitos_rewards_quote} />
      ) : null}
      {discounts.map(({ label, amount, isOwn }, index) => (
        <AmountRow
          amount={amount}
          color={isOwn ? TextColors.accent : undefined}
          key={`${index} ${label}`}
          label={label}
        />
      ))}
      <AmountRow amount={getCartShipping(cart)} label={strings('checkout.labelManageAndShipping')} />
      {anniversary ? <AmountRow amount={anniversary.value} label={anniversary.label} /> : null}
      <SaleNotes />
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 12 },
  sale: { paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.grayHeader },
});
