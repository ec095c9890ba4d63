import { View } from 'react-native';
import { TextColors } from '@/ui/theme/textColors';
import { VemoText } from './VemoText';

/** Value with its label above it. */
export const LabelAndValue = ({ label, value }: { label: string; value?: string }) => (
  <View>
    <VemoText color={TextColors.quiet} size="small">
      {label}
    </VemoText>
    <VemoText fontWeight="600">{value}</VemoText>
  </View>
);
