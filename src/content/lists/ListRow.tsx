/*
 * Lays out one list as a row with a badge for the number of products, the name and optional
 * buttons. The badge and the name form one touch target and the buttons sit outside it, so a tap
 * on a button doesn't open the list. The row neither routes nor changes the store itself: the
 * caller does that in `onOpen`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable, TOUCH_SIZE } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { getWishListItemsCount } from './lists.rules';
import type { WishList } from './lists.state';

type ListRowProps = {
  list: WishList;
  onOpen: () => void;
  /** Buttons at the end of the row. */
  children?: ReactNode;
};

/** A list with the number of its products. Empty lists can't be opened. */
export function ListRow({ list, onOpen, children }: ListRowProps) {
  // With large text the row becomes a column, so that the buttons move below the name. `wide` is
  // dropped then, as `flex: 1` would act on the height instead of the width.
  const isLarge = useIsLargeText();
  const count = getWishListItemsCount(list);
  // The count is text, hence '0'. It disables only the touch target: the `children` stay usable,
  // so an empty list can still be deleted.
  const isEmpty = count === '0';
  return (
    <View style={[styles.row, isLarge && styles.stacked]}>
      <Touchable
        accessibilityRole="button"
        disabled={isEmpty}
        onPress={onOpen}
        style={[styles.open, !isLarge && styles.wide]}
      >
        <View style={[styles.badge, isEmpty && styles.emptyBadge]}>
          <VemoText color={isEmpty ? TextColors.quiet : Colors.white} fontWeight="700" size="small">
            {count}
          </VemoText>
        </View>
        <VemoText color={isEmpty ? TextColors.quiet : undefined} styles={styles.name}>
          {list.name}
        </VemoText>
      </Touchable>
      {children ? <View style={styles.actions}>{children}</View> : null}
    </View>
  );
}

/**
 * Minimum width and height, not a fixed size: a short count sits in a circle, while a longer or
 * enlarged one stretches the badge instead of being cut off. As a radius, 36 is twice what the
 * smallest badge needs, so the ends stay round when it grows.
 */
const BADGE_SIZE = 36;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  stacked: { flexDirection: 'column', alignItems: 'stretch' },
  open: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: 12 },
  wide: { flex: 1 },
  badge: {
    minWidth: BADGE_SIZE,
    minHeight: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4,
    borderRadius: BADGE_SIZE,
    backgroundColor: Colors.primary,
  },
  emptyBadge: { backgroundColor: Colors.grayHeader },
  name: { flex: 1, lineHeight: 1.3 * Style.FONT_SIZE },
  actions: { flexDirection: 'row', gap: 6 },
});
