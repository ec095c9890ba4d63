import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { usePress } from '@/ui/kit/usePress';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { textColorOn } from '@/ui/theme/textColors';
import type { Select, SelectProps } from './types';
import { WheelPanel } from './WheelPanel';

type PanelProps = Pick<SelectProps, 'options' | 'chosen' | 'onChoose' | 'barColor'> & { onClose: () => void };

function Panel({ options, chosen, onChoose, barColor, onClose }: PanelProps) {
  // The wheel keeps what it was given first. `Picker` would tell it at each turn where it stands: an iPhone then draws all
  // rows anew, which ends the app if a finger comes down meanwhile.
  const [start] = useState(Math.max(chosen, 0));
  const position = useRef(start);
  const accept = () => {
    if (options[position.current] !== undefined) onChoose(position.current);
  };
  const buttonStyle = [styles.buttonText, { color: textColorOn(barColor) }];
  return (
    <WheelPanel
      acceptStyle={buttonStyle}
      acceptText={strings('button.accept')}
      barColor={barColor}
      cancelStyle={buttonStyle}
      onAccept={accept}
      onClose={onClose}
    >
      <NativeWheel
        items={options.map((label, value) => ({ label, value }))}
        numberOfLines={1}
        onChange={({ nativeEvent }) => (position.current = nativeEvent.newIndex)}
        selectedIndex={start}
        style={styles.wheel}
      />
    </WheelPanel>
  );
}

/** iOS: the options stand in a panel at the bottom of the screen. */
export const Wheel: Select = ({ name, options, chosen, onChoose, disabled, color, barColor, error }) => {
  const [isOpen, setIsOpen] = useState(false);
  const shown = options[chosen] ?? '';
  const press = usePress(() => setIsOpen(true), { disabled });
  return (
    <>
      <Pressable
        accessibilityHint={error?.message}
        accessibilityRole="combobox"
        aria-disabled={disabled}
        aria-expanded={isOpen}
        aria-label={name}
        aria-valuetext={shown}
        disabled={disabled}
        onPress={press}
        style={styles.field}
      >
        <Text numberOfLines={1} style={[styles.shown, { color }]}>
          {shown}
        </Text>
      </Pressable>
      {isOpen && (
        <Panel
          barColor={barColor}
          chosen={chosen}
          onChoose={onChoose}
          onClose={() => setIsOpen(false)}
          options={options}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  field: { width: '100%', height: '100%', justifyContent: 'center', paddingLeft: 10 },
  shown: {
    height: InputSize.INPUT_LAYOUT_TEXT,
    marginVertical: InputSize.INPUT_LAYOUT_MARGIN,
    fontSize: Style.FONT_SIZE,
  },
  buttonText: { fontSize: Style.FONT_SIZE_TITLE },
  // It has no height of its own.
  wheel: { height: 216 },
});
