import { StyleSheet } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { openFullPage } from '@/content/cms/openPage';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import type { FormError } from '@/ui/forms/formError';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { TextInputLayoutPickerItem } from '@/ui/forms/TextInputLayoutPickerItem';
import { useFieldChain } from '@/ui/forms/useFieldChain';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style, Texts } from '@/ui/theme';
import { Ink } from '@/ui/theme/ink';
import { AnniversaryHelper } from './anniversary.rules';
import type { CampaignData } from './anniversaryCode.actions';

function Terms() {
  const dispatch = useAppDispatch();
  const campaign = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
  const open = (page = '') => dispatch(openFullPage(page, { title: strings('label.privacyPolicy') }));
  return (
    <LinkLegalBySeparator
      legalText={AnniversaryHelper.getTextTermsPromotion(campaign)}
      onPressLink={() => open(AnniversaryHelper.getUrlPageTermsPromotion(campaign))}
      onPressSecondLink={() => open(campaign?.url_page_terms_promotion2)}
      separatorEnd={LinkLegalSeparator.END}
      separatorStart={LinkLegalSeparator.START}
      textStyle={styles.terms}
    />
  );
}

type AnniversaryTermsFormProps = {
  data: CampaignData;
  error: readonly FormError[];
  hasNewsletterBox: boolean;
  isBusy: boolean;
  onChange: (change: Partial<CampaignData>) => void;
  onAccept: () => void;
};

/** What the campaign must know of a customer, and their consent. */
export function AnniversaryTermsForm({ data, error, onChange, ...props }: AnniversaryTermsFormProps) {
  const islands = useAppSelector(({ AppReducer }) => AnniversaryHelper.getIslands(AppReducer.anniversary2020));
  const chain = useFieldChain('dni', 'phone');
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
    onPress: () => onChange({ [field]: !data[field] }),
    value: data[field],
  });
  return (
    <>
      <VemoText accessibilityRole="header" color={Ink.accent} fontWeight="700" size="h5" styles={styles.heading}>
        {strings('anniversary.completeYourData')}
      </VemoText>
      <TextInputLayoutItem {...text('dni')} autoCapitalize="none" />
      <TextInputLayoutItem {...text('phone')} />
      <TextInputLayoutPickerItem
        data={islands}
        error={error}
        field="idIslandSelect"
        idSelect={data.idIslandSelect}
        onChange={(_, idIslandSelect) => onChange({ idIslandSelect })}
      />
      {props.hasNewsletterBox ? (
        <CheckBoxItem {...checkBox('newsletters')} text={strings('placeholder.checkBoxNews')} />
      ) : null}
      <CheckBoxItem {...checkBox('acceptAnniversary2020')} textComponent={<Terms />} />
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
  terms: { ...StyleSheet.flatten(Texts.textSmall), marginTop: 0, marginBottom: 0, textAlign: 'left' },
  button: { marginTop: Style.PADDING },
});
