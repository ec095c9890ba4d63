/*
 * Tells how many coupons the cart holds and opens the coupon screen. The count comes from the cart
 * in the store, and both the link inside the sentence and the button below it use the same
 * navigation function.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { getCartAppliedCoupons } from '@/catalog/cart/cart.rules';
import { InlineLink } from '@/ui/kit/InlineLink';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

/**
 * Both entry points pass `fromCheckout`, so the route receives the same parameters whichever one
 * the customer presses.
 */
const openCoupons = () => RouteManager.route(RouteManager.appliedCoupons, { fromCheckout: true });

function CouponsAppliedSummary({ count }: { count: number }) {
  if (count === 0) return <VemoText color={TextColors.text}>{strings('coupon.noActiveCoupons')}</VemoText>;
  // The literal spaces around the link keep the three texts apart. With a count of 1 the link has
  // its own singular text; with 3 the number goes in as `qty`.
  return (
    <VemoText color={TextColors.text}>
      {`${strings('coupon.phraseSummary.youGot')} `}
      <InlineLink onPress={openCoupons} style={styles.link}>
        {count === 1
          ? strings('coupon.phraseSummary.oneCoupon')
          : strings('coupon.phraseSummary.variousCoupons', { qty: count })}
      </InlineLink>
      {` ${strings('coupon.phraseSummary.inThisOrder')}`}
    </VemoText>
  );
}

/** Shows how many coupons the order has, and links to them. */
export function ApplyCouponDiscountSection() {
  const count = useAppSelector(({ CartReducer }) => getCartAppliedCoupons(CartReducer.cart).length);
  return (
    <View style={styles.section}>
      <CouponsAppliedSummary count={count} />
      <VemoButton buttonText={strings('coupon.addCoupon')} onPress={openCoupons} type={ButtonType.OUTLINED} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  link: { fontWeight: '600', color: TextColors.accent, textDecorationLine: 'underline' },
});
