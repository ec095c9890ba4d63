import { type Ref, useId, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, TextInputInstance, TextInputProps, TextStyle, ViewStyle } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { type FieldErrors, errorA11yProps } from './fieldErrors';
import { type Hints, hintsOf } from './fieldHints';
import { useFieldError } from './useFieldError';
import { useFieldText } from './useFieldText';
import { useScrollToError } from './useScrollToError';

type PlatformProps = Pick<
  TextInputProps,
  'autoFocus' | 'editable' | 'maxLength' | 'multiline' | 'selectTextOnFocus' | 'textContentType'
>;

/** What all text fields take. The field's name brings the keyboard and the autofill that suit it. */
export type TextFieldProps<Field extends string = string> = PlatformProps &
  Hints & {
    /** The name under which `error` holds this field's message; passed back with every change. */
    field: Field;
    value?: string | null;
    error?: FieldErrors;
    onValueChange?: (field: Field, text: string) => void;
    /** The field was tapped beside its text; it takes the focus by itself. */
    onPressCurrent?: () => void;
    /** The keyboard's return key: the place to move on to the next field. */
    onSubmitting?: () => void;
    reference?: Ref<TextInputInstance>;
    returnKey?: TextInputProps['returnKeyType'];
    /** Hides the characters, and shows the eye that reveals them. */
    secureTextEntry?: boolean;
    textColor?: string;
    borderColor?: string;
    containerStyle?: StyleProp<ViewStyle>;
    style?: StyleProp<TextStyle>;
    /** Keeps the content out of session recordings. What is typed into a secure field never gets there. */
    occludeInRecording?: boolean;
  };

const invalidProps = { 'aria-invalid': true };

/** How the session recorder finds what it must not see. */
export const occlusion = { occludeInRecording: true, dataSet: { occludeInRecording: 'true' } };

/** The state and the platform input's properties of a text field that is called `name`. */
export function useTextField<Field extends string>(props: TextFieldProps<Field>, name: string | undefined) {
  const { field, secureTextEntry = false, occludeInRecording = secureTextEntry, multiline } = props;
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(props.reference, () => input.current, []);
  const [text, setTyped] = useFieldText(props.value);
  const [isFocused, setIsFocused] = useState(false);
  const [isRevealed, setIsRevealed] = useState(false);
  const errorId = useId();
  const [message, correct] = useFieldError(field, props.error);
  const frame = useScrollToError(props.error, message !== undefined, input);
  const hints = hintsOf(field);

  const inputProps = {
    ref: input,
    value: text,
    onChangeText: (typed: string) => {
      setTyped(typed);
      correct();
      props.onValueChange?.(field, typed);
    },
    onFocus: () => setIsFocused(true),
    onBlur: () => setIsFocused(false),
    onSubmitEditing: props.onSubmitting,
    returnKeyType: props.returnKey,
    // In a text of several lines the return key starts a new one, unless it is labelled otherwise.
    blurOnSubmit: Boolean(multiline && props.returnKey),
    keyboardType: props.keyboardType ?? hints.keyboardType,
    autoCapitalize: props.autoCapitalize ?? hints.autoCapitalize,
    autoComplete: props.autoComplete ?? hints.autoComplete,
    autoCorrect: false,
    autoFocus: props.autoFocus,
    textContentType: props.textContentType,
    editable: props.editable,
    maxLength: props.maxLength,
    multiline,
    secureTextEntry: secureTextEntry && !isRevealed,
    // A browser selects a moment later. What was typed into an empty field by then would be typed over.
    selectTextOnFocus: props.selectTextOnFocus && text !== '',
    underlineColorAndroid: 'transparent',
    'aria-label': name,
    ...(message === undefined ? undefined : invalidProps),
    ...errorA11yProps(message, errorId),
    ...(occludeInRecording ? occlusion : undefined),
  } satisfies TextInputProps & { ref: unknown };

  return {
    frame,
    text,
    message,
    errorId,
    isFocused,
    inputProps,
    ring: isFocused ? { ...ring, outlineColor: message === undefined ? Colors.primary : Colors.redError } : noFocusRing,
    press: () => {
      input.current?.focus();
      props.onPressCurrent?.();
    },
    eye: secureTextEntry ? { isRevealed, onPress: () => setIsRevealed(!isRevealed) } : undefined,
  };
}

const ring = { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: -1 } as const;
const noFocusRing = { outlineStyle: 'solid', outlineWidth: 0 } as const;
