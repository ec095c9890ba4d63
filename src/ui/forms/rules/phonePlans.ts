import { getCountryCallingCode, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/min';

/** Whether a number, written as people of the country write it or with its prefix, belongs to the country. */
export function isPhoneOf(country: string, phone: string): boolean {
  if (!isSupportedCountry(country)) return false;
  const number = parsePhoneNumberFromString(phone, { defaultCountry: country, extract: false });
  return number?.isValid() === true && number.countryCallingCode === getCountryCallingCode(country);
}
