import { View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { PickerSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ArrowPicker, type ArrowPickerProps } from './ArrowPicker';

type Province = { region_id: string | number; region_label: string };

type TextInputLayoutProvinceItemProps<Field extends string> = ArrowPickerProps<Field> & {
  data: readonly Province[];
  /** Changes only the arrow: its size and position fit a picker of this height, in points. */
  pickerSize?: number;
};

/** Picker for a province. */
export function TextInputLayoutProvinceItem<Field extends string>({
  data,
  pickerSize = PickerSize.PICKER_65,
  ...props
}: TextInputLayoutProvinceItemProps<Field>) {
  const third = pickerSize / 3;
  return (
    <ArrowPicker
      {...props}
      arrow={
        <View style={{ position: 'absolute', top: third, right: Style.PADDING, width: third, height: third }}>
          <Glyph color={TextColors.accent} name="arrow-down" size={pickerSize / 4} />
        </View>
      }
      color={Colors.primary}
      options={data.map(({ region_id, region_label }) => ({ value: region_id, label: region_label }))}
    />
  );
}
