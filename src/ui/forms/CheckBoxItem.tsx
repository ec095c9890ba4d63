import { type ReactNode, useId } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { Forms, SizeType, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CheckMark, type CheckMarkProps } from './CheckMark';
import { ErrorBadge } from './ErrorBadge';
import { type FieldErrors, errorOf } from './fieldErrors';

type CheckBoxItemProps = Omit<CheckMarkProps, 'isChecked' | 'isDisabled'> & {
  value: boolean | null | undefined;
  /** Also called for a disabled box: a row that must not change ignores it. */
  onPress: () => void;
  text?: string;
  /** Shown in place of `text`, which still names the box for screen readers. */
  textComponent?: ReactNode;
  field?: string;
  error?: FieldErrors;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  containerStyleCheckBox?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A check box with its text. A round one counts as one of several, of which one is chosen. */
export function CheckBoxItem({ value, onPress, text, textComponent, disabled = false, ...props }: CheckBoxItemProps) {
  const textId = useId();
  const errorId = useId();
  const isChecked = Boolean(value);
  const message = props.field === undefined ? undefined : errorOf(props.field, props.error);
  const control = {
    accessibilityRole: props.checkedIcon === 'circle' ? 'radio' : 'checkbox',
    accessibilityHint: message,
    'aria-checked': isChecked,
    'aria-disabled': disabled,
    'aria-label': text,
    'aria-labelledby': text === undefined ? textId : undefined,
    onPress,
  } as const;
  const mark = <CheckMark {...props} isChecked={isChecked} isDisabled={disabled} />;
  const markStyle = [Forms.checkBox, message !== undefined && styles.besideFrame, props.containerStyleCheckBox];
  const content = (
    <>
      <ErrorBadge id={errorId} message={message} numberOfLines={2} style={styles.badge} />
      <View style={[Forms.checkBoxContainer, props.containerStyle]}>
        {textComponent ? (
          <Touchable {...control} hitSlop={12} style={markStyle}>
            {mark}
          </Touchable>
        ) : (
          <View style={markStyle}>{mark}</View>
        )}
        <View id={textId} style={[styles.text, message === undefined ? undefined : styles.wrong]}>
          {textComponent ?? (
            <Text style={[Forms.checkBoxText, Texts.textSmall, styles.line, props.textStyle]}>{text}</Text>
          )}
        </View>
      </View>
    </>
  );

  // The links of a text component stay within reach of screen readers, so the row isn't one control there.
  return textComponent ? (
    <Pressable accessible={false} onPress={onPress} style={styles.row} tabIndex={-1}>
      {content}
    </Pressable>
  ) : (
    <Touchable {...control} style={styles.row}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', minHeight: TOUCH_SIZE },
  // Above the row: it has no edge to lie on.
  badge: { marginBottom: -10 },
  text: { flex: 1 },
  // As high as the box, so that the first line stands beside it.
  line: { lineHeight: 20 },
  besideFrame: { marginTop: 6 },
  wrong: { padding: 5, borderWidth: 1, borderColor: Colors.redError, borderRadius: SizeType.BORDER_RADIUS },
});
