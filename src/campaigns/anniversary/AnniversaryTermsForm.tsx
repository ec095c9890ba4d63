/*
 * Collects a participant's data and consents without holding them: the inputs show values from
 * `data` and report changes through `onChange`. Nothing is validated here: the inputs all get the
 * same `error` list, and `onAccept` is called without the data. The campaign supplies the islands
 * and, if it has one, the consent text.
 */
import { StyleSheet } from 'react-native';
import { removeLinkMarkers } from '@/account/consent/rgpd.rules';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import type { FormError } from '@/ui/forms/formError';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { CampaignTerms } from '../CampaignTerms';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { AnniversaryHelper } from './anniversary.rules';
import type { ParticipantData } from './anniversaryCode.actions';

type AnniversaryTermsFormProps = {
  data: ParticipantData;
  error: readonly FormError[];
  /**
   * If false, the box is left out, but `newsletters` keeps its value in `data`.
   */
  hasNewsletterBox: boolean;
  isBusy: boolean;
  /**
   * Gets only the field that changed, such as `{ phone: '6' }`. The parent must merge it into
   * `data`, or the other fields are lost.
   */
  onChange: (change: Partial<ParticipantData>) => void;
  onAccept: () => void;
};

/** Form for the personal data and the consent that the campaign needs. */
export function AnniversaryTermsForm({ data, error, onChange, ...props }: AnniversaryTermsFormProps) {
  const campaign = useAnniversaryConfig();
  const chain = useFocusNextField('dni', 'phone');
  // With `||`, an empty text from the campaign is replaced too, so the box doesn't lose its label.
  const consent = AnniversaryHelper.getTextTermsPromotion(campaign) || strings('placeholder.checkBoxPrivacy');
  // The name of the field is also part of its text's key: `dni` leads to `placeholder.dni`.
  const text = (field: 'dni' | 'phone') => ({
    ...chain(field),
    error,
    occludeInRecording: true,
    onValueChange: (name: typeof field, value: string) => onChange({ [name]: value }),
    placeholder: strings(`placeholder.${field}`),
    value: data[field],
  });
  const checkBox = (field: 'acceptAnniversary2020' | 'newsletters') => ({
    error,
    field,
    // Reports the opposite of the value last drawn: `newsletters: false` becomes `{ newsletters:
    // true }`.
    onPress: () => onChange({ [field]: !data[field] }),
    value: data[field],
  });
  // The consent is passed twice, from the same string: as plain text without link markers, and as
  // a component with links to the terms.
  return (
    <>
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="700" size="h5" styles={styles.heading}>
        {strings('anniversary.completeYourData')}
      </VemoText>
      <TextInputLayoutItem {...text('dni')} autoCapitalize="none" />
      <TextInputLayoutItem {...text('phone')} />
      <TextInputLayoutPickerItem
        data={AnniversaryHelper.getIslands(campaign)}
        error={error}
        field="idIslandSelect"
        idSelect={data.idIslandSelect}
        onChange={(_, idIslandSelect) => onChange({ idIslandSelect })}
      />
      {props.hasNewsletterBox ? (
        <CheckBoxItem {...checkBox('newsletters')} text={strings('placeholder.checkBoxNews')} />
      ) : null}
      <CheckBoxItem
        {...checkBox('acceptAnniversary2020')}
        text={removeLinkMarkers(consent)}
        textComponent={<CampaignTerms text={consent} title={strings('label.privacyPolicy')} />}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.accept')}
        loading={props.isBusy}
        onPress={props.onAccept}
      />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: Style.PADDING },
  button: { marginTop: Style.PADDING },
});
