import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { useLargeText } from './useLargeText';
import { VemoText } from './VemoText';

type AmountRowProps = {
  label: string;
  amount: string;
  /** Of both. */
  color?: string;
  /** It only says more about the line above. */
  isDetail?: boolean;
  /** It is what all the others come to. */
  isTotal?: boolean;
};

/** What something is called, and at the right what it costs. */
export function AmountRow({
  label,
  amount,
  isDetail = false,
  isTotal = false,
  color = isTotal ? Colors.neutralBlack : TextColors.text,
}: AmountRowProps) {
  const isLarge = useLargeText();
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
  // An amount that has no room beside its label stands below.
  wrapped: { flexWrap: 'wrap', justifyContent: 'flex-end', rowGap: 0 },
  whole: { flexGrow: 1, maxWidth: '100%' },
});
