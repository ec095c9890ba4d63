/*
 * Draws what pickers and date fields have in common: a label, an error badge, and a bordered box
 * around the control passed as `children`. The caller looks up the message and passes it along
 * with the form's errors. A defined message turns the border and the focus ring red, and marks the
 * field for `useScrollToError`.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { VemoText } from '@/ui/kit/VemoText';
import { Forms, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ErrorBadge } from './ErrorBadge';
import { useScrollToError } from './useScrollToError';

type FieldBoxProps = {
  label?: string;
  /**
   * Errors of the form, or the error of this field. Pass a new object after each submit: this makes the page scroll to
   * the first field with an error.
   */
  error: unknown;
  message: string | undefined;
  /**
   * Goes to the message's text. The caller gives the same id to its control, which links the two.
   */
  errorId: string;
  borderColor?: string;
  isLocked?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Label, error message and border of pickers and date fields. */
export function FieldBox({ label, error, message, errorId, borderColor, isLocked, style, children }: FieldBoxProps) {
  const frame = useScrollToError(error, message !== undefined);
  // Focus events bubble up from the control inside the box, so `children` needn't report them.
  const [isFocused, setIsFocused] = useState(false);
  // An error wins over `borderColor`. The color is also applied after `style`, so a caller's style
  // can't hide it.
  const color = message === undefined ? (borderColor ?? TextColors.quiet) : Colors.redError;
  return (
    <>
      {label === undefined ? null : (
        <VemoText aria-hidden color={Colors.black} styles={styles.label}>
          {label}
        </VemoText>
      )}
      <ErrorBadge id={errorId} message={message} style={label === undefined ? undefined : styles.underLabel} />
      <View
        onBlur={() => setIsFocused(false)}
        onFocus={() => setIsFocused(true)}
        ref={frame}
        style={[
          Forms.pickerContainer,
          { backgroundColor: isLocked ? Colors.graySoft : Colors.white },
          style,
          { borderColor: color, borderBottomColor: color },
          isFocused && [styles.ring, { outlineColor: message === undefined ? Colors.primary : Colors.redError }],
        ]}
      >
        {children}
      </View>
    </>
  );
}

/**
 * `underLabel` moves the badge 4 points down without moving the field: a one-line badge takes 8 +
 * 16 - 24 = 0 points, the same as 4 + 16 - 20 without a label.
 */
const styles = StyleSheet.create({
  label: { marginBottom: Style.PADDING_LESS5 - Forms.pickerContainer.marginTop },
  underLabel: { marginTop: 8, marginBottom: -24 },
  ring: { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: -1 },
});
