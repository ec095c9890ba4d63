import { useCallback, useEffect, useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import type { useLoad } from '@/api/useLoad';
import { LoadedList } from '@/ui/kit/LoadedList';
import { Style } from '@/ui/theme';
import { CouponItemCard } from './CouponItemCard';
import type { Coupon } from './coupons.state';

type CouponListProps = {
  coupons: readonly Coupon[];
  loading: ReturnType<typeof useLoad>;
  /** Text for an empty list. */
  empty: string;
  areRedeemed?: boolean;
  isWithoutTabs?: boolean;
  /** Code of a coupon to scroll to. */
  couponsId?: Id;
  /** Called if the coupon `couponsId` isn't in the list. */
  onMissing?: () => void;
};

/** Minimum number of cards in the first render. */
const MIN_INITIAL_CARD_COUNT = 10;

/** Delay before the list scrolls automatically, in milliseconds. */
const SCROLL_DELAY = 1000;

/** Scrolls to a coupon once, shortly after the list has loaded. A touch during that delay cancels it. */
function useScrollToCoupon({ coupons, loading, couponsId, onMissing }: CouponListProps) {
  const list = useRef<FlatList<Coupon>>(null);
  const isScrollDue = useRef(Boolean(couponsId));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const index = coupons.findLastIndex(({ coupon_code }) => isSameId(coupon_code, couponsId));
  const scroll = () => {
    const item = coupons[index];
    timer.current = setTimeout(() => item && list.current?.scrollToItem({ item }), SCROLL_DELAY);
  };
  useEffect(() => {
    if (loading.isLoading || loading.failure || !isScrollDue.current) return;
    isScrollDue.current = false;
    if (index < 0) onMissing?.();
    if (index > 0) scroll();
  });
  const cancel = useCallback(() => clearTimeout(timer.current), []);
  useEffect(() => cancel, [cancel]);
  return { list, index, scroll, cancel };
}

const Gap = () => <View style={styles.gap} />;

export function CouponList(props: CouponListProps) {
  const { coupons, loading, empty, areRedeemed, isWithoutTabs } = props;
  const { list, index, scroll, cancel } = useScrollToCoupon(props);
  return (
    <LoadedList
      ItemSeparatorComponent={Gap}
      contentStyle={[styles.list, isWithoutTabs && styles.alone]}
      data={coupons}
      empty={empty}
      initialNumToRender={Math.max(index + 1, MIN_INITIAL_CARD_COUNT)}
      keyExtractor={({ coupon_code }) => coupon_code}
      loading={loading}
      // The coupon's position is unknown until all cards above it have been rendered: try again.
      onScrollToIndexFailed={scroll}
      onTouchStart={cancel}
      ref={list}
      renderItem={({ item }) => (
        <CouponItemCard coupon={item} isCouponDisabled={areRedeemed} onSwitchFailed={loading.onRetry} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: Style.PADDING },
  alone: { paddingTop: Style.PADDING },
  gap: { height: Style.PADDING },
});
