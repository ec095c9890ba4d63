import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type RadioTileGroupProps = {
  /** Name of the group, for screen readers. */
  title: string;
  children: ReactNode;
};

export const RadioTileGroup = ({ title, children }: RadioTileGroupProps) => (
  <View accessibilityRole="radiogroup" aria-label={title} style={styles.choices}>
    {children}
  </View>
);

type RadioTileProps = {
  text: string;
  isChosen: boolean;
  disabled?: boolean;
  tilesPerRow: number;
  onPress: () => void;
};

export const RadioTile = ({ text, isChosen, disabled = false, tilesPerRow, onPress }: RadioTileProps) => (
  <View style={[styles.place, { width: `${100 / tilesPerRow}%` }]}>
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      aria-label={text}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, isChosen && styles.chosen, disabled && styles.disabled]}
    >
      <VemoText center color={getTileTextColor(isChosen, disabled)} fontWeight="600">
        {text}
      </VemoText>
    </Touchable>
  </View>
);

function getTileTextColor(isChosen: boolean, isDisabled: boolean): string {
  if (isDisabled) return TextColors.text;
  return isChosen ? Colors.white : TextColors.accent;
}

const styles = StyleSheet.create({
  choices: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  place: { padding: 4 },
  button: {
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: Colors.primary,
    borderRadius: 5,
    paddingVertical: 6,
  },
  chosen: { backgroundColor: Colors.primary },
  disabled: { borderColor: Colors.lightGrey, backgroundColor: Colors.lightGrey },
});
