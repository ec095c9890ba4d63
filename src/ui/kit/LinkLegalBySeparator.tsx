/*
 * Turns a text with marked passages into a paragraph with up to two links. `splitAtLinks` cuts the
 * text into five pieces, which are rendered in their order; an empty or missing link piece is
 * skipped. Without a text, nothing is rendered.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Texts } from '@/ui/theme';
import { InlineLink } from './InlineLink';
import { splitAtLinks } from './markedText';
import { useParagraphAlignment } from './useParagraphAlignment';

type LinkLegalBySeparatorProps = {
  legalText: string | null | undefined;
  /** Marks the start of a link, such as "#@". */
  separatorStart: string;
  /** Marks the end of a link, such as "@#". */
  separatorEnd: string;
  onPressLink: () => void;
  /**
   * Optional, but a second marked passage is rendered as a link even without it.
   */
  onPressSecondLink?: () => void;
  textStyle?: StyleProp<TextStyle>;
  textLinkStyle?: StyleProp<TextStyle>;
};

/** Text whose first two marked passages are links. */
export function LinkLegalBySeparator({
  legalText,
  separatorStart,
  separatorEnd,
  onPressLink,
  onPressSecondLink,
  textStyle,
  textLinkStyle,
}: LinkLegalBySeparatorProps) {
  // Hooks must run in the same order on every render, so this call stays above the early return.
  const justified = useParagraphAlignment();
  if (!legalText) return null;
  const [before, first, between, second, after] = splitAtLinks(legalText, separatorStart, separatorEnd);
  // The caller's style comes last and can override the color and the underline.
  const linkStyle = [Texts.textColorPrimary, Texts.textDecorationUnderline, textLinkStyle];
  return (
    <Text style={[Texts.instructions, justified, styles.paragraph, textStyle]}>
      {before}
      {first ? (
        <InlineLink onPress={onPressLink} style={linkStyle}>
          {first}
        </InlineLink>
      ) : null}
      {between}
      {second ? (
        <InlineLink onPress={onPressSecondLink} style={linkStyle}>
          {second}
        </InlineLink>
      ) : null}
      {after}
    </Text>
  );
}

const styles = StyleSheet.create({ paragraph: { marginTop: 10 } });
