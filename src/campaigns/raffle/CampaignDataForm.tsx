/*
 * Collects the customer's data in `RGPDFormReducer` and sends it with `apiPostRgpdForm`. The
 * inputs are controlled: their values come from the store, and each edit goes back through
 * `change`. The islands and the legal texts come from the campaign configuration.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { removeLinkMarkers } from '@/account/consent/rgpd.rules';
import { useAppDispatch, useAppSelector } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoSelect } from '@/ui/kit/VemoSelect';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { CampaignTerms } from '../CampaignTerms';
import { useAnniversaryConfig } from '../useAnniversaryConfig';
import { apiPostRgpdForm } from './rgpdForm.actions';
import { type RGPDFormState, clearRgpdFormError, setStateForm } from './rgpdForm.state';

/** Form for the personal data that the raffle needs: identity document, phone number, island and consent. */
export function CampaignDataForm({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ RGPDFormReducer }) => RGPDFormReducer);
  const campaign = useAnniversaryConfig();
  const chain = useFocusNextField('dni', 'phone');

  // Each input reports its edits through here. Errors are cleared with the first edit after a
  // failed attempt, so that no message stays next to a value that has changed since.
  const change = (field: Field<RGPDFormState>) => {
    dispatch(setStateForm(field));
    dispatch(clearRgpdFormError());
  };
  // Builds the props that both text inputs share. `chain(field)` is spread first, so the props
  // written below win over any of the same name. While a request is running the inputs are locked,
  // which keeps the visible text equal to what was sent.
  const text = (field: 'dni' | 'phone') => ({
    ...chain(field),
    editable: !form.isLoadingRgpd,
    error: form.formError,
    label: strings(`rgpdForm.inputs.${field}.label`),
    occludeInRecording: true,
    onValueChange: (prop: typeof field, value: string) => change({ prop, value }),
    placeholder: strings(`rgpdForm.inputs.${field}.placeholder`),
    value: form[field],
  });
  // The form doesn't close itself. `onClose` goes to the action, which calls it after a success;
  // after a refusal or a network error, the form stays open with its data.
  const send = () => {
    Keyboard.dismiss();
    void dispatch(apiPostRgpdForm(onClose));
  };
  // An empty configured text falls back to the local one. The result is used twice below: without
  // link markers as the checkbox's plain `text`, and in full for the component that displays it.
  const consent = campaign?.terms_accept || strings('rgpdForm.inputs.checkbox.terms');
  // The first island is a placeholder.
  const [, ...islands] = campaign?.islands ?? [];

  // Until the configuration is there, the select gets an empty list. A chosen island is stored as
  // the whole option, such as `{ value: '2', label: 'Tenerife' }`, because the select needs it
  // back as its `value`; the request later contains just the `'2'`.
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
      <CampaignTerms title={strings('recipes.information')} text={campaign?.text_terms_promotion} />
      <CheckBoxItem
        error={form.formError}
        field="acceptedRpgd"
        onPress={() => change({ prop: 'acceptedRpgd', value: !form.acceptedRpgd })}
        text={removeLinkMarkers(consent)}
        textComponent={<CampaignTerms title={strings('recipes.information')} text={consent} />}
        value={form.acceptedRpgd}
      />
      <VemoButton buttonText={strings('rgpdForm.buttons.sendForm')} loading={form.isLoadingRgpd} onPress={send} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS8, marginTop: Style.PADDING },
});
