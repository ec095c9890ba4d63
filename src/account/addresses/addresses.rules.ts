import { type Id, isSameId } from '@/api/parser';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { toBackendStreet } from '@/ui/forms/rules/toBackendStreet';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { AddressState } from './address.state';
import { type Address, addressForm } from './addresses.state';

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

/** Returns true if a saved address is the one in the form. Ignores the province's name. */
export function isSameAddress(address: Address, form: AddressState): boolean {
  const isOther = form.addressId !== '' && !isSameId(form.addressId, address.address_id);
  const saved = { ...addressForm.fromBackend(address), provinceLabel: form.provinceLabel };
  return !isOther && addressForm.isSame(saved, form);
}
