import NativeWheel from '@react-native-picker/picker/js/RNCPickerNativeComponent';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { usePress } from '@/ui/kit/usePress';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { textColorOn } from '@/ui/theme/textColors';
import type { SelectComponent, SelectProps } from './types';
import { WheelPanel } from './WheelPanel';

type PanelProps = Pick<SelectProps, 'options' | 'chosen' | 'onChoose' | 'barColor'> & { onClose: () => void };

function Panel({ options, chosen, onChoose, barColor, onClose }: PanelProps) {
  // Keep the native wheel's first position. `Picker` would update it at each turn: an iPhone then renders all rows
  // again, and crashes if the customer touches them meanwhile.
  const [firstIndex] = useState(Math.max(chosen, 0));
  const index = useRef(firstIndex);
  const accept = () => {
    if (options[index.current] !== undefined && index.current !== chosen) onChoose(index.current);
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
        onChange={({ nativeEvent }) => (index.current = nativeEvent.newIndex)}
        selectedIndex={firstIndex}
        style={styles.wheel}
      />
    </WheelPanel>
  );
}

/** Field for iOS that opens a wheel of options at the bottom of the screen. */
export const SelectWheel: SelectComponent = ({ name, options, chosen, onChoose, disabled, color, barColor, error }) => {
  const [isOpen, setIsOpen] = useState(false);
  const selected = options[chosen] ?? '';
  const press = usePress(() => setIsOpen(true), { disabled });
  return (
    <>
      <Pressable
        accessibilityHint={error?.message}
        accessibilityRole="combobox"
        aria-disabled={disabled}
        aria-expanded={isOpen}
        aria-label={name}
        aria-valuetext={selected}
        disabled={disabled}
        onPress={press}
        style={styles.field}
      >
        <Text numberOfLines={1} style={[styles.selected, { color }]}>
          {selected}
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
  selected: {
    height: InputSize.INPUT_LAYOUT_TEXT,
    marginVertical: InputSize.INPUT_LAYOUT_MARGIN,
    fontSize: Style.FONT_SIZE,
  },
  buttonText: { fontSize: Style.FONT_SIZE_TITLE },
  // The native wheel has no height of its own.
  wheel: { height: 216 },
});
