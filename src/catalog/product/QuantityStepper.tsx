import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type Typing = {
  /** The bare number. */
  value: string;
  /** Follows each keystroke, with digits or nothing. */
  onType: (text: string) => void;
};

type QuantityStepperProps = {
  /** The quantity with its unit: "3 uns.", "250 Grs". */
  label: string;
  /** What is counted, for screen readers. */
  name: string;
  onDecrease: () => void;
  onIncrease: () => void;
  /** Takes the place of "−" when there is nothing left to take away. */
  onRemove?: () => void;
  /** Lets the quantity be typed. */
  typing?: Typing;
  look?: keyof typeof looks;
};

/** After such a pause the field shows what counts in place of what was typed. */
const PAUSE = 1000;

/** What is being typed stays as it is, also when less than the minimum counts as the minimum. */
function useTyping({ value, onType }: Typing) {
  const [typed, setTyped] = useState<string>();

  useEffect(() => {
    if (!typed) return undefined;
    const pause = setTimeout(() => setTyped(undefined), PAUSE);
    return () => clearTimeout(pause);
  }, [typed]);

  const type = (text: string) => {
    const digits = text.replaceAll(/\D/g, '');
    setTyped(digits);
    onType(digits);
  };
  return { text: typed ?? value, type, end: () => setTyped(undefined) };
}

type FieldProps = Pick<QuantityStepperProps, 'label' | 'name'> & { typing: Typing; color: string };

/** Shows the quantity with its unit, and the bare number once it is touched. */
function Field({ label, name, typing, color }: FieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  const { text, type, end } = useTyping(typing);
  const blur = () => {
    setIsFocused(false);
    end();
  };
  return (
    <>
      <TextInput
        aria-label={`${strings('product.quantity')}, ${name}`}
        inputMode="numeric"
        maxLength={Math.max(2, typing.value.length)}
        maxFontSizeMultiplier={1.2}
        onBlur={blur}
        onChangeText={type}
        onFocus={() => setIsFocused(true)}
        selectTextOnFocus
        style={[styles.field, isFocused ? styles.typing : styles.unseen]}
        value={text}
      />
      {!isFocused && <Label color={color} label={label} />}
    </>
  );
}

const Label = ({ label, color }: { label: string; color: string }) => (
  <View style={styles.overlay}>
    <Text maxFontSizeMultiplier={1.2} numberOfLines={1} style={[styles.label, { color }]}>
      {label}
    </Text>
  </View>
);

const Side = ({ name, onPress, children }: { name: string; onPress: () => void; children: ReactNode }) => (
  <Touchable accessibilityRole="button" aria-label={name} onPress={onPress} style={styles.side}>
    {children}
  </Touchable>
);

/** A quantity between its "−" and its "+", all as wide as there is room for. */
export function QuantityStepper(props: QuantityStepperProps) {
  const { label, name, onDecrease, onIncrease, onRemove, typing, look = 'filled' } = props;
  const { color, ...bar } = looks[look];
  const sign = (text: string) => (
    <Text allowFontScaling={false} style={[styles.sign, { color }]}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.bar, bar]}>
      {onRemove ? (
        <Side name={`${strings('button.removeArticle')}, ${name}`} onPress={onRemove}>
          <Glyph color={color} name="trash" size={18} />
        </Side>
      ) : (
        <Side name={`−, ${name}`} onPress={onDecrease}>
          {sign('−')}
        </Side>
      )}
      <View style={styles.middle}>
        {typing ? (
          <Field color={color} label={label} name={name} typing={typing} />
        ) : (
          <Label color={color} label={label} />
        )}
      </View>
      <Side name={`+, ${name}`} onPress={onIncrease}>
        {sign('+')}
      </Side>
    </View>
  );
}

const looks = {
  filled: { backgroundColor: Colors.primary, borderColor: Colors.primary, color: Colors.white },
  outlined: { backgroundColor: Colors.white, borderColor: Colors.grayInputBorder, color: Colors.primary },
  sale: { backgroundColor: Colors.orangeBlackFriday, borderColor: Colors.orangeBlackFriday, color: Colors.black },
} as const;

const styles = StyleSheet.create({
  bar: { height: TOUCH_SIZE, flexDirection: 'row', borderWidth: 1, borderRadius: 5, overflow: 'hidden' },
  side: { width: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 24, lineHeight: 28, fontWeight: '600' },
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
  // Lets the field under it be touched.
  overlay: { pointerEvents: 'none' },
  // The quantity with its unit stands in its place.
  unseen: { color: 'transparent' },
  typing: { color: Colors.primary, backgroundColor: Colors.white, outlineStyle: 'solid', outlineWidth: 0 },
  label: { textAlign: 'center', fontSize: Style.FONT_SIZE_SMALL, fontWeight: '700' },
});
