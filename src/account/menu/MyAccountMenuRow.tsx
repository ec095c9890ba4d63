/*
 * Draws one row of the menu with its title, its icon and a badge for unread items. Pressing the
 * row dispatches the action that the row itself carries in `open`, so this component knows nothing
 * about the destinations.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';
import type { MenuRow } from './menu.rows';
import { MenuIcon } from './MenuIcon';

/**
 * Highest number shown as it is: 99 appears as "99", 100 as "+99".
 */
const MAX_COUNT = 99;

/**
 * Limits how far the phone's font setting enlarges the number, because the badge has a fixed
 * height.
 */
const Badge = ({ count }: { count: number }) => (
  <View style={styles.badge}>
    <Text maxFontSizeMultiplier={1.3} style={styles.count}>
      {count > MAX_COUNT ? `+${MAX_COUNT}` : count}
    </Text>
  </View>
);

/** Row in an open section of the menu. */
export function MyAccountMenuRow({ row }: { row: MenuRow }) {
  const dispatch = useAppDispatch();
  // A row without `open` ignores presses. Without `unread`, the count is 0 and no badge appears.
  const { title, open, unread = 0 } = row;
  return (
    <Touchable accessibilityRole="button" onPress={() => open && dispatch(open)} style={styles.row}>
      <VemoText color={TextColors.text} styles={styles.title}>
        {title}
      </VemoText>
      <View>
        <MenuIcon {...row} />
        {unread > 0 && <Badge count={unread} />}
      </View>
    </Touchable>
  );
}

/**
 * Height and smallest width of the badge. With half of it, 9, as the radius, a single digit sits
 * in a circle, and "+99" can widen it to a pill.
 */
const BADGE_SIZE = 18;

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH_SIZE + 4,
    // The title comes first in the code, so that screen readers read it before the number of unread items.
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 6,
  },
  title: { flex: 1 },
  badge: {
    position: 'absolute',
    top: -8,
    left: 10,
    minWidth: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: Colors.redError,
  },
  count: { fontSize: 10, fontWeight: '700', color: textColorOn(Colors.redError) },
});
