import { Picker } from '@react-native-picker/picker';
import { useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { Select, SelectProps } from './types';

type PanelProps = Pick<SelectProps, 'options' | 'chosen' | 'onChoose' | 'barColor'> & { onClose: () => void };

const BarButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={styles.buttonText}>{text}</Text>
  </Pressable>
);

/** The wheel turns freely; only Accept submits where it stands. */
function Panel({ options, chosen, onChoose, barColor, onClose }: PanelProps) {
  const [position, setPosition] = useState(Math.max(chosen, 0));
  const accept = () => {
    onClose();
    if (options[position] !== undefined) onChoose(position);
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose} transparent visible>
      <Pressable accessible={false} onPress={onClose} style={styles.beside} />
      <View style={[styles.bar, { backgroundColor: barColor }]}>
        <BarButton onPress={onClose} text={strings('button.cancel')} />
        <BarButton onPress={accept} text={strings('button.accept')} />
      </View>
      <Picker onValueChange={setPosition} selectedValue={position} style={styles.wheel}>
        {options.map((label, value) => (
          <Picker.Item key={String(value)} label={label} value={value} />
        ))}
      </Picker>
    </Modal>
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
  beside: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Style.PADDING },
  buttonText: { fontSize: Style.FONT_SIZE_TITLE, color: Colors.white },
  wheel: { backgroundColor: Colors.white },
});
