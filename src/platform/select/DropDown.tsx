import { Picker } from '@react-native-picker/picker';
import { StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { SelectComponent } from './types';

/** Android's list of options. It always shows one of them, so an empty one is added while none is selected. */
export const DropDown: SelectComponent = ({
  name,
  options,
  chosen,
  onChoose,
  disabled = false,
  color,
  arrowColor = Colors.primary,
  error,
}) => (
  <Picker
    accessibilityLabel={[name, error?.message].filter(Boolean).join(', ')}
    dropdownIconColor={arrowColor}
    enabled={!disabled}
    mode="dropdown"
    onValueChange={(position) => {
      if (options[position] !== undefined && position !== chosen) onChoose(position);
    }}
    selectedValue={chosen}
    style={styles.picker}
  >
    {chosen < 0 && <Picker.Item label="" value={-1} />}
    {options.map((label, position) => (
      <Picker.Item
        key={String(position)}
        label={label}
        style={{ fontSize: Style.FONT_SIZE, color: position === chosen ? color : Colors.primaryText }}
        value={position}
      />
    ))}
  </Picker>
);

const styles = StyleSheet.create({ picker: { width: '100%', paddingLeft: 5 } });
