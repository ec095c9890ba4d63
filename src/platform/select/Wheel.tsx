import { Picker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { inkOn } from '@/ui/theme/ink';
import type { Select, SelectProps } from './types';
import { WheelPanel } from './WheelPanel';

type PanelProps = Pick<SelectProps, 'options' | 'chosen' | 'onChoose' | 'barColor'> & { onClose: () => void };

function Panel({ options, chosen, onChoose, barColor, onClose }: PanelProps) {
  const [position, setPosition] = useState(Math.max(chosen, 0));
  const accept = () => {
    if (options[position] !== undefined) onChoose(position);
  };
  const buttonStyle = [styles.buttonText, { color: inkOn(barColor) }];
  return (
    <WheelPanel
      acceptStyle={buttonStyle}
      acceptText={strings('button.accept')}
      barColor={barColor}
      cancelStyle={buttonStyle}
      onAccept={accept}
      onClose={onClose}
    >
      <Picker onValueChange={setPosition} selectedValue={position}>
        {options.map((label, value) => (
          <Picker.Item key={String(value)} label={label} value={value} />
        ))}
      </Picker>
    </WheelPanel>
  );
}

/** iOS: the options stand in a panel at the bottom of the screen. */
export const Wheel: Select = ({ name, options, chosen, onChoose, disabled, color, barColor, error }) => {
  const [isOpen, setIsOpen] = useState(false);
  const shown = options[chosen] ?? '';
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
        onPress={() => setIsOpen(true)}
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
});
