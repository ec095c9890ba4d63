import { StyleSheet, View } from 'react-native';
import { Link } from '@/ui/kit/Link';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type LinkUnderTextProps = { text: string; link: string; disabled?: boolean; onPress: () => void };

/** Text with a link on its own line, which is easier to tap. */
export const LinkUnderText = ({ text, link, disabled, onPress }: LinkUnderTextProps) => (
  <View style={styles.place}>
    <VemoText center color={Colors.primaryText}>
      {text.trim()}
    </VemoText>
    <Link disabled={disabled} onPress={onPress} textStyle={styles.link}>
      {link}
    </Link>
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', marginTop: Style.PADDING },
  link: { fontSize: Style.FONT_SIZE, fontWeight: '700', color: Colors.primary },
});
