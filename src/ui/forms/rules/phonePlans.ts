import { getCountryCallingCode, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/min';

/** Returns `undefined` if the number isn't valid, or has another country's prefix. */
function parsePhone(country: string, phone: string) {
  if (!isSupportedCountry(country)) return undefined;
  const number = parsePhoneNumberFromString(phone, { defaultCountry: country, extract: false });
  const isOfCountry = number?.isValid() === true && number.countryCallingCode === getCountryCallingCode(country);
  return isOfCountry ? number : undefined;
}

/**
 * Returns a phone number without its country prefix, or `undefined` if it isn't valid or has another country's prefix.
 */
export const toNationalNumber = (country: string, phone: string): string | undefined =>
  parsePhone(country, phone)?.nationalNumber;

/** Like `toNationalNumber`, but returns the number with its country prefix. */
export const toInternationalNumber = (country: string, phone: string): string | undefined =>
  parsePhone(country, phone)?.number;
