import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState, Keyboard, Pressable, StyleSheet, Text, TextInput, type TextInputInstance, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { usePress } from '@/ui/kit/usePress';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type TypingOptions = {
  /** Quantity without its unit. */
  value: string;
  /**
   * Gets the typed digits, possibly none, when the field loses the focus or disappears, when another scene covers it,
   * when the keyboard closes, when a button is tapped, or when the customer leaves the app.
   */
  onType: (text: string) => void;
  /** True if `onType` is called at each keystroke instead. Needed if a button outside the stepper uses the quantity. */
  onEveryKeystroke?: boolean;
};

type QuantityStepperProps = {
  /** Quantity with its unit: "3 uns.", "250 Grs". */
  label: string;
  /** Color of the label. Default: the color of "−" and "+". */
  labelColor?: string;
  /** Name of the product for screen readers, with the unit if there are several steppers. */
  name: string;
  /** Quantity and product for screen readers: "3 pieces of bread". */
  spokenLabel: string;
  onDecrease: () => void;
  onIncrease: () => void;
  /** If set, a button that removes the product replaces "−". */
  onRemove?: () => void;
  /** If set, the customer can type the quantity. */
  typing?: TypingOptions;
  variant?: keyof typeof variants;
};

/**
 * Stores the typed text and passes it to `onType`. The field shows this text, not `value`, which may have been raised
 * to the minimum.
 */
function useTypedQuantity(typing?: TypingOptions) {
  const scene = useContext(NavigationContext);
  const [typed, setTyped] = useState<string>();
  /** Typed text that `onType` hasn't got yet. */
  const waiting = useRef<string>(undefined);
  const changeText = (text: string) => {
    const digits = text.replaceAll(/\D/g, '');
    setTyped(digits);
    if (typing?.onEveryKeystroke) typing.onType(digits);
    else waiting.current = digits;
  };
  const submit = () => {
    const text = waiting.current;
    waiting.current = undefined;
    setTyped(undefined);
    if (text !== undefined) typing?.onType(text);
  };
  const leave = useEffectEvent(submit);

  // On phones, the field keeps the focus, and calls no `onBlur`, when it disappears or is covered, when the back button
  // hides the keyboard, and when the customer leaves the app.
  useEffect(() => {
    const unsubscribe = scene?.addListener('blur', () => leave());
    const listeners = [
      Keyboard.addListener('keyboardDidHide', () => leave()),
      AppState.addEventListener('change', () => leave()),
    ];
    return () => {
      unsubscribe?.();
      for (const listener of listeners) listener.remove();
      leave();
    };
  }, [scene]);

  return { typed, changeText, submit };
}

type FieldProps = Pick<QuantityStepperProps, 'label' | 'name'> &
  ReturnType<typeof useTypedQuantity> & { value: string; color: string };

/** Text field for the quantity. Shows the unit while it isn't focused. */
function QuantityField({ label, name, value, typed = value, changeText, submit, color }: FieldProps) {
  const input = useRef<TextInputInstance>(null);
  const [isFocused, setIsFocused] = useState(false);
  const press = usePress(() => input.current?.focus());
  const blur = () => {
    setIsFocused(false);
    submit();
  };
  return (
    <>
      <TextInput
        aria-label={`${strings('product.quantity')}, ${name}`}
        inputMode="numeric"
        maxLength={Math.max(2, value.length)}
        onBlur={blur}
        onChangeText={changeText}
        onFocus={() => setIsFocused(true)}
        ref={input}
        selectTextOnFocus
        style={[styles.field, isFocused ? styles.typing : styles.hidden]}
        value={typed}
      />
      {!isFocused && (
        <Pressable accessible={false} aria-hidden onPress={press} style={styles.cover} tabIndex={-1}>
          <Label color={color} label={label} />
        </Pressable>
      )}
    </>
  );
}

type LabelProps = { label: string; color: string; spokenLabel?: string };

/** Visible quantity. Without `spokenLabel`, screen readers skip it and read the text field instead. */
const Label = ({ label, color, spokenLabel }: LabelProps) => (
  <View aria-hidden={!spokenLabel}>
    <Text aria-label={spokenLabel} style={[styles.label, { color }]}>
      {label}
    </Text>
  </View>
);

type StepButtonProps = { name: string; onPress: () => void; ignoresEarlyTaps?: boolean; children: ReactNode };

const StepButton = ({ name, ...props }: StepButtonProps) => (
  <Touchable accessibilityRole="button" aria-label={name} style={styles.side} {...props} />
);

/** Quantity with "−" and "+" buttons. Fills the available width. */
export function QuantityStepper(props: QuantityStepperProps) {
  const { label, name, spokenLabel, onDecrease, onIncrease, onRemove, typing, variant = 'filled' } = props;
  const { color, ...bar } = variants[variant];
  const { labelColor = color } = props;
  const field = useTypedQuantity(typing);
  const [isUsed, setIsUsed] = useState(false);
  useScreenReaderMessage(isUsed ? spokenLabel : undefined);
  /** Applies the typed quantity before `press`: on phones, a tap on a button doesn't take the focus from the field. */
  const submitFirst = (press: () => void) => () => {
    field.submit();
    setIsUsed(true);
    press();
  };
  const sign = (text: string) => (
    <Text allowFontScaling={false} style={[styles.sign, { color }]}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.bar, bar]}>
      <View style={styles.less}>
        {onRemove ? (
          <StepButton key="remove" name={`${strings('button.removeArticle')}, ${name}`} onPress={submitFirst(onRemove)}>
            <Glyph color={color} name="trash" size={18} />
          </StepButton>
        ) : (
          <StepButton key="less" name={`−, ${name}`} onPress={submitFirst(onDecrease)}>
            {sign('−')}
          </StepButton>
        )}
      </View>
      <View style={styles.middle}>
        {typing ? (
          <QuantityField {...field} color={labelColor} label={label} name={name} value={typing.value} />
        ) : (
          <Label color={labelColor} label={label} spokenLabel={spokenLabel} />
        )}
      </View>
      {/* Accepts taps at once: "+" appears in place of the "Add" button, where a quick second tap means one more. */}
      <StepButton ignoresEarlyTaps={false} name={`+, ${name}`} onPress={submitFirst(onIncrease)}>
        {sign('+')}
      </StepButton>
    </View>
  );
}

const variants = {
  filled: { backgroundColor: Colors.primary, borderColor: Colors.primary, color: Colors.white },
  outlined: { backgroundColor: Colors.white, borderColor: Colors.grayLine, color: Colors.primary },
  sale: { backgroundColor: Colors.orangeBlackFriday, borderColor: Colors.orangeBlackFriday, color: Colors.black },
} as const;

const styles = StyleSheet.create({
  bar: { minHeight: TOUCH_SIZE, flexDirection: 'row', borderWidth: 1, borderRadius: 5, overflow: 'hidden' },
  side: { width: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 24, lineHeight: 28, fontWeight: '600' },
  less: { flexDirection: 'row' },
  middle: { flex: 1, justifyContent: 'center' },
  field: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    padding: 0,
    textAlign: 'center',
    fontSize: Style.FONT_SIZE,
    fontWeight: '700',
  },
  cover: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  // Hides the typed text while the field isn't focused: the label with the unit covers the field.
  hidden: { color: 'transparent' },
  typing: { color: Colors.primary, backgroundColor: Colors.white, outlineStyle: 'solid', outlineWidth: 0 },
  label: { textAlign: 'center', fontSize: Style.FONT_SIZE_SMALL, fontWeight: '700' },
});
