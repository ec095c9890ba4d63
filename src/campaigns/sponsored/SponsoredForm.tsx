/*
 * Draws the invitation form, whose values live in `SponsoredReducer` and not in the component.
 * Each edit is dispatched as a field name and a value, and comes back through the selector.
 * Pressing the button passes the values to `checkUserLoggedSponsored`, which leads guests to the
 * login and has the input of other customers validated. Validation errors and the loading flag
 * return through the same slice.
 */
import { Keyboard, StyleSheet, Text } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { PagesCms, openFullScreenCmsPage } from '@/content/cms/openCmsPage';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextArea } from '@/ui/forms/TextArea';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { InlineLink } from '@/ui/kit/InlineLink';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { checkUserLoggedSponsored } from './sponsored.actions';
import { setSponsoredState } from './sponsored.state';

type TextFieldName = 'email' | 'message' | 'name';

function PrivacyConsentText() {
  const dispatch = useAppDispatch();
  // Serves both as the label of the link and as the title of the page that it opens.
  const title = strings('label.privacyPolicy');
  return (
    <Text style={Texts.textSmall}>
      {strings('label.acceptThe')}
      <InlineLink
        onPress={() => dispatch(openFullScreenCmsPage(PagesCms.PRIVACYPOLICY, { title }))}
        style={[Texts.textColorPrimary, Texts.textDecorationUnderline]}
      >
        {title}
      </InlineLink>
    </Text>
  );
}

/** Form for inviting a friend. */
export function SponsoredForm() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ SponsoredReducer }) => SponsoredReducer);
  const { name, email, message, checkBoxTerms, error, isLoading } = form;
  const chain = useFocusNextField('name', 'email', 'message');
  // Builds the props that the three text fields share. The chain's props are spread first, so a
  // prop of the same name below would win. All fields get the whole `error` list, whose entries
  // carry the key of the field they belong to. Editing is blocked while a request runs, so that
  // the values on screen stay those that were sent.
  const text = (field: TextFieldName) => ({
    ...chain(field),
    editable: !isLoading,
    error,
    occludeInRecording: true,
    onValueChange: (prop: TextFieldName, value: string) => dispatch(setSponsoredState({ prop, value })),
    placeholder: strings(`placeholder.${field}`),
    value: form[field],
  });
  // Passes on just the four fields of an `Invitation`; `form` also holds the errors, the loading
  // flag and the unanswered address.
  const send = () => {
    Keyboard.dismiss();
    void dispatch(checkUserLoggedSponsored({ name, email, message, checkBoxTerms }));
  };
  return (
    <>
      <TextInputLayoutItem {...text('name')} autoCapitalize="none" autoComplete="off" />
      <TextInputLayoutItem {...text('email')} autoComplete="off" />
      <TextArea {...text('message')} />
      <CheckBoxItem
        error={error}
        field="checkBoxTerms"
        onPress={() => dispatch(setSponsoredState({ prop: 'checkBoxTerms', value: !checkBoxTerms }))}
        text={strings('label.acceptThe') + strings('label.privacyPolicy')}
        textComponent={<PrivacyConsentText />}
        value={checkBoxTerms}
      />
      <VemoButton buttonStyle={styles.button} buttonText={strings('button.send')} loading={isLoading} onPress={send} />
    </>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: Style.PADDING },
});
