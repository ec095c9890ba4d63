/*
 * Draws the tab bar of a top tab navigator as a control with two joined segments. Each route in
 * the navigator's state becomes a segment, a press passes the route's key to `jumpTo`, and the
 * state that comes back marks the segment as shown. This component keeps no selection of its own.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Tabs for the current and the used coupons. */
export function CouponsTabBar({ state, jumpTo }: Pick<MaterialTopTabBarProps, 'state' | 'jumpTo'>) {
  const isLarge = useIsLargeText();
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {state.routes.map(({ key }, index) => {
        const isShown = index === state.index;
        return (
          <Touchable
            accessibilityRole="tab"
            aria-selected={isShown}
            key={key}
            onPress={() => jumpTo(key)}
            // With large text, longer labels get more space.
            style={[
              styles.segment,
              isLarge && styles.wide,
              index === 0 ? styles.first : styles.last,
              isShown && styles.shown,
            ]}
          >
            <Text style={[isLarge ? Texts.textSmall : Texts.textNormal, styles.label, isShown && Texts.textColorWhite]}>
              {strings(index === 0 ? 'coupon.current' : 'coupon.consumed')}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const RADIUS = 10;

/**
 * `flex: 1` gives both segments the same width. `wide` comes later in the style array and replaces
 * the zero basis with the width of the label, so just the space left over is shared equally.
 */
const styles = StyleSheet.create({
  row: { width: '85%', flexDirection: 'row', alignSelf: 'center', marginVertical: RADIUS },
  segment: {
    flex: 1,
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.primary,
    backgroundColor: Colors.white,
  },
  wide: { flexBasis: 'auto', paddingHorizontal: 8 },
  first: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
  last: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
  shown: { backgroundColor: Colors.primary },
  label: { fontWeight: 'bold', color: Colors.primary },
});
