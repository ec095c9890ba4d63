import { isValidPhone } from '../validators';
import { type FieldValue, textOf, trimmed } from './errorsOf';

/** The countries' numbering plans are large, so they load when a number is first needed. */
const loadPlans = () => import('./phonePlans').catch(() => null);

/** Without a connection the number's shape decides, and the request that follows tells of it. */
export async function isValidPhoneOf(country: FieldValue, phone: FieldValue): Promise<boolean> {
  const plans = await loadPlans();
  return plans ? plans.nationalNumber(textOf(country), textOf(phone)) !== undefined : isValidPhone(trimmed(phone));
}

/**
 * A typed phone as the backend knows it: "0034 612 34 56 78" is 612345678, and the British 07911 123456 is 7911123456.
 * A number of another country stays as it was typed.
 */
export async function nationalPhone(phone: FieldValue, country = 'ES'): Promise<string> {
  const typed = trimmed(phone);
  if (typed === '') return '';
  return (await loadPlans())?.nationalNumber(country, typed) ?? typed;
}
