/*
 * Lays out one label with its amount, side by side or, with large text, one below the other. The
 * weight applies to both, and so does the color unless the amount gets its own.
 */
import { StyleSheet, View } from 'react-native';
import { useLargeText } from '@/ui/kit/useLargeText';
import { type TextSize, VemoText } from '@/ui/kit/VemoText';
import { Ink } from '@/ui/theme/ink';

type SummaryRowProps = {
  label: string;
  amount: string;
  /** Of both. */
  color?: string;
  /**
   * Defaults to `color`, so setting `color` alone recolors the whole row.
   */
  amountColor?: string;
  amountSize?: TextSize;
  isBold?: boolean;
};

/** What something is called, and at the right what it costs. */
export function SummaryRow({
  label,
  amount,
  color = Ink.text,
  amountColor = color,
  amountSize = 'p',
  isBold = true,
}: SummaryRowProps) {
  // When stacked, the label gives up `flex: 1`, which in a column would act on its height instead
  // of its width.
  const isLarge = useLargeText();
  const fontWeight = isBold ? '600' : '400';
  return (
    <View style={[styles.row, isLarge && styles.stacked]}>
      <VemoText color={color} fontWeight={fontWeight} styles={!isLarge && styles.label}>
        {label}
      </VemoText>
      <VemoText alignRight color={amountColor} fontWeight={fontWeight} size={amountSize}>
        {amount}
      </VemoText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', gap: 16 },
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: 0 },
  label: { flex: 1 },
});
