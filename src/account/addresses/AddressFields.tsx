/*
 * Renders the text fields and the province picker of an address as a controlled form. Values come
 * in through `form` and `province`, and edits leave through `onChange` and `onChooseProvince`, so
 * the component holds no copy of the input. The text fields share the props built by `fieldProps`,
 * which also link them in the return key's order; `shortFieldProps` adds compact styles for the
 * three fields that can stand side by side. The province takes its own path, because it is an id
 * picked from the store's regions and its error key depends on the caller.
 */
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useAppSelector } from '@/app/store';
import type { FieldErrors } from '@/ui/forms/fieldErrors';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getAddressFromArrayInputPicker } from './addresses.rules';

/**
 * One name serves as the key in `form`, as the place in the focus chain and as the first argument
 * of `onChange`. A new name therefore needs a value in the callers' forms, a place in the chain
 * and an input below.
 */
type TextFieldName = 'address' | 'city' | 'door' | 'floor' | 'name' | 'number' | 'phone' | 'postalCode' | 'surname';

type AddressFieldsProps = {
  form: Readonly<Record<TextFieldName, string>>;
  error: FieldErrors;
  onChange: (field: TextFieldName, text: string) => void;
  /** Id of the selected province. */
  province: Id;
  /** Key of the province's errors. The account and the checkout have different keys. */
  provinceField: string;
  /**
   * Separate from `onChange`, because the province isn't a `TextFieldName`. The caller gets just
   * the id, so it has to look up the label itself if it needs one.
   */
  onChooseProvince: (id: Id) => void;
  /** True if the customer can't change the postal code. */
  isPostalCodeLocked?: boolean;
};

/** Form fields for an address, in the account and in the checkout. */
export function AddressFields({ form, error, onChange, ...props }: AddressFieldsProps) {
  // Read from the store instead of the props, so the account and the checkout offer the same
  // provinces, and a change of the list renders the picker again.
  const regions = useAppSelector(({ AppReducer }) => AppReducer.availableRegions);
  // Decides on both the row's style and the style of the fields in it. The two must switch
  // together: `flex: 1` shares out the width only inside a row, and in a column it would act on
  // the height.
  const isLarge = useIsLargeText();
  // The return key focuses the city before the number fields: the iPhone's number pad has no return key.
  const chain = useFocusNextField(
    'name',
    'surname',
    'address',
    'city',
    'number',
    'floor',
    'door',
    'postalCode',
    'phone',
  );
  // A text field that doesn't spread these props would lose its value, its place in the focus
  // chain and `occludeInRecording`, which keeps the typed data out of session recordings. The
  // chain's props come first, so the values set here win if a key occurs in both.
  const fieldProps = (field: TextFieldName) => ({
    ...chain(field),
    error,
    value: form[field],
    textColor: Colors.neutralBlack,
    occludeInRecording: true,
    onValueChange: onChange,
  });
  /** With a large font size, each field has a line of its own. */
  const shortFieldProps = (field: TextFieldName) => ({
    ...fieldProps(field),
    ...(isLarge ? undefined : { containerStyle: styles.short, style: styles.narrow }),
  });

  // The order on the screen differs from the focus order: after the address, the return key skips
  // the number row and the postal code and goes to the city. Without `isPostalCodeLocked`,
  // `!undefined` is true, so the postal code can be edited by default.
  return (
    <>
      <TextInputSimple
        {...fieldProps('name')}
        label={`${strings('placeholder.name')} *`}
        placeholder={strings('placeholderTextSimple.name')}
      />
      <TextInputSimple
        {...fieldProps('surname')}
        label={`${strings('placeholder.surname')} *`}
        placeholder={strings('placeholderTextSimple.surname')}
      />
      <TextInputSimple
        {...fieldProps('address')}
        label={`${strings('placeholder.address')} *`}
        placeholder={strings('placeholderTextSimple.address')}
      />
      <View style={isLarge ? undefined : styles.row}>
        <TextInputSimple
          {...shortFieldProps('number')}
          label={`${strings('label.number')} *`}
          placeholder={strings('placeholderTextSimple.number')}
        />
        <TextInputSimple
          {...shortFieldProps('floor')}
          label={strings('label.floor')}
          placeholder={strings('placeholderTextSimple.floor')}
        />
        <TextInputSimple
          {...shortFieldProps('door')}
          autoCapitalize="characters"
          label={strings('label.door')}
          placeholder={strings('placeholderTextSimple.door')}
        />
      </View>
      <TextInputSimple
        {...fieldProps('postalCode')}
        editable={!props.isPostalCodeLocked}
        label={`${strings('placeholder.postalCode')} *`}
        placeholder={strings('placeholderTextSimple.postalCode')}
      />
      <TextInputSimple
        {...fieldProps('city')}
        label={`${strings('placeholder.city')} *`}
        placeholder={strings('placeholderTextSimple.city')}
        textContentType="addressCity"
      />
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
        {...fieldProps('phone')}
        label={`${strings('placeholder.phone')} *`}
        placeholder={strings('placeholderTextSimple.phoneHouse')}
      />
    </>
  );
}

/**
 * In the row, `flex: 1` gives number, floor and door equal widths. `flex-start` keeps a field that
 * grows taller from stretching the other two.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: Style.PADDING_LESS8 },
  short: { flex: 1, width: 'auto' },
  narrow: { paddingHorizontal: Style.PADDING_LESS8 },
  province: { marginBottom: InputSize.INPUT_LAYOUT_MARGIN_SIMPLE },
});
