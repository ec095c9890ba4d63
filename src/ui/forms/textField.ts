import { type Ref, useId, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, TextInputInstance, TextInputProps, TextStyle, ViewStyle } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { type FieldErrors, errorA11yProps } from './fieldErrors';
import { type KeyboardSettings, keyboardSettingsOf } from './keyboardSettings';
import { useFieldError } from './useFieldError';
import { useFieldText } from './useFieldText';
import { useScrollToError } from './useScrollToError';

type ForwardedInputProps = Pick<
  TextInputProps,
  'autoFocus' | 'editable' | 'maxLength' | 'multiline' | 'selectTextOnFocus' | 'textContentType'
>;

/**
 * Props that `TextInputLayoutItem` and `TextInputSimple` have in common. `field` selects the default settings of
 * keyboard and autofill: see `keyboardSettings.ts`.
 */
export type TextFieldProps<Field extends string = string> = ForwardedInputProps &
  KeyboardSettings & {
    /** Name of the field in the form. It selects the message in `error`, and is passed to `onValueChange`. */
    field: Field;
    value?: string | null;
    /** Errors of the whole form. The field shows the last one with its name. */
    error?: FieldErrors;
    onValueChange?: (field: Field, text: string) => void;
    /**
     * Called after a tap on the field. On phones, taps on the text input itself don't count. The field gets the focus
     * automatically.
     */
    onPressCurrent?: () => void;
    /** Called by the keyboard's return key, for example to focus the next field. */
    onSubmitting?: () => void;
    /** Ref of the text input. */
    reference?: Ref<TextInputInstance>;
    returnKey?: TextInputProps['returnKeyType'];
    /** Hides the characters, and adds a button that shows them. Default: false. */
    secureTextEntry?: boolean;
    textColor?: string;
    borderColor?: string;
    containerStyle?: StyleProp<ViewStyle>;
    style?: StyleProp<TextStyle>;
    /** Hides the content from session recordings. Default: true for `secureTextEntry`. */
    occludeInRecording?: boolean;
  };

const invalidProps = { 'aria-invalid': true };

/**
 * Props that hide an element from session recordings. Without an additional native plugin, the app records no sessions.
 */
export const hiddenFromRecorderProps = { occludeInRecording: true, dataSet: { occludeInRecording: 'true' } };

/** State and input props of a text field. `name` is its name for screen readers. */
export function useTextField<Field extends string>(props: TextFieldProps<Field>, name: string | undefined) {
  const { field, secureTextEntry = false, occludeInRecording = secureTextEntry, multiline } = props;
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(props.reference, () => input.current, []);
  const [text, setTyped] = useFieldText(props.value);
  const [isFocused, setIsFocused] = useState(false);
  const [isRevealed, setIsRevealed] = useState(false);
  const errorId = useId();
  const [message, clearError] = useFieldError(field, props.error);
  const frame = useScrollToError(props.error, message !== undefined, input);
  const keyboard = keyboardSettingsOf(field);

  const inputProps = {
    ref: input,
    value: text,
    onChangeText: (typed: string) => {
      setTyped(typed);
      clearError();
      props.onValueChange?.(field, typed);
    },
    onFocus: () => setIsFocused(true),
    onBlur: () => setIsFocused(false),
    onSubmitEditing: props.onSubmitting,
    returnKeyType: props.returnKey,
    // The return key of a text area adds a line, unless `returnKey` gives it another function.
    blurOnSubmit: Boolean(multiline && props.returnKey),
    keyboardType: props.keyboardType ?? keyboard.keyboardType,
    autoCapitalize: props.autoCapitalize ?? keyboard.autoCapitalize,
    autoComplete: props.autoComplete ?? keyboard.autoComplete,
    autoCorrect: false,
    autoFocus: props.autoFocus,
    textContentType: props.textContentType,
    editable: props.editable,
    maxLength: props.maxLength,
    multiline,
    secureTextEntry: secureTextEntry && !isRevealed,
    // Browsers select the text with a delay. In an empty field, that would overwrite the first typed characters.
    selectTextOnFocus: props.selectTextOnFocus && text !== '',
    underlineColorAndroid: 'transparent',
    'aria-label': name,
    ...(message === undefined ? undefined : invalidProps),
    ...errorA11yProps(message, errorId),
    ...(occludeInRecording ? hiddenFromRecorderProps : undefined),
  } satisfies TextInputProps & { ref: unknown };

  return {
    frame,
    text,
    message,
    errorId,
    isFocused,
    inputProps,
    ring: isFocused
      ? { ...focusRing, outlineColor: message === undefined ? Colors.primary : Colors.redError }
      : noFocusRing,
    press: () => {
      input.current?.focus();
      props.onPressCurrent?.();
    },
    eye: secureTextEntry ? { isRevealed, onPress: () => setIsRevealed(!isRevealed) } : undefined,
  };
}

const focusRing = { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: -1 } as const;
const noFocusRing = { outlineStyle: 'solid', outlineWidth: 0 } as const;
