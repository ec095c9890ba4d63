import type { ReactNode } from 'react';
import { Platform, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { buttonHeight } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors, textColorOn } from '@/ui/theme/textColors';
import { Loading } from './Loading';
import { TOUCH_SIZE, Touchable } from './Touchable';
import { VemoSpacer } from './VemoSpacer';
import { type TextSize, VemoText } from './VemoText';

export const ButtonType = Object.freeze({ FULFILLED: 'fulfilled', OUTLINED: 'outlined', TEXT: 'text' });
export type ButtonType = (typeof ButtonType)[keyof typeof ButtonType];

/** A button without text needs a name for screen readers. */
type TextOrAccessibilityLabel =
  | { buttonText: string; accessibilityLabel?: string }
  | { buttonText?: undefined; accessibilityLabel: string };

type VemoButtonProps = TextOrAccessibilityLabel & {
  /** Default: `fulfilled`. */
  type?: ButtonType;
  onPress?: () => void;
  iconLeft?: ReactNode;
  iconRight?: ReactNode;
  /** Space between the left icon and the text, in units of `Style.UNIT`. Default: 2. */
  iconLeftMargin?: number;
  /** Space between the text and the right icon, in units of `Style.UNIT`. Default: 2. */
  iconRightMargin?: number;
  /** Background color of a `fulfilled` button, border color of an `outlined` one. */
  buttonColor?: string;
  /** Color of text and spinner. */
  buttonTextColor?: string;
  /** Default: `p`. */
  textSize?: TextSize;
  fontWeight?: TextStyle['fontWeight'];
  underlineText?: boolean;
  /** Centers the text of a `text` button. Buttons of the other types always center it. */
  centerText?: boolean;
  numberOfLines?: number;
  disabled?: boolean;
  /** Shows a spinner instead of the content, and ignores taps. Default: false. */
  loading?: boolean;
  /** Fills the width of the parent. Default: true. */
  fullWidth?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Returns the color of text and spinner. */
function getContentColor({ type, buttonColor = Colors.primary, buttonTextColor, disabled }: VemoButtonProps): string {
  if (disabled) return TextColors.text;
  if (buttonTextColor) return buttonTextColor;
  return type === 'outlined' || type === 'text' ? TextColors.accent : textColorOn(buttonColor);
}

const SPINNER_SIZE = Platform.OS === 'ios' ? 'small' : 14;

const getColorStyle = (type: ButtonType, color?: string): ViewStyle =>
  type === 'fulfilled' ? { backgroundColor: color } : { borderColor: color };

const Label = (button: VemoButtonProps) => (
  <VemoText
    center={button.centerText || button.type !== 'text'}
    color={getContentColor(button)}
    fontWeight={button.fontWeight ?? '600'}
    numberOfLines={button.numberOfLines}
    size={button.textSize}
    styles={[styles.shrinking, button.type === 'text' && button.centerText && styles.wide, button.textStyle]}
    underline={button.underlineText}
  >
    {button.buttonText}
  </VemoText>
);

const Content = ({ iconLeftMargin = 2, iconRightMargin = 2, ...button }: VemoButtonProps) => (
  <>
    {button.iconLeft}
    {button.iconLeft ? <VemoSpacer horizontal size={iconLeftMargin} /> : null}
    {button.buttonText ? <Label {...button} /> : null}
    {button.iconRight ? <VemoSpacer horizontal size={iconRightMargin} /> : null}
    {button.iconRight}
  </>
);

const hasIcon = ({ iconLeft, iconRight }: VemoButtonProps) => Boolean(iconLeft || iconRight);

/** Later styles win: the caller's override those of the type, and the disabled style overrides both. */
const buttonStyle = (button: VemoButtonProps, type: ButtonType): StyleProp<ViewStyle> => [
  type === 'text' ? styles.bare : styles.framed,
  !button.disabled && typeStyles[type],
  hasIcon(button) && styles.row,
  Boolean(button.buttonColor) && getColorStyle(type, button.buttonColor),
  button.fullWidth !== false && styles.fullWidth,
  button.buttonStyle,
  button.disabled && disabledTypeStyles[type],
];

/** Spinner over the invisible content, which keeps the button's size. */
const BusyContent = (button: VemoButtonProps) => (
  <View style={styles.shrinking}>
    <View aria-hidden style={[styles.hidden, hasIcon(button) && styles.row]}>
      <Content {...button} />
    </View>
    <Loading color={getContentColor(button)} isDecoration size={SPINNER_SIZE} />
  </View>
);

/** Button with text, icons or both. It can be disabled or busy. */
export function VemoButton(button: VemoButtonProps) {
  const { type = 'fulfilled', disabled = false, loading = false } = button;
  const isInactive = disabled || loading;
  return (
    <Touchable
      accessibilityRole="button"
      aria-busy={loading}
      aria-label={button.accessibilityLabel ?? button.buttonText}
      disabled={isInactive}
      onPress={button.onPress}
      style={buttonStyle(button, type)}
    >
      {loading ? <BusyContent {...button} /> : <Content {...button} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  framed: {
    minHeight: Math.max(buttonHeight, TOUCH_SIZE),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  bare: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  fullWidth: { width: '100%' },
  shrinking: { flexShrink: 1 },
  wide: { flexGrow: 1 },
  hidden: { opacity: 0 },
});

const typeStyles = StyleSheet.create({
  fulfilled: { backgroundColor: Colors.primary },
  outlined: { borderWidth: 3, borderColor: Colors.primary },
  text: {},
});

const disabledTypeStyles = StyleSheet.create({
  fulfilled: { backgroundColor: Colors.lightGrey },
  // Becomes half transparent, because it has no background that could turn grey.
  outlined: { borderWidth: 3, borderColor: TextColors.quiet, opacity: 0.5 },
  text: { opacity: 0.5 },
});
