/*
 * Draws one entry of a filter group, either with a check box or with a mark that appears only when
 * chosen. Both rows share their label and layout, and keep no state: `isChosen` comes from the
 * parent, and a tap only calls `onPress`. The look changes once the parent passes a new value.
 */
import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { CheckBoxIcon } from '@/ui/forms/CheckBoxIcon';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type FilterRowProps = { label: string; isChosen: boolean; onPress: () => void };

/** Row of a group in which the customer can select several entries. */
export const FilterCheckRow = ({ label, isChosen, onPress }: FilterRowProps) => (
  <Touchable
    accessibilityRole="checkbox"
    aria-checked={isChosen}
    aria-label={label}
    onPress={onPress}
    style={styles.row}
  >
    <CheckBoxIcon isChecked={isChosen} isDisabled={false} size={MARK_SIZE} />
    <Label isChosen={isChosen} label={label} />
  </Touchable>
);

/** Row of a group in which the customer can select only one entry. */
export const FilterTickRow = ({ label, isChosen, onPress }: FilterRowProps) => (
  <Touchable accessibilityRole="radio" aria-checked={isChosen} aria-label={label} onPress={onPress} style={styles.row}>
    <View style={styles.tick}>{isChosen && <Glyph color={Colors.primary} name="arrow-right" size={16} />}</View>
    <Label isChosen={isChosen} label={label} />
  </Touchable>
);

/**
 * For an entry that is not chosen, the color stays undefined, which leaves it to `VemoText`.
 */
const Label = ({ label, isChosen }: Omit<FilterRowProps, 'onPress'>) => (
  <VemoText color={isChosen ? Colors.primary : undefined} fontWeight={isChosen ? '700' : '400'} styles={styles.label}>
    {label}
  </VemoText>
);

/**
 * Width of the mark in both kinds of row, so that their labels line up when a screen shows both.
 * The tick's container keeps this width while empty; otherwise the label would shift when the
 * entry is chosen.
 */
const MARK_SIZE = 20;

const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 50,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: Style.PADDING,
  },
  tick: { width: MARK_SIZE, alignItems: 'center' },
  label: { flex: 1 },
});
