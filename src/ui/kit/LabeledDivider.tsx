import { StyleSheet, View } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { VemoText } from './VemoText';

/** Text in the middle of a horizontal line, such as "or" between two options. */
export const LabeledDivider = ({ children }: { children: string }) => (
  <View style={styles.row}>
    <View style={styles.line} />
    <VemoText color={TextColors.quiet} size="small">
      {children}
    </VemoText>
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS5 },
  line: { flex: 1, height: 1, backgroundColor: Colors.grayLineSoft },
});
