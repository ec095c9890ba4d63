import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { Forms, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { ErrorBadge } from './ErrorBadge';
import { EYE_WIDTH, PasswordEye } from './PasswordEye';
import { moveTo } from '@/ui/kit/moveTo';
import { type TextFieldProps, useTextField } from './textField';

type TextInputLayoutItemProps<Field extends string> = TextFieldProps<Field> & {
  /** The label: it lies in the empty field and floats above the text. */
  placeholder?: string;
};

const LINE = Style.FONT_SIZE * 1.3;
const FLOATING = 8;
const RESTING = (Forms.input.height - LINE) / 2 - 1;
const SMALLER = Style.FONT_SIZE_SMALLER / Style.FONT_SIZE;

function FloatingLabel({ text, isUp }: { text: string | undefined; isUp: boolean }) {
  const [height] = useState(() => new Animated.Value(isUp ? 1 : 0));
  useEffect(() => {
    moveTo(height, isUp ? 1 : 0, 150).start();
  }, [height, isUp]);

  const between = (low: number, high: number) => height.interpolate({ inputRange: [0, 1], outputRange: [low, high] });
  const transform = [{ translateY: between(RESTING, FLOATING) }, { scale: between(1, SMALLER) }];
  return (
    <Animated.Text aria-hidden numberOfLines={1} style={[styles.label, { transform }]}>
      {text}
    </Animated.Text>
  );
}

/** A text field with a floating label. */
export function TextInputLayoutItem<Field extends string>({ placeholder, ...props }: TextInputLayoutItemProps<Field>) {
  const { text, message, errorId, isFocused, ring, inputProps, press, eye } = useTextField(props, placeholder);
  const { borderColor = Colors.grayInputBorder, textColor = Colors.primary, editable = true } = props;
  const border = message === undefined ? borderColor : Colors.redError;

  return (
    <Pressable accessible={false} onPress={press} style={[Forms.widthFull, props.containerStyle]} tabIndex={-1}>
      <ErrorBadge id={errorId} message={message} />
      <View
        style={[
          Forms.input,
          !editable && styles.locked,
          props.style,
          { borderColor: border, borderBottomColor: border },
          ring,
        ]}
      >
        <FloatingLabel isUp={isFocused || text !== ''} text={placeholder} />
        <TextInput
          {...inputProps}
          style={[Forms.inputLayoutText, styles.text, eye && styles.besideEye, { color: textColor }]}
        />
        {eye && <PasswordEye {...eye} name={placeholder} />}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  locked: { backgroundColor: Colors.graySoft },
  label: {
    position: 'absolute',
    top: 0,
    left: 10,
    right: 10,
    transformOrigin: 'top left',
    fontSize: Style.FONT_SIZE,
    lineHeight: LINE,
    color: Ink.quiet,
    pointerEvents: 'none',
  },
  // It fills the box, so that a tap anywhere in it meets the input.
  text: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    height: '100%',
    marginVertical: 0,
    paddingTop: 20,
    paddingBottom: 2,
    paddingHorizontal: 10,
    // The frame shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideEye: { paddingRight: EYE_WIDTH },
});
