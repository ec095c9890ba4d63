/*
 * Shows the coupons of the cart and the customer's other coupons in two sections of one scrolling
 * page. The fetch runs through useLoadOnFocus, while the lists themselves are read from
 * CouponsReducer. The cards do the switching, and a switch that fails comes back here as a call to
 * loading.onRetry. Until a first fetch has succeeded, a load status takes the place of both
 * sections.
 */
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import type { ScreenProps } from '@/app/router/scene';
import { type RootState, useAppSelector } from '@/app/store';
import { getCartAppliedCoupons } from '@/catalog/cart/cart.rules';
import { LoadErrorFooter } from '@/ui/kit/LoadErrorFooter';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CouponItemCard } from './CouponItemCard';
import { fetchAppliedAndOtherCoupons } from './coupons.actions';
import type { Coupon } from './coupons.state';

type CouponSectionProps = {
  title: string;
  text?: string;
  coupons: readonly Coupon[];
  /** Text for an empty list. */
  empty: string;
  onSwitchFailed: () => void;
};

/**
 * The text for an empty list appears under the heading and doesn't replace it. The coupon's code
 * is the React key, so it has to be unique within a list.
 */
const CouponSection = ({ title, text, coupons, empty, onSwitchFailed }: CouponSectionProps) => (
  <View style={styles.section}>
    <View style={styles.texts}>
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="600" size="h5">
        {title}
      </VemoText>
      {text ? <VemoText color={TextColors.quiet}>{text}</VemoText> : null}
      {coupons.length === 0 && <VemoText>{empty}</VemoText>}
    </View>
    {coupons.map((coupon) => (
      <CouponItemCard coupon={coupon} key={coupon.coupon_code} onSwitchFailed={onSwitchFailed} />
    ))}
  </View>
);

/** Text for an empty list of applied coupons. Coupons that were just switched on are still in the other list. */
function getAppliedText({ CartReducer, CouponsReducer }: RootState): string {
  // While there are entries in switches, the cart's count may not match the positions that the
  // customer sees, so an ellipsis is shown instead of a number.
  if (Object.keys(CouponsReducer.switches).length > 0) return '…';
  // The count comes from the cart because this text is only displayed when couponsApplied is
  // empty. If the cart then reports 2 coupons, the text is the "youGot" phrase followed by the
  // plural phrase with qty 2.
  const qty = getCartAppliedCoupons(CartReducer.cart).length;
  if (qty === 0) return strings('coupon.emptyListApplied');
  const coupons =
    qty === 1 ? strings('coupon.phraseSummary.oneCoupon') : strings('coupon.phraseSummary.variousCoupons', { qty });
  return `${strings('coupon.phraseSummary.youGot')} ${coupons}`;
}

/**
 * Two sections: the coupons that are applied to the cart, and the customer's others. A switched coupon stays in its
 * section until the next refetch: it must not move under the customer's finger.
 */
export function AppliedCouponsScreen({ fromCheckout = true }: ScreenProps<{ fromCheckout?: boolean }>) {
  const { couponsApplied, couponsNotApplied } = useAppSelector(({ CouponsReducer }) => CouponsReducer);
  const appliedText = useAppSelector(getAppliedText);
  const { bottom } = useSafeAreaInsets();
  const text = useAppSelector(({ AppReducer }) => AppReducer.kuplaConfig?.message_applied_coupons_checkout);
  // The hook gets the same function on each render as long as fromCheckout doesn't change.
  const load = useCallback(() => fetchAppliedAndOtherCoupons(fromCheckout), [fromCheckout]);
  const loading = useLoadOnFocus(load);
  // Don't show the lists before the first successful fetch: the stored ones may belong to an earlier cart.
  const [hasLoaded, setHasLoaded] = useState(false);
  // Setting state while rendering makes React render again at once, without showing the old result
  // first. The check of hasLoaded stops this from looping. The flag isn't reset, so a later
  // refetch or failure leaves the lists visible. It relies on isLoading being true from the first
  // render on, as an idle start would count as loaded.
  if (!hasLoaded && !loading.isLoading && !loading.failure) setHasLoaded(true);

  const isEmpty = couponsApplied.length === 0 && couponsNotApplied.length === 0;
  // The shared empty text needs both lists to be empty. With 0 applied and 3 other coupons, both
  // sections appear and the first one shows its own text.
  if (!hasLoaded || isEmpty) return <LoadStatus {...loading} empty={strings('coupon.emptyListEnable')} />;
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: Style.PADDING3 + bottom }]}>
        <CouponSection
          coupons={couponsApplied}
          empty={appliedText}
          onSwitchFailed={loading.onRetry}
          text={text}
          title={strings('coupon.appliedCouponsTitle')}
        />
        <CouponSection
          coupons={couponsNotApplied}
          empty={strings('coupon.emptyListNotApplied')}
          onSwitchFailed={loading.onRetry}
          title={strings('coupon.notAppliedTitle')}
        />
      </ScrollView>
      <LoadErrorFooter {...loading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.white },
  content: { gap: Style.PADDING3, paddingTop: Style.PADDING },
  section: { gap: Style.PADDING },
  texts: { gap: Style.PADDING_LESS5, paddingHorizontal: Style.PADDING },
});
