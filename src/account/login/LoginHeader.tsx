/*
 * Sets the mascot beside a column with a heading and an explanatory text, both supplied by the
 * caller. It holds no state and reads nothing from the store, which lets both steps of the login
 * use it.
 */
import { Image, StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Title and instructions, next to the chain's mascot. */
export const LoginHeader = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.header}>
    <Image aria-hidden source={localAssets.imgVemoHead} style={styles.mascot} />
    <View style={styles.texts}>
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h4">
        {title}
      </VemoText>
      <VemoText color={Colors.primaryText} styles={styles.text}>
        {text}
      </VemoText>
    </View>
  </View>
);

/**
 * The texts take the width that the 72-point mascot and the gap leave, so a long title wraps
 * instead of widening the row.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS8, marginBottom: Style.PADDING },
  mascot: { width: 72, height: 72 },
  texts: { flex: 1 },
  text: { marginTop: Style.PADDING_LESS2 },
});
