import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { TOUCH_SIZE, Touchable } from './Touchable';

type LinkProps = {
  children: ReactNode;
  onPress: () => void;
  /** True during a request. The link then ignores taps, but keeps the focus. Default: false. */
  disabled?: boolean;
  /** Name for screen readers, if the text alone is ambiguous. */
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Underlined link in a small font. */
export const Link = ({ children, onPress, disabled, accessibilityLabel, containerStyle, textStyle }: LinkProps) => (
  <Touchable
    accessibilityRole="link"
    aria-busy={disabled}
    aria-label={accessibilityLabel}
    disabled={disabled}
    onPress={onPress}
    style={[styles.link, disabled && styles.disabled, containerStyle]}
  >
    <Text style={[styles.text, textStyle]}>{children}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  link: { minHeight: TOUCH_SIZE, paddingVertical: 6, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  text: {
    textAlign: 'center',
    fontSize: Style.FONT_SIZE_SMALL,
    fontWeight: '500',
    color: TextColors.quiet,
    textDecorationLine: 'underline',
  },
});
