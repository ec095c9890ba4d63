import type { NumberText } from '@/catalog/product/product.state';
import { trimmed } from '@/ui/forms/rules/errorsOf';
import { nationalPhone } from '@/ui/forms/rules/phones';
import { type PlainTextKey, strings } from '@/ui/texts';
import { type AddressState, formOf } from './address.state';
import type { Address } from './addresses.state';

type Region = { region_id?: NumberText; region_label?: string };

/** A province picker's rows: the one that asks to choose, then the provinces. */
export const getAddressFromArrayInputPicker = (regions: readonly Region[] | null | undefined) => [
  { value: '' as NumberText, label: strings('register.error.noProvinceSelected') },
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

const typed = ['name', 'surname', 'address', 'number', 'floor', 'door', 'postalCode', 'city', 'phone'] as const;
const compared = [...typed, 'provinceValue', 'isDefaultBilling', 'isDefaultShipping'] as const;

/** Autofill brings blanks along, and writes phones in its own way. */
export async function tidied(form: AddressState): Promise<AddressState> {
  const texts = Object.fromEntries(typed.map((field) => [field, trimmed(form[field])]));
  const phone = await nationalPhone(form.phone);
  return { ...form, ...texts, phone: phone.replaceAll(' ', '') };
}

/** A saved address is the one in the form. */
export function isSame(address: Address, form: AddressState): boolean {
  const held = formOf(address);
  if (form.addressId && String(form.addressId) !== String(held.addressId)) return false;
  return compared.every((field) => String(held[field]) === String(form[field]));
}
