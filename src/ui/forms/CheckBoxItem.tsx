import { type ReactNode, useId } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useTextScale } from '@/platform/textScale';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { usePress } from '@/ui/kit/usePress';
import { Forms, SizeType, Texts } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CheckBoxIcon, type CheckBoxIconProps, CHECK_BOX_ICON_SIZE } from './CheckBoxIcon';
import { ErrorBadge } from './ErrorBadge';
import { type FieldErrors, errorA11yProps } from './fieldErrors';
import { useFieldError } from './useFieldError';
import { useScrollToError } from './useScrollToError';

type CheckBoxItemProps = Omit<CheckBoxIconProps, 'isChecked' | 'isDisabled'> & {
  value: boolean | null | undefined;
  /** Also called when a disabled box is tapped: the caller decides whether to ignore the tap. */
  onPress: () => void;
  text: string;
  /** Replaces `text` on the screen. `text` is then the name for screen readers. */
  textComponent?: ReactNode;
  /** Name of the field. It selects the message in `error`. */
  field?: string;
  /** Errors of the whole form. */
  error?: FieldErrors;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Style of the box alone; `containerStyle` is for the row with box and text. */
  containerStyleCheckBox?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Check box with a text. With `checkedIcon="circle"` and `uncheckedIcon="circle-o"` it is a radio button. */
export function CheckBoxItem({ value, onPress, text, textComponent, disabled = false, ...props }: CheckBoxItemProps) {
  const errorId = useId();
  const isChecked = Boolean(value);
  const [message, clearError] = useFieldError(props.field, props.error);
  const frame = useScrollToError(props.error, message !== undefined);
  const press = () => {
    clearError();
    onPress();
  };
  const pressRow = usePress(press);
  // Centers the box on the first line of text, whose height depends on the phone's text size.
  const scale = useTextScale();
  const marginTop = Math.max(0, (LINE_HEIGHT * scale - CHECK_BOX_ICON_SIZE) / 2);
  const control = {
    accessibilityRole: props.checkedIcon === 'circle' ? 'radio' : 'checkbox',
    'aria-checked': isChecked,
    'aria-disabled': disabled,
    // Browsers announce the box as disabled, but `onPress` is still called.
    accessibilityDisabled: disabled,
    'aria-label': text,
    onPress: press,
    ...errorA11yProps(message, errorId),
  } as const;
  const mark = <CheckBoxIcon {...props} isChecked={isChecked} isDisabled={disabled} />;
  const content = (
    <>
      <ErrorBadge id={errorId} message={message} numberOfLines={Math.ceil(2 * scale)} style={styles.badge} />
      <View style={[Forms.checkBoxContainer, props.containerStyle]}>
        <View
          style={[
            Forms.checkBox,
            { marginTop: marginTop + (message === undefined ? 0 : ERROR_PADDING) },
            props.containerStyleCheckBox,
          ]}
        >
          {textComponent ? (
            <Touchable
              {...control}
              style={[styles.target, { margin: ((props.size ?? CHECK_BOX_ICON_SIZE) - TOUCH_SIZE) / 2 }]}
            >
              {mark}
            </Touchable>
          ) : (
            mark
          )}
        </View>
        <View style={[styles.text, message === undefined ? undefined : styles.wrong]}>
          {textComponent ?? (
            <Text style={[Forms.checkBoxText, Texts.textSmall, styles.line, props.textStyle]}>{text}</Text>
          )}
        </View>
      </View>
    </>
  );

  // Screen readers must be able to reach links in `textComponent`, so the row isn't a single control.
  return textComponent ? (
    <Pressable accessible={false} onPress={pressRow} ref={frame} style={styles.row} tabIndex={-1}>
      {content}
    </Pressable>
  ) : (
    <Touchable {...control} ref={frame} style={styles.row}>
      {content}
    </Touchable>
  );
}

const LINE_HEIGHT = 20;
/** Space around the text of a check box with an error: padding and border. */
const ERROR_PADDING = 6;

const styles = StyleSheet.create({
  row: { width: '100%', minHeight: TOUCH_SIZE },
  // The error message overlaps a check box less than a text field, because the text of a check box is closer to the
  // top.
  badge: { marginBottom: -10 },
  // Enlarges the touch target beyond the box, without changing the layout.
  target: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
  line: { lineHeight: LINE_HEIGHT },
  wrong: {
    padding: ERROR_PADDING - 1,
    borderWidth: 1,
    borderColor: Colors.redError,
    borderRadius: SizeType.BORDER_RADIUS,
  },
});
