/*
 * Renders the data-protection notice and the consent check boxes of the registration form. Texts
 * and pages come from the configuration in AppReducer, with translated texts as a fallback, while
 * the ticks, errors and busy flag come from RegisterReducer. Texts keep their link markers up to
 * LinkedText, which gets the matching page keys beside them.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { LinkedText } from '@/content/cms/LinkedText';
import { PagesCms } from '@/content/cms/openCmsPage';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { LinkLegalSeparator, RGPDInfoHelper, removeLinkMarkers } from '../consent/rgpd.rules';
import { setRegisterState } from './register.state';

/** Returns the data-protection notice for a configuration without one. It ends with a link. */
const getDefaultLegalText = () =>
  `${strings('register.legalText')} ${LinkLegalSeparator.START}${strings('label.privacyPolicy')}${LinkLegalSeparator.END}.`;

/**
 * Ties one boolean of the registration form to its text. The field is the key in RegisterReducer
 * and also goes to the check box next to the error list.
 */
type ConsentCheckboxProps = {
  field: 'checkBoxAnalysis' | 'checkBoxNews' | 'checkBoxTerms';
  /**
   * May contain link markers. LinkedText gets it as it is, the plain text of the check box without
   * them.
   */
  text: string;
  /** Keys of the CMS pages that the links in the text open. */
  pages: readonly [first: string, second?: string];
  title: string;
};

/**
 * Reads and writes its own field in the store, so the parent passes no value or handler. A press
 * stores the opposite of the value last rendered.
 */
function ConsentCheckbox({ field, text, pages, title }: ConsentCheckboxProps) {
  const dispatch = useAppDispatch();
  const isGiven = useAppSelector(({ RegisterReducer }) => RegisterReducer[field]);
  const error = useAppSelector(({ RegisterReducer }) => RegisterReducer.error);
  return (
    <CheckBoxItem
      error={error}
      field={field}
      onPress={() => void dispatch(setRegisterState({ prop: field, value: !isGiven }))}
      text={removeLinkMarkers(text)}
      textComponent={<LinkedText pages={pages} text={text} textStyle={styles.consent} title={title} />}
      value={isGiven}
    />
  );
}

/**
 * Check boxes for the terms, which are required, and for the optional consents. The chain can configure their texts.
 */
export function RegisterConsents() {
  // RGPDInfoHelper picks the text and the page of each consent out of this one value. Only the
  // terms can have a second page.
  const texts = useAppSelector(({ AppReducer }) => AppReducer.registerTexts);
  // Uses || rather than ??, so an empty configured text also gives way to the default.
  const legalText = useAppSelector(({ AppReducer }) => AppReducer.registerLegalText) || getDefaultLegalText();
  // Falls back independently of the text: a configured notice without a page links to the privacy
  // policy.
  const legalPage = useAppSelector(({ AppReducer }) => AppReducer.registerLegalUrl);
  const isSending = useAppSelector(({ RegisterReducer }) => RegisterReducer.isLoading);
  const helper = RGPDInfoHelper;
  return (
    // Customers can't change consents or open links while the registration is being sent.
    <View style={{ pointerEvents: isSending ? 'none' : 'auto' }}>
      <LinkedText
        pages={[legalPage || PagesCms.PRIVACYPOLICY]}
        text={legalText}
        textStyle={styles.legal}
        title={strings('label.privacyPolicy')}
      />
      <ConsentCheckbox
        field="checkBoxTerms"
        pages={[helper.getRegisterTermsUrlApp(texts), helper.getRegisterTermsSecondUrlApp(texts)]}
        text={helper.getRegisterTermsTextApp(texts) || strings('placeholder.checkBoxPrivacy')}
        title={strings('recipes.information')}
      />
      <ConsentCheckbox
        field="checkBoxNews"
        pages={[helper.getRegisterSubscribeUrlApp(texts)]}
        text={helper.getRegisterSubscribeTextApp(texts) || strings('placeholder.checkBoxNews')}
        title={strings('label.privacyPolicy')}
      />
      <ConsentCheckbox
        field="checkBoxAnalysis"
        pages={[helper.getRegisterAnalysisUrlApp(texts)]}
        text={helper.getRegisterAnalysisTextApp(texts) || strings('placeholder.checkBoxAnalysis')}
        title={strings('recipes.information')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  legal: { marginBottom: Style.PADDING_LESS5 },
  consent: { marginTop: 0, marginBottom: 0 },
});
