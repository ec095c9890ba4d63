import { getCountryCallingCode, isSupportedCountry, parsePhoneNumberFromString } from 'libphonenumber-js/min';

/**
 * What a number is called within its country, however it was written: with the country's prefix, or as people there
 * dial it. `undefined` for a number that isn't one of the country's.
 */
export function nationalNumber(country: string, phone: string): string | undefined {
  if (!isSupportedCountry(country)) return undefined;
  const number = parsePhoneNumberFromString(phone, { defaultCountry: country, extract: false });
  const isOfCountry = number?.isValid() === true && number.countryCallingCode === getCountryCallingCode(country);
  return isOfCountry ? number.nationalNumber : undefined;
}
