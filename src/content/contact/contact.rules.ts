/*
 * Reads the texts and picker rows of the contact page from the customer service's configuration.
 * `configTextGetter` builds a getter for one named text field. The two option getters share
 * `toPickerOptions`, which puts the placeholder first and turns each value into a string: `{
 * value: 1, label: 'Online' }` becomes a row with the value "1".
 */
import { configTextGetter } from '@/account/consent/rgpd.rules';
import { getListEntries } from '@/app/configuration/configuration.rules';
import type { ContactInfo } from '@/app/configuration/globalConfig';
import type { PickerOption } from '@/ui/forms/TextInputLayoutPickerItem';
import { strings } from '@/ui/texts';

/** Returns the rows of a picker. The first one is a placeholder. */
const toPickerOptions = (options: ContactInfo['incidence_options']): PickerOption<string>[] => [
  { value: '', label: strings('placeholder.selectAnOption') },
  ...getListEntries(options).map(({ label, value }) => ({ label, value: String(value) })),
];

/** Getters for the configuration of the customer service. */
export const ContactInfoHelper = {
  getInfoText1: configTextGetter('info_text1'),
  getInfoLink: configTextGetter('info_link'),
  getInfoText2: configTextGetter('info_text2'),
  getTelephone: configTextGetter('telephone'),
  getSchedule: configTextGetter('schedule'),
  getLegalText: configTextGetter('legal_text'),
  getLegalLink: configTextGetter('legal_link'),
  // Without a configuration, `undefined` is passed on and the result is just the placeholder row.
  getIncidenceOptions: (info: ContactInfo | null | undefined) => toPickerOptions(info?.incidence_options),
  getReasonOptions: (info: ContactInfo | null | undefined) => toPickerOptions(info?.reason_options),
};
