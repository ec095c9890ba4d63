import { StyleSheet, View } from 'react-native';
import { Link } from '@/ui/kit/Link';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type LinkUnderTextProps = {
  text: string;
  link: string;
  disabled?: boolean;
  /** Without it, `link` is only a text. */
  onPress?: () => void;
};

/** Text with a link on its own line, which is easier to tap. */
export const LinkUnderText = ({ text, link, disabled, onPress }: LinkUnderTextProps) => (
  <View style={styles.place}>
    <VemoText center color={Colors.primaryText}>
      {text.trim()}
    </VemoText>
    {onPress ? (
      <Link disabled={disabled} onPress={onPress} textStyle={styles.link}>
        {link}
      </Link>
    ) : (
      <View style={styles.text}>
        <VemoText color={TextColors.quiet} fontWeight="700">
          {link}
        </VemoText>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', marginTop: Style.PADDING },
  link: { fontSize: Style.FONT_SIZE, fontWeight: '700', color: Colors.primary },
  // The height of a link: the line must not move when it becomes one.
  text: { minHeight: TOUCH_SIZE, justifyContent: 'center' },
});
