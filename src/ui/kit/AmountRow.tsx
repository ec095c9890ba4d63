import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { useIsLargeText } from './useIsLargeText';
import { VemoText } from './VemoText';

type AmountRowProps = {
  label: string;
  amount: string;
  /** Color of label and amount. The amount of a total keeps its own color. */
  color?: string;
  /** Smaller and lighter, for details of the row above. */
  isDetail?: boolean;
  /** Larger amount in the accent color. */
  isTotal?: boolean;
};

/** Row with a label and an amount. */
export function AmountRow({
  label,
  amount,
  isDetail = false,
  isTotal = false,
  color = isTotal ? Colors.neutralBlack : TextColors.text,
}: AmountRowProps) {
  const isLarge = useIsLargeText();
  const fontWeight = isDetail ? '400' : '600';
  const size = isDetail ? 'small' : 'p';
  return (
    <View style={[styles.row, isLarge && styles.wrapped]}>
      <VemoText color={color} fontWeight={fontWeight} size={size} styles={isLarge ? styles.whole : styles.label}>
        {label}
      </VemoText>
      <VemoText
        alignRight
        color={isTotal ? TextColors.accent : color}
        fontWeight={fontWeight}
        size={isTotal ? 'h4' : size}
      >
        {amount}
      </VemoText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: 16 },
  label: { flex: 1 },
  // Moves the amount below its label if there is no room for both.
  wrapped: { flexWrap: 'wrap', justifyContent: 'flex-end', rowGap: 0 },
  whole: { flexGrow: 1, maxWidth: '100%' },
});
