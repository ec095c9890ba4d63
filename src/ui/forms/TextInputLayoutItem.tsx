import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useTextScale } from '@/platform/textScale';
import { animateTo } from '@/ui/kit/animateTo';
import { Forms, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ErrorBadge } from './ErrorBadge';
import { EYE_WIDTH, PasswordEye } from './PasswordEye';
import { type TextFieldProps, useTextField } from './textField';

type TextInputLayoutItemProps<Field extends string> = TextFieldProps<Field> & {
  /** Label inside the empty field. */
  placeholder?: string;
  /**
   * Label above the text, and name for screen readers. Set it if `placeholder` is an example. Default: `placeholder`.
   */
  name?: string;
};

const LINE_HEIGHT = Style.FONT_SIZE * 1.3;
const FLOATING_TOP = 8;
const FLOATING_SCALE = Style.FONT_SIZE_SMALLER / Style.FONT_SIZE;

/**
 * Returns the field's height, the label's position in an empty field, and the padding above the text. All three grow
 * with the phone's text size.
 */
function useFieldMetrics() {
  const scale = Math.max(1, useTextScale());
  const more = (scale - 1) * LINE_HEIGHT;
  const height = Forms.input.height + more * (1 + FLOATING_SCALE);
  return { height, restingTop: (height - LINE_HEIGHT * scale) / 2 - 1, paddingTop: 20 + more * FLOATING_SCALE };
}

type FloatingLabelProps = { text: string | undefined; isUp: boolean; restingTop: number };

function FloatingLabel({ text, isUp, restingTop }: FloatingLabelProps) {
  const [height] = useState(() => new Animated.Value(isUp ? 1 : 0));
  useEffect(() => {
    animateTo(height, isUp ? 1 : 0, 150).start();
  }, [height, isUp]);

  const interpolate = (low: number, high: number) =>
    height.interpolate({ inputRange: [0, 1], outputRange: [low, high] });
  const transform = [{ translateY: interpolate(restingTop, FLOATING_TOP) }, { scale: interpolate(1, FLOATING_SCALE) }];
  return (
    <Animated.Text aria-hidden numberOfLines={1} style={[styles.label, { transform }]}>
      {text}
    </Animated.Text>
  );
}

/** Text field with a floating label. */
export function TextInputLayoutItem<Field extends string>({
  placeholder,
  name = placeholder,
  ...props
}: TextInputLayoutItemProps<Field>) {
  const { frame, text, message, errorId, isFocused, ring, inputProps, press, eye } = useTextField(props, name);
  const { borderColor = TextColors.quiet, textColor = Colors.primary, editable = true } = props;
  const border = message === undefined ? borderColor : Colors.redError;
  const { height, restingTop, paddingTop } = useFieldMetrics();
  const isUp = isFocused || text !== '';

  return (
    <Pressable
      accessible={false}
      onPress={press}
      ref={frame}
      style={[Forms.widthFull, props.containerStyle]}
      tabIndex={-1}
    >
      <ErrorBadge id={errorId} message={message} />
      <View
        style={[
          Forms.input,
          { height },
          !editable && styles.locked,
          props.style,
          { borderColor: border, borderBottomColor: border },
          ring,
        ]}
      >
        <FloatingLabel isUp={isUp} restingTop={restingTop} text={isUp ? name : placeholder} />
        <TextInput
          {...inputProps}
          style={[Forms.inputLayoutText, styles.text, eye && styles.besideEye, { paddingTop, color: textColor }]}
        />
        {eye && <PasswordEye {...eye} name={name} />}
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
    lineHeight: LINE_HEIGHT,
    color: TextColors.quiet,
    pointerEvents: 'none',
  },
  // Fills the field, so that a tap anywhere in it sets the cursor.
  text: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    height: '100%',
    marginVertical: 0,
    paddingBottom: 2,
    paddingHorizontal: 10,
    // Turns off the input's own focus ring: the whole field has one.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  besideEye: { paddingRight: EYE_WIDTH },
});
