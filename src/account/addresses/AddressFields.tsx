import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useAppSelector } from '@/app/store';
import type { FieldErrors } from '@/ui/forms/fieldErrors';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFieldChain } from '@/ui/forms/useFieldChain';
import { useLargeText } from '@/ui/kit/useLargeText';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getAddressFromArrayInputPicker } from './addresses.rules';

type TextField = 'address' | 'city' | 'door' | 'floor' | 'name' | 'number' | 'phone' | 'postalCode' | 'surname';

type AddressFieldsProps = {
  form: Readonly<Record<TextField, string>>;
  error: FieldErrors;
  onChange: (field: TextField, text: string) => void;
  /** The id of the chosen one; its field is called differently from form to form. */
  province: Id;
  provinceField: string;
  onChooseProvince: (id: Id) => void;
  /** The address can only be within the postal code that is given. */
  isPostalCodeLocked?: boolean;
};

/** The fields of an address, for every form that takes one. */
export function AddressFields({ form, error, onChange, ...props }: AddressFieldsProps) {
  const regions = useAppSelector(({ AppReducer }) => AppReducer.availableRegions);
  const isLarge = useLargeText();
  // The town comes before the numbers: an iPhone's number pad has no key that would lead on to it.
  const chain = useFieldChain('name', 'surname', 'address', 'city', 'number', 'floor', 'door', 'postalCode', 'phone');
  const text = (field: TextField) => ({
    ...chain(field),
    error,
    value: form[field],
    textColor: Colors.neutralBlack,
    occludeInRecording: true,
    onValueChange: onChange,
  });
  /** Large letters take a line for each. */
  const part = (field: TextField, flex = 1) => ({
    ...text(field),
    ...(isLarge ? undefined : { containerStyle: [styles.part, { flex }], style: styles.narrow }),
  });
  const row = isLarge ? undefined : styles.row;

  return (
    <>
      <TextInputSimple
        {...text('name')}
        label={`${strings('placeholder.name')} *`}
        placeholder={strings('placeholderTextSimple.name')}
      />
      <TextInputSimple
        {...text('surname')}
        label={`${strings('placeholder.surname')} *`}
        placeholder={strings('placeholderTextSimple.surname')}
      />
      <TextInputSimple
        {...text('address')}
        label={`${strings('placeholder.address')} *`}
        placeholder={strings('placeholderTextSimple.address')}
      />
      <View style={row}>
        <TextInputSimple
          {...part('number')}
          label={`${strings('label.number')} *`}
          placeholder={strings('placeholderTextSimple.number')}
        />
        <TextInputSimple
          {...part('floor')}
          label={strings('label.floor')}
          placeholder={strings('placeholderTextSimple.floor')}
        />
        <TextInputSimple
          {...part('door')}
          autoCapitalize="characters"
          label={strings('label.door')}
          placeholder={strings('placeholderTextSimple.door')}
        />
      </View>
      <View style={row}>
        <TextInputSimple
          {...part('postalCode')}
          editable={!props.isPostalCodeLocked}
          label={`${strings('placeholder.postalCode')} *`}
          placeholder={strings('placeholderTextSimple.postalCode')}
        />
        <TextInputSimple
          {...part('city', 2)}
          label={`${strings('placeholder.city')} *`}
          placeholder={strings('placeholderTextSimple.city')}
          textContentType="addressCity"
        />
      </View>
      <TextInputLayoutPickerItem
        colorBorderLine={Colors.black}
        containerViewStyle={styles.province}
        data={getAddressFromArrayInputPicker(regions)}
        error={error}
        field={props.provinceField}
        idSelect={props.province}
        label={`${strings('placeholder.province')} *`}
        onChange={(_, id) => props.onChooseProvince(id)}
        selectedColor={Colors.neutralBlack}
      />
      <TextInputSimple
        {...text('phone')}
        label={`${strings('placeholder.phone')} *`}
        placeholder={strings('placeholderTextSimple.phoneHouse')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: Style.PADDING_LESS8 },
  part: { width: 'auto' },
  narrow: { paddingHorizontal: Style.PADDING_LESS8 },
  province: { marginBottom: InputSize.INPUT_LAYOUT_MARGIN_SIMPLE },
});
