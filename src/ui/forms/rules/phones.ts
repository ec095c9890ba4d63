import { isValidPhone } from '../validators';
import { type FieldValue, toText, toTrimmedText } from './collectErrors';

/** Loaded on demand, because the numbering plans of all countries are large. */
const loadNumberingPlans = () => import('./phonePlans').catch(() => null);

/** "0034 612 34 56 78" becomes "+34612345678". */
const normalizePhone = (phone: string) => phone.replaceAll(/[\s().-]/g, '').replace(/^00/, '+');

/** International numbers are longer than Spanish ones, for example German mobile numbers. */
const isInternationalNumber = (phone: string) => /^\+[0-9]{9,15}$/.test(phone);

/** Checks the number of digits. Accepts the separators that people type. */
export function hasPhoneLength(phone: FieldValue): boolean {
  const number = normalizePhone(toText(phone));
  return isValidPhone(number) || isInternationalNumber(number);
}

/**
 * Checks a number against its country's numbering plan. If the numbering plans can't be loaded, checks only the number
 * of digits.
 */
export async function isValidPhoneIn(country: FieldValue, phone: FieldValue): Promise<boolean> {
  const plans = await loadNumberingPlans();
  return plans ? plans.toNationalNumber(toText(country), toText(phone)) !== undefined : hasPhoneLength(phone);
}

/** Adds the prefix to a foreign number: forms without a country take a number without a prefix for a Spanish one. */
export async function addForeignPrefix(phone: string, country: string): Promise<string> {
  if (country === 'ES') return phone;
  return (await loadNumberingPlans())?.toInternationalNumber(country, phone) ?? phone;
}

/**
 * Returns a typed phone number for the backend. A number of `country` loses its prefix: "0034 612 34 56 78" is
 * 612345678 in ES, "07911 123456" is 7911123456 in GB. Any other number keeps its prefix. If the numbering plans can't
 * be loaded, all numbers do.
 */
export async function toBackendPhone(phone: FieldValue, country = 'ES'): Promise<string> {
  const typed = toTrimmedText(phone);
  if (typed === '') return '';
  const plans = await loadNumberingPlans();
  return plans?.toNationalNumber(country, typed) ?? (hasPhoneLength(typed) ? normalizePhone(typed) : typed);
}
