import type { Id } from '@/api/parser';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { toBackendStreet } from '@/ui/forms/rules/toBackendStreet';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { AddressState } from './address.state';
import { type Address, type AddressFormFields, addressForm } from './addresses.state';

type Region = { region_id?: Id; region_label?: string };

/** Returns the rows of the province picker. The first row stands for no selection. */
export const getAddressFromArrayInputPicker = (regions: readonly Region[] | null | undefined) => [
  { value: '' as Id, label: strings('register.error.noProvinceSelected') },
  ...(regions ?? []).map(({ region_id: value = '', region_label: label = '' }) => ({ value, label })),
];

const joinParts = (separator: string, ...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(separator);

/** Returns three lines: the street with the number, the city, and the postal code with the province. */
export const getAddressLines = ({ street, number, floor, door, city, postcode, region_label }: Address): string[] => [
  joinParts(', ', street, number, floor, door),
  city,
  joinParts(' ', postcode, region_label),
];

/** Returns the text key of the label for a default address, or `undefined` for other addresses. */
export function getDefaultAddressLabelKey({
  is_default_billing,
  is_default_shipping,
}: Address): PlainTextKey | undefined {
  if (is_default_billing && is_default_shipping) return 'addresses.defaultAddressBoth';
  if (is_default_billing) return 'addresses.defaultAddressBilling';
  return is_default_shipping ? 'addresses.defaultAddressShipping' : undefined;
}

/** Prepares the form for the backend: for example, a Spanish phone number loses its country code. */
export async function normalizeAddress(form: AddressState): Promise<AddressState> {
  const phone = await toBackendPhone(form.phone);
  const typed = addressForm.trimmed(form);
  return { ...form, ...typed, address: toBackendStreet(typed.address), phone: phone.replaceAll(' ', '') };
}

/** Returns true if the address contains these values. Ignores the province's name. */
export function hasAddressFields(address: Address, fields: Partial<AddressFormFields>): boolean {
  const saved = addressForm.fromBackend(address);
  return addressForm.isSame(saved, { ...saved, ...fields, provinceLabel: saved.provinceLabel });
}

/** Returns the saved values of fields that both the customer and another device have changed, or ''. */
export function getAddressConflict(form: AddressState, address: Address): string {
  const saved = addressForm.fromBackend(address);
  const { loaded } = addressForm.refill(form, saved);
  const { provinceValue: _, ...conflicts } = addressForm.getChanges(saved, loaded);
  return joinParts(', ', ...Object.values(conflicts).map(String));
}
