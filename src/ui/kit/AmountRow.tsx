import { StyleSheet, View } from 'react-native';
import { useLargeText } from './useLargeText';
import { type TextSize, VemoText } from './VemoText';
import { Ink } from '@/ui/theme/ink';

type AmountRowProps = {
  label: string;
  amount: string;
  /** Of both. */
  color?: string;
  amountColor?: string;
  amountSize?: TextSize;
  /** It only says more about the line above. */
  isDetail?: boolean;
};

/** What something is called, and at the right what it costs. */
export function AmountRow({
  label,
  amount,
  color = Ink.text,
  amountColor = color,
  isDetail = false,
  amountSize = isDetail ? 'small' : 'p',
}: AmountRowProps) {
  const isLarge = useLargeText();
  const fontWeight = isDetail ? '400' : '600';
  return (
    <View style={[styles.row, isLarge && styles.wrapped]}>
      <VemoText
        color={color}
        fontWeight={fontWeight}
        size={isDetail ? 'small' : 'p'}
        styles={isLarge ? styles.whole : styles.label}
      >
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
  label: { flex: 1 },
  // An amount that has no room beside its label stands below.
  wrapped: { flexWrap: 'wrap', justifyContent: 'flex-end', rowGap: 0 },
  whole: { flexGrow: 1, maxWidth: '100%' },
});
