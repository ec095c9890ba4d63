/*
 * Draws the contact form from ContactReducer and writes each change straight back to it, so the
 * component holds no field values itself. The texts and choices of the pickers come from the
 * configuration's `contactInfo`. Pressing the button passes the whole form and the access token to
 * `apiPostCustomerContact`; the form's `error` and `isLoading` then drive the marked fields and
 * the button.
 */
import { StyleSheet, View } from 'react-native';
import { useNextStep } from '@/app/router/useNextStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { ScrollIntoView } from '@/ui/forms/ScrollIntoView';
import { hasSubcategories } from '@/ui/forms/rules/content.rules';
import { TextArea } from '@/ui/forms/TextArea';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { WrongFieldsNote } from '@/ui/forms/WrongFieldsNote';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { LinkedText } from '../cms/LinkedText';
import { apiPostCustomerContact } from './contact.actions';
import { ContactInfoHelper } from './contact.rules';
import { setContactState } from './contact.state';

/**
 * These names serve three purposes: property of the contact state, name for the focus order and
 * ending of the `placeholder.` text key. A new field needs all three.
 */
type TextFieldName = 'email' | 'message' | 'name' | 'phone' | 'surname';
/**
 * Separate from the text fields, because pickers have no placeholder and take no part in the focus
 * order.
 */
type PickerFieldName = 'option' | 'option2';

/**
 * The header role lets screen reader users jump between the steps of the form.
 */
const Heading = ({ children }: { children: string }) => (
  <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" styles={styles.heading}>
    {children}
  </VemoText>
);

/** Consent checkbox for guests. Customers have agreed at registration. */
function ConsentCheckbox() {
  const dispatch = useAppDispatch();
  const info = useAppSelector(({ AppReducer }) => AppReducer.contactInfo);
  // `error` belongs to the whole form; the checkbox gets it together with its own field name, as
  // the other inputs do.
  const { checkBoxTerms, error } = useAppSelector(({ ContactReducer }) => ContactReducer);
  return (
    <View style={styles.consent}>
      <LinkedText
        pages={[ContactInfoHelper.getLegalLink(info)]}
        text={ContactInfoHelper.getLegalText(info)}
        title={strings('label.privacyPolicy')}
      />
      <CheckBoxItem
        error={error}
        field="checkBoxTerms"
        onPress={() => dispatch(setContactState({ prop: 'checkBoxTerms', value: !checkBoxTerms }))}
        text={strings('contact.termsAndConditions')}
        value={checkBoxTerms}
      />
    </View>
  );
}

/** Form for a message to the customer service. */
export function ContactForm() {
  // The component reads the entire contact slice, so it renders again after each typed character.
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ ContactReducer }) => ContactReducer);
  const info = useAppSelector(({ AppReducer }) => AppReducer.contactInfo);
  const accessToken = useAppSelector(({ UserReducer }) => UserReducer.accessToken);
  // The token lives in UserReducer and is added to the form here. It comes after the spread, so it
  // would win over a form field of the same name.
  const send = useNextStep(() => apiPostCustomerContact({ ...form, accessToken }));
  // Lists the text fields in the order in which they appear on the screen. From `phone` the focus
  // goes on to `message`, past the pickers between them.
  const focusProps = useFocusNextField('name', 'surname', 'email', 'phone', 'message');
  // One handler serves text fields and pickers, since both report the name of the field along with
  // the new value.
  const change = (prop: PickerFieldName | TextFieldName, value: string) => dispatch(setContactState({ prop, value }));
  // Builds the common props of a text field from its name. All five are marked for occlusion in
  // recordings, because customers type personal data here.
  const textFieldProps = (field: TextFieldName) => ({
    ...focusProps(field),
    error: form.error,
    occludeInRecording: true,
    onValueChange: change,
    placeholder: strings(`placeholder.${field}`),
    value: form[field],
  });
  // `idSelect` is the stored id of the choice, which the picker looks up in its `data`.
  const pickerProps = (field: PickerFieldName) => ({
    error: form.error,
    field,
    idSelect: form[field],
    onChange: change,
  });

  // The second picker appears when the chosen `option` has subcategories, and is scrolled into
  // view because it opens below the customer's last tap. The consent checkbox depends on the
  // access token: without one the sender is a guest. The note about wrong fields stands next to
  // the button, where it is noticed even if the marked field has scrolled away.
  return (
    <>
      <Heading>{strings('contact.labelStep1')}</Heading>
      <TextInputLayoutItem {...textFieldProps('name')} autoCapitalize="none" />
      <TextInputLayoutItem {...textFieldProps('surname')} autoCapitalize="none" />
      <TextInputLayoutItem {...textFieldProps('email')} />
      <TextInputLayoutItem {...textFieldProps('phone')} />

      <Heading>{strings('contact.labelStep2')}</Heading>
      <TextInputLayoutPickerItem
        {...pickerProps('option')}
        data={ContactInfoHelper.getIncidenceOptions(info)}
        name={strings('contact.labelStep2')}
      />
      {hasSubcategories(form.option) ? (
        <ScrollIntoView>
          <Heading>{strings('contact.labelStep21')}</Heading>
          <TextInputLayoutPickerItem
            {...pickerProps('option2')}
            data={ContactInfoHelper.getReasonOptions(info)}
            name={strings('contact.labelStep21')}
          />
        </ScrollIntoView>
      ) : null}

      <Heading>{strings('contact.labelStep3')}</Heading>
      <TextArea {...textFieldProps('message')} />

      {accessToken ? null : <ConsentCheckbox />}
      {form.error && <WrongFieldsNote style={styles.error} />}
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.send')}
        loading={form.isLoading}
        onPress={send}
      />
    </>
  );
}

/**
 * The form's parts are siblings in a fragment without a container of their own, so the vertical
 * spacing sits on the single parts.
 */
const styles = StyleSheet.create({
  heading: { marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS5 },
  consent: { gap: Style.PADDING_LESS5 },
  error: { marginTop: Style.PADDING },
  button: { marginTop: Style.PADDING },
});
