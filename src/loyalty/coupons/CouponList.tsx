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
  /** What is said when there are none. */
  empty: string;
  areRedeemed?: boolean;
  /** It stands right below the scene's bar, not below tabs. */
  isAlone?: boolean;
  /** The code of the coupon for which the customer came. */
  couponsId?: Id;
  /** It isn't in this list. */
  onMissing?: () => void;
};

/** So many cards are drawn at first. */
const FIRST = 10;

/** The list stands still for a moment before it moves by itself. */
const PAUSE = 1000;

/** Brings a coupon into view, once, as soon as the list has been read; not under the finger of who is already busy there. */
function useSought({ coupons, loading, couponsId, onMissing }: CouponListProps) {
  const list = useRef<FlatList<Coupon>>(null);
  const isSought = useRef(Boolean(couponsId));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const index = coupons.findLastIndex(({ coupon_code }) => isSameId(coupon_code, couponsId));
  const show = () => {
    const item = coupons[index];
    timer.current = setTimeout(() => item && list.current?.scrollToItem({ item }), PAUSE);
  };
  useEffect(() => {
    if (loading.isLoading || loading.failure || !isSought.current) return;
    isSought.current = false;
    if (index < 0) onMissing?.();
    if (index > 0) show();
  });
  const stay = useCallback(() => clearTimeout(timer.current), []);
  useEffect(() => stay, [stay]);
  return { list, index, show, stay };
}

const Gap = () => <View style={styles.gap} />;

/** The customer's coupons of one kind. */
export function CouponList(props: CouponListProps) {
  const { coupons, loading, empty, areRedeemed, isAlone } = props;
  const { list, index, show, stay } = useSought(props);
  return (
    <LoadedList
      ItemSeparatorComponent={Gap}
      contentStyle={[styles.list, isAlone && styles.alone]}
      data={coupons}
      empty={empty}
      initialNumToRender={Math.max(index + 1, FIRST)}
      keyExtractor={({ coupon_code }) => coupon_code}
      loading={loading}
      // Where a card stands is known once all before it have been drawn.
      onScrollToIndexFailed={show}
      onTouchStart={stay}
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
