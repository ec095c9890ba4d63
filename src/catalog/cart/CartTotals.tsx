/*
 * Lists the cart's subtotal, discount, total and anniversary benefit, and has changes of the total
 * announced. The amounts come from the cart in the store and aren't calculated here. While a line
 * is being updated, the first three give way to a placeholder, because they no longer fit the
 * quantities shown.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Link } from '@/ui/kit/Link';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import {
  getCartAnniversary,
  getCartAnniversaryInfo,
  getCartDiscountDescription,
  getCartSubtotal,
  getCartSubtotalWithDiscount,
  getCartTotalDiscount,
} from './cart.rules';
import { getCartLines } from './cart.lines';
import { useChangedAmountMessage } from './useChangedAmountMessage';

type AmountRowProps = { label: string; amount: string; color: string; isTotal?: boolean; children?: ReactNode };

/** Shown instead of an amount until the backend has calculated it. */
export const AMOUNT_PLACEHOLDER = '…';

/** Label and amount. `children` appear left of the label, or above it if the customer uses large text. */
function CartAmountRow({ label, amount, color, isTotal = false, children }: AmountRowProps) {
  const isLarge = useIsLargeText();
  // Decides which element fills the row. The children passed in below stretch and push the label
  // and the amount to the end; without them, or with large text, the label stretches instead.
  const isBeside = Boolean(children) && !isLarge;
  return (
    <>
      {children && isLarge ? <View style={styles.row}>{children}</View> : null}
      <View style={styles.row}>
        {isBeside && children}
        <VemoText
          fontWeight={isTotal ? '700' : '400'}
          size={isTotal ? 'h5' : 'small'}
          styles={isBeside ? null : styles.first}
        >
          {label}
        </VemoText>
        <VemoText color={color} fontWeight="700" size={isTotal ? 'h5' : 'small'}>
          {amount}
        </VemoText>
      </View>
    </>
  );
}

const openPromotions = () => RouteManager.route(RouteManager.lightBoxPromotionCart);

/** Amounts of the cart, as the backend has calculated them. */
export function CartTotals() {
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const isSale = useAppSelector(({ AppReducer }) => Boolean(AppReducer.blackFridayStore));
  const color = isSale ? Colors.black : Colors.price;
  // One line that is loading is enough to outdate the amounts, since they cover the whole cart.
  const isOutdated = useAppSelector(({ CartReducer }) => getCartLines(CartReducer).some(({ loading }) => loading));
  // Gets the real total even while the placeholder is visible, so the placeholder itself is not
  // passed on to be announced.
  useChangedAmountMessage(strings('label.total'), getCartSubtotalWithDiscount(cart));
  // Without a description the result is falsy and the row disappears, even if there is an amount.
  // With "3 for 2" and "-1,00 €", it is "-1,00 €".
  const discount = getCartDiscountDescription(cart) && getCartTotalDiscount(cart);
  const anniversary = getCartAnniversary(getCartAnniversaryInfo(cart));
  // The sale color applies to the first three rows; the anniversary keeps the price color and is
  // never replaced by the placeholder.
  return (
    <View>
      <CartAmountRow
        amount={isOutdated ? AMOUNT_PLACEHOLDER : getCartSubtotal(cart)}
        color={color}
        label={strings('label.subtotal')}
      />
      {discount ? (
        <CartAmountRow
          amount={isOutdated ? AMOUNT_PLACEHOLDER : discount}
          color={color}
          label={strings('label.discounts')}
        >
          <Link containerStyle={styles.link} onPress={openPromotions} textStyle={styles.linkText}>
            {strings('label.seeDiscounts')}
          </Link>
        </CartAmountRow>
      ) : null}
      <CartAmountRow
        amount={isOutdated ? AMOUNT_PLACEHOLDER : getCartSubtotalWithDiscount(cart)}
        color={color}
        isTotal
        label={strings('label.total')}
      >
        <VemoText color={TextColors.quiet} size="smaller" styles={styles.first}>
          {strings('cart.shippingCostNotIncluded')}
        </VemoText>
      </CartAmountRow>
      {anniversary && <CartAmountRow amount={anniversary.value} color={Colors.price} label={anniversary.label} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 24 },
  first: { flex: 1 },
  link: { flex: 1, alignItems: 'flex-start' },
  linkText: { fontSize: Style.FONT_SIZE_SMALL, color: Colors.primary },
});
