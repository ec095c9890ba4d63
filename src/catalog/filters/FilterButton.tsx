/*
 * Draws the buttons of a filter bar: one opens a group of filters, the other clears them. Neither
 * reads the filters itself. The parent decides whether a group is usable or active and supplies
 * the callback that clears. The `option` passed to the router is the key by which
 * `ProductsFiltersScreen` picks the groups it shows.
 */
import { StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { RouteManager } from '@/app/router/RouteManager';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { FilterGroupKey } from './filters.rules';

type FilterButtonProps = { option: FilterGroupKey; label: PlainTextKey; isUsable: boolean; isActive: boolean };

/** Button that opens a group of filters. Highlighted while a filter of the group is selected. */
export function FilterButton({ option, label, isUsable, isActive }: FilterButtonProps) {
  const { textColor } = useStoreTheme();
  const isLarge = useIsLargeText();
  // `main` colors the border, and also the background while active; `color` is for the text and
  // the arrow. A usable, inactive button has text in the store color on white, and an active one
  // has white text on the store color. An unusable button uses the quiet color in place of the
  // store color.
  const main = isUsable ? textColor : TextColors.quiet;
  const color = isActive ? Colors.white : main;
  return (
    <Touchable
      accessibilityRole="button"
      aria-disabled={!isUsable}
      disabled={!isUsable}
      onPress={() => RouteManager.route(RouteManager.productsFilters, { type: 'push', option })}
      style={[styles.touch, isLarge && styles.wide]}
    >
      <View style={[styles.button, { borderColor: main, backgroundColor: isActive ? main : Colors.white }]}>
        <VemoText color={color} fontWeight="600" numberOfLines={1} size="smaller">
          {strings(label)}
        </VemoText>
        <Glyph color={color} name="arrow-down" size={10} />
      </View>
    </Touchable>
  );
}

export const ClearFiltersButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.remove}>
    <VemoText color={Colors.primary} fontWeight="600" size="smaller">
      {strings('button.removeFilter')}
    </VemoText>
    <Glyph color={Colors.primary} name="close" size={14} />
  </Touchable>
);

/**
 * A minimum, not a fixed height: the buttons can grow beyond it when the text is large.
 */
export const FILTER_BAR_HEIGHT = TOUCH_SIZE + 4;

/**
 * `touch` gives the buttons equal widths, whatever their labels. `wide` must follow it in the
 * style array, because it replaces the zero basis with "auto", so that large text gets width
 * according to its length. The radius of 17 is half the minimum height of 34, which makes the ends
 * round.
 */
const styles = StyleSheet.create({
  touch: { flex: 1, minHeight: FILTER_BAR_HEIGHT, justifyContent: 'center' },
  wide: { flexBasis: 'auto', paddingVertical: 4 },
  button: {
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 17,
  },
  remove: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: TOUCH_SIZE, paddingHorizontal: 12 },
});
