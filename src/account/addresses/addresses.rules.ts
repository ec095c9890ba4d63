import { type Id, isSameId } from '@/api/parser';
import { nationalPhone } from '@/ui/forms/rules/phones';
import { plainStreet } from '@/ui/forms/rules/plainStreet';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { AddressState } from './address.state';
import { type Address, addressForm } from './addresses.state';

type Region = { region_id?: Id; region_label?: string };

/** A province picker's rows: the one that asks to choose, then the provinces. */
export const getAddressFromArrayInputPicker = (regions: readonly Region[] | null | undefined) => [
  { value: '' as Id, label: strings('register.error.noProvinceSelected') },
  ...(regions ?? []).map(({ region_id: value = '', region_label: label = '' }) => ({ value, label })),
];

const joined = (separator: string, ...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(separator);

/** An address as it is written on an envelope. */
export const linesOf = ({ street, number, floor, door, city, postcode, region_label }: Address): string[] => [
  joined(', ', street, number, floor, door),
  city,
  joined(' ', postcode, region_label),
];

/** What the customer has made an address the default for. */
export function defaultLabelOf({ is_default_billing, is_default_shipping }: Address): PlainTextKey | undefined {
  if (is_default_billing && is_default_shipping) return 'addresses.defaultAddressBoth';
  if (is_default_billing) return 'addresses.defaultAddressBilling';
  return is_default_shipping ? 'addresses.defaultAddressShipping' : undefined;
}

/** Autofill brings blanks along, and writes phones in its own way. */
export async function tidied(form: AddressState): Promise<AddressState> {
  const phone = await nationalPhone(form.phone);
  const typed = addressForm.tidied(form);
  return { ...form, ...typed, address: plainStreet(typed.address), phone: phone.replaceAll(' ', '') };
}

/** A saved address is the one in the form. The province's name is for the backend to write. */
export function isSame(address: Address, form: AddressState): boolean {
  const isOther = form.addressId !== '' && !isSameId(form.addressId, address.address_id);
  const held = { ...addressForm.filledWith(address), provinceLabel: form.provinceLabel };
  return !isOther && addressForm.isSame(held, form);
}
