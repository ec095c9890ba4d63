import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Forms, PickerSize } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { ArrowPicker, type ArrowPickerProps } from './ArrowPicker';

type TextInputLayoutShopItemProps<Field extends string> = ArrowPickerProps<Field> & {
  data: readonly { id: string | number; name: string }[];
};

/** Picker for a shop. */
export const TextInputLayoutShopItem = <Field extends string>({
  data,
  ...props
}: TextInputLayoutShopItemProps<Field>) => (
  <ArrowPicker
    {...props}
    arrow={
      <View style={[Forms.pickerIconSelector, styles.centred]}>
        <Glyph color={TextColors.accent} name="arrow-down" size={PickerSize.PICKER_65 / 4} />
      </View>
    }
    color={Colors.black}
    options={data.map(({ id, name }) => ({ value: id, label: name }))}
  />
);

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
