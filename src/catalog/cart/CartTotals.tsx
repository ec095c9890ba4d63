import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Link } from '@/ui/kit/Link';
import { useLargeText } from '@/ui/kit/useLargeText';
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
import { getLines } from './cart.lines';

type RowProps = { label: string; amount: string; color: string; isTotal?: boolean; children?: ReactNode };

/** Stands for an amount while the backend works it out. */
export const UNKNOWN = '…';

/** A label and its amount. What stands before them keeps to the left, or above them where the letters are large. */
function Row({ label, amount, color, isTotal = false, children }: RowProps) {
  const isLarge = useLargeText();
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

/** What the cart costs, as the backend has added it up. */
export function CartTotals() {
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const isSale = useAppSelector(({ AppReducer }) => Boolean(AppReducer.blackFridayStore));
  const color = isSale ? Colors.black : Colors.price;
  const isChanged = useAppSelector(({ CartReducer }) => getLines(CartReducer).some(({ loading }) => loading));
  const discount = getCartDiscountDescription(cart) && getCartTotalDiscount(cart);
  const anniversary = getCartAnniversary(getCartAnniversaryInfo(cart));
  return (
    <View>
      <Row amount={isChanged ? UNKNOWN : getCartSubtotal(cart)} color={color} label={strings('label.subtotal')} />
      {discount ? (
        <Row amount={isChanged ? UNKNOWN : discount} color={color} label={strings('label.discounts')}>
          <Link containerStyle={styles.link} onPress={openPromotions} textStyle={styles.linkText}>
            {strings('label.seeDiscounts')}
          </Link>
        </Row>
      ) : null}
      <Row
        amount={isChanged ? UNKNOWN : getCartSubtotalWithDiscount(cart)}
        color={color}
        isTotal
        label={strings('label.total')}
      >
        <VemoText color={TextColors.quiet} size="smaller" styles={styles.first}>
          {strings('cart.shippingCostNotIncluded')}
        </VemoText>
      </Row>
      {anniversary && <Row amount={anniversary.value} color={Colors.price} label={anniversary.label} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 24 },
  first: { flex: 1 },
  link: { flex: 1, alignItems: 'flex-start' },
  linkText: { fontSize: Style.FONT_SIZE_SMALL, color: Colors.primary },
});
