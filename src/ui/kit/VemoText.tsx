import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const fontSizes = {
  h1: Style.FONT_SIZE_TITLE_MEGA_BIGGEST,
  h2: Style.FONT_SIZE_TITLE_BIGGEST,
  h3: Style.FONT_SIZE_TITLE_BIGGER2,
  h4: Style.FONT_SIZE_TITLE_BIG,
  h5: Style.FONT_SIZE_TITLE,
  p: Style.FONT_SIZE,
  small: Style.FONT_SIZE_SMALL,
  smaller: Style.FONT_SIZE_SMALLER,
  smallest: Style.FONT_SIZE_SMALLER_1,
  tiny: Style.FONT_SIZE_SMALLER_2,
};

export type TextSize = keyof typeof fontSizes;

type VemoTextProps = Omit<TextProps, 'style' | 'selectable'> & {
  /** From `h1` (largest) to `tiny`. Default: `p`. */
  size?: TextSize;
  fontWeight?: TextStyle['fontWeight'];
  color?: string;
  /**
   * Centers the text. If several of `center`, `alignLeft`, `alignRight` and `justifyText` are set, the last one in this
   * order wins.
   */
  center?: boolean;
  alignLeft?: boolean;
  alignRight?: boolean;
  justifyText?: boolean;
  underline?: boolean;
  /** Overrides all other styles. */
  styles?: StyleProp<TextStyle>;
  isSelectable?: boolean;
};

/** Text in one of the app's font sizes. */
export const VemoText = ({
  size = 'p',
  fontWeight = '400',
  color = Colors.neutralBlack,
  center,
  alignLeft,
  alignRight,
  justifyText,
  underline,
  styles,
  isSelectable = false,
  ...textProps
}: VemoTextProps) => (
  <Text
    {...textProps}
    selectable={isSelectable}
    style={[
      { fontSize: fontSizes[size], fontWeight, color },
      center && textStyles.center,
      alignLeft && textStyles.left,
      alignRight && textStyles.right,
      justifyText && textStyles.justified,
      underline && textStyles.underlined,
      styles,
    ]}
  />
);

const textStyles = StyleSheet.create({
  center: { textAlign: 'center' },
  left: { textAlign: 'left' },
  right: { textAlign: 'right' },
  justified: { textAlign: 'justify' },
  underlined: { textDecorationLine: 'underline' },
});
