/*
 * Renders up to two lines of heading text, each of which is left out if its string is missing or
 * empty. The title's bottom margin separates the two, so the subtitle has a top margin only when
 * it stands alone.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Style, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type SectionTitleProps = {
  title?: string;
  subtitle?: string;
  textTitleStyle?: StyleProp<TextStyle>;
  /**
   * A `marginTop` in here has no effect, since the computed one comes later in the style list.
   */
  textSubtitleStyle?: StyleProp<TextStyle>;
};

/** Title and subtitle of a section; both are optional. */
export const SectionTitle = ({ title, subtitle, textTitleStyle, textSubtitleStyle }: SectionTitleProps) => (
  <View>
    {title ? (
      <Text accessibilityRole="header" style={[Texts.title, styles.title, textTitleStyle]}>
        {title}
      </Text>
    ) : null}
    {subtitle ? (
      <Text
        accessibilityRole="header"
        style={[Texts.subTitle, styles.subtitle, textSubtitleStyle, { marginTop: title ? 0 : Style.PADDING }]}
      >
        {subtitle}
      </Text>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  title: { marginTop: Style.PADDING, marginBottom: Style.PADDING, color: Colors.primary },
  subtitle: { marginBottom: Style.PADDING, color: Colors.primary },
});
