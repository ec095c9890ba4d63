/*
 * Joins four strings into one paragraph, in which `InlineLink` renders the second and the fourth.
 * Because the links are nested in the same `Text`, the sentence wraps as a whole.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { InlineLink } from './InlineLink';

type LinkLegalProps = {
  text1: string;
  /** Link that calls `onPress1`. */
  text2: string;
  text3: string;
  /** Link that calls `onPress2`. */
  text4: string;
  onPress1: () => void;
  onPress2: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Sentence of four parts; the second and the fourth are links. Parts can be empty. */
export function LinkLegal({
  text1,
  text2,
  text3,
  text4,
  onPress1,
  onPress2,
  containerStyle,
  textStyle,
}: LinkLegalProps) {
  // An empty string gives no link at all, so no invisible link is left for screen readers or the
  // keyboard.
  const link = (text: string, onPress: () => void) =>
    text ? (
      <InlineLink onPress={onPress} style={[styles.link, textStyle]}>
        {text}
      </InlineLink>
    ) : null;
  // The spaces between the parts are added here, so the strings need none at their ends.
  return (
    <View style={[styles.container, containerStyle]}>
      <Text style={styles.text}>
        {text1} {link(text2, onPress1)} {text3} {link(text4, onPress2)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'flex-start' },
  text: { fontSize: Style.FONT_SIZE_SMALL, color: Colors.primaryText },
  link: { fontSize: Style.FONT_SIZE, fontWeight: '500', color: '#7c7c7c', textDecorationLine: 'underline' },
});
