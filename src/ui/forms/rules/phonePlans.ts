import { getCountryCallingCode, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/min';

/**
 * Returns a phone number without its country prefix, or `undefined` if it isn't valid or has another country's prefix.
 */
export function toNationalNumber(country: string, phone: string): string | undefined {
  if (!isSupportedCountry(country)) return undefined;
  const number = parsePhoneNumberFromString(phone, { defaultCountry: country, extract: false });
  const isOfCountry = number?.isValid() === true && number.countryCallingCode === getCountryCallingCode(country);
  return isOfCountry ? number.nationalNumber : undefined;
}
