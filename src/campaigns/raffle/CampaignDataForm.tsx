import { Keyboard, StyleSheet, View } from 'react-native';
import { LinkLegalSeparator } from '@/account/consent/rgpd.rules';
import { useAppDispatch, useAppSelector } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { openFullPage } from '@/content/cms/openPage';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFieldChain } from '@/ui/forms/useFieldChain';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoSelect } from '@/ui/kit/VemoSelect';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { apiPostRgpdForm } from './rgpdForm.actions';
import { type RGPDFormState, clearRgpdFormError, setStateForm } from './rgpdForm.state';

/** A text of the campaign's terms, with links to its pages. */
function Terms({ text }: { text: string | undefined }) {
  const dispatch = useAppDispatch();
  const campaign = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
  const open = (page = '') => dispatch(openFullPage(page, { title: strings('recipes.information') }));
  return (
    <LinkLegalBySeparator
      legalText={text}
      onPressLink={() => open(campaign?.url_page_terms_promotion)}
      onPressSecondLink={() => open(campaign?.url_page_terms_promotion2)}
      separatorEnd={LinkLegalSeparator.END}
      separatorStart={LinkLegalSeparator.START}
      textStyle={styles.terms}
    />
  );
}

/** The customer's identity document, phone and island, and their consent. */
export function CampaignDataForm({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ RGPDFormReducer }) => RGPDFormReducer);
  const campaign = useAppSelector(({ AppReducer }) => AppReducer.anniversary2020);
  const chain = useFieldChain('dni', 'phone');

  const change = (field: Field<RGPDFormState>) => {
    dispatch(setStateForm(field));
    dispatch(clearRgpdFormError());
  };
  const text = (field: 'dni' | 'phone') => ({
    ...chain(field),
    error: form.formError,
    label: strings(`rgpdForm.inputs.${field}.label`),
    occludeInRecording: true,
    onValueChange: (prop: typeof field, value: string) => change({ prop, value }),
    placeholder: strings(`rgpdForm.inputs.${field}.placeholder`),
    value: form[field],
  });
  const send = () => {
    Keyboard.dismiss();
    void dispatch(apiPostRgpdForm(onClose));
  };
  // The first row stands for none.
  const [, ...islands] = campaign?.islands ?? [];

  return (
    <View style={styles.form}>
      <TextInputSimple {...text('dni')} />
      <TextInputSimple {...text('phone')} />
      <VemoSelect
        data={islands}
        error={form.formError}
        field="island"
        label={strings('rgpdForm.inputs.island.label')}
        onSelect={(value) => change({ prop: 'island', value })}
        placeholder={strings('rgpdForm.inputs.island.placeholder')}
        value={form.island || undefined}
      />
      <Terms text={campaign?.text_terms_promotion} />
      <CheckBoxItem
        error={form.formError}
        field="acceptedRpgd"
        onPress={() => change({ prop: 'acceptedRpgd', value: !form.acceptedRpgd })}
        textComponent={<Terms text={campaign?.terms_accept || strings('rgpdForm.inputs.checkbox.terms')} />}
        value={form.acceptedRpgd}
      />
      <VemoButton buttonText={strings('rgpdForm.buttons.sendForm')} loading={form.isLoadingRgpd} onPress={send} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS8, marginTop: Style.PADDING },
  terms: { marginTop: 0, marginBottom: 0, textAlign: 'left' },
});
