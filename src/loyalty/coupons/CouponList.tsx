import { useCallback, useEffect, useRef } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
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
  /** The code of the coupon for which the customer came. */
  couponsId?: number | string;
  /** It isn't in this list. */
  onMissing?: () => void;
};

/** The list stands still for a moment before it moves by itself. */
const PAUSE = 1000;

/** Brings a coupon into view, once, as soon as the list has been read; not under the finger of who is already busy there. */
function useSought({ coupons, loading, couponsId, onMissing }: CouponListProps) {
  const list = useRef<FlatList<Coupon>>(null);
  const isSought = useRef(Boolean(couponsId));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (loading.isLoading || loading.failure || !isSought.current) return;
    isSought.current = false;
    const index = coupons.findLastIndex(({ coupon_code }) => coupon_code === String(couponsId));
    if (index < 0) onMissing?.();
    if (index > 0) timer.current = setTimeout(() => list.current?.scrollToIndex({ index }), PAUSE);
  });
  const stay = useCallback(() => clearTimeout(timer.current), []);
  useEffect(() => stay, [stay]);
  return { list, stay };
}

const Gap = () => <View style={styles.gap} />;

/** The customer's coupons of one kind. */
export function CouponList(props: CouponListProps) {
  const { coupons, loading, empty, areRedeemed } = props;
  const { list, stay } = useSought(props);
  return (
    <LoadedList
      ItemSeparatorComponent={Gap}
      contentStyle={styles.list}
      data={coupons}
      empty={empty}
      keyExtractor={({ coupon_code }) => coupon_code}
      loading={loading}
      // It hasn't been drawn yet: the cards before it are about as high as the others.
      onScrollToIndexFailed={({ index, averageItemLength }) =>
        list.current?.scrollToOffset({ offset: index * averageItemLength })
      }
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
  gap: { height: Style.PADDING },
});
