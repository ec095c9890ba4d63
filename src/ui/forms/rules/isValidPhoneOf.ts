import { isValidPhone } from '../validators';
import { type Typed, textOf, trimmed } from './errorsOf';

/**
 * Whether a phone is valid for its country. The numbering plans are large, so they load with the first
 * check; without a connection the number's shape decides, and the request that follows tells of it.
 */
export async function isValidPhoneOf(country: Typed, phone: Typed): Promise<boolean> {
  const plans = await import('./phonePlans').catch(() => null);
  return plans ? plans.isPhoneOf(textOf(country), textOf(phone)) : isValidPhone(trimmed(phone));
}
