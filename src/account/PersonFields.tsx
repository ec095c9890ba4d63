/*
 * Draws the inputs for a customer's personal data without keeping any of it: values and errors
 * come in through `form`, and edits go out through `onChange` with the field's name. One helper
 * builds the props that the four text inputs share, and each input adds its own texts. The country
 * picker stands apart, because it has a list of options from the login configuration and takes no
 * part in the focus chain.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import type { TextFieldProps } from '@/ui/forms/textField';
import { TextInputLayoutPickerItemPhone } from '@/ui/forms/TextInputLayoutPickerItemPhone';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/**
 * Fields that the keyboard can walk through. `phoneCode` is a picker without a return key, so
 * `chain` doesn't accept it.
 */
type TextFieldName = 'name' | 'surname' | 'email' | 'phone';
type PersonFieldName = TextFieldName | 'phoneCode';

type PersonFieldsProps = {
  /**
   * One error list serves all the fields: each input gets the whole list together with its own
   * `field` name. It is null when there is nothing to report.
   */
  form: Readonly<Record<PersonFieldName, string>> & { readonly error: readonly FormError[] | null };
  onChange: (field: PersonFieldName, value: string) => void;
  /** From `useFocusNextField`: makes the keyboard's return key focus the next field. */
  chain: (field: TextFieldName) => Pick<TextFieldProps, 'onSubmitting' | 'reference' | 'returnKey'>;
};

/** Form fields for a customer's name, e-mail address and phone. */
export function PersonFields({ form, onChange, chain }: PersonFieldsProps) {
  // Undefined until the login configuration is in the store. The picker then gets an empty list.
  const countries = useAppSelector(({ AppReducer }) => AppReducer.loginConfig?.dataPhoneAllowedCountries);
  // For example, `text('email')` gives the value `form.email` and the chain's props for `email`.
  // The names in `form` must therefore equal the field names that `onChange` reports.
  const text = (field: TextFieldName) => ({
    ...chain(field),
    field,
    error: form.error,
    value: form[field],
    textColor: Colors.neutralBlack,
    onValueChange: onChange,
  });

  return (
    <>
      <TextInputSimple
        {...text('name')}
        label={`${strings('placeholder.name')} *`}
        occludeInRecording
        placeholder={strings('placeholderTextSimple.name')}
      />
      <TextInputSimple
        {...text('surname')}
        label={`${strings('placeholder.surname')} *`}
        occludeInRecording
        placeholder={strings('placeholderTextSimple.surname')}
      />
      <TextInputSimple
        {...text('email')}
        label={`${strings('placeholder.email')} *`}
        placeholder={strings('placeholderTextSimple.email')}
      />
      <View style={styles.phone}>
        <TextInputLayoutPickerItemPhone
          colorBorderLine={Colors.black}
          containerViewStyle={styles.country}
          data={countries ?? []}
          error={form.error}
          field="phoneCode"
          idSelect={form.phoneCode}
          // Reserves the height of a label, to align the field with the next one.
          label=" "
          name={strings('login.phoneCountry')}
          onChange={(field, value) => onChange(field, String(value))}
        />
        <TextInputSimple
          {...text('phone')}
          containerStyle={styles.number}
          label={`${strings('placeholder.mobile')} *`}
          occludeInRecording
          placeholder={strings('placeholderTextSimple.phone')}
        />
      </View>
    </>
  );
}

/**
 * The row aligns its two fields at the top, which is why the picker needs a label as high as the
 * phone's. The number takes the width that the picker's 110 leaves.
 */
const styles = StyleSheet.create({
  phone: { flexDirection: 'row', alignItems: 'flex-start', gap: Style.PADDING_LESS8 },
  country: { width: 110 },
  number: { flex: 1 },
});
