import {
  isDoor,
  isFloor,
  isValidNameLogin,
  isValidNumber,
  isValidPopulation,
  isValidPostalCode,
  isValidStreet,
  isValidSurnameLogin,
} from '../validators';
import { type Check, type FieldValue, toTrimmedText } from './collectErrors';
import { hasPhoneLength } from './phones';
import { toBackendStreet } from './toBackendStreet';

export type AddressFields = {
  [
    Field in 'name' | 'surname' | 'address' | 'number' | 'floor' | 'door' | 'city' | 'postalCode' | 'phone'
  ]?: FieldValue;
};

/** Returns the checks of the address fields. Each form uses them in its own order. */
export const checkAddressFields = (form: AddressFields) =>
  ({
    name: ['name', isValidNameLogin(toTrimmedText(form.name)), 'register.error.invalidName'],
    surname: ['surname', isValidSurnameLogin(toTrimmedText(form.surname)), 'register.error.invalidSurname'],
    address: ['address', isValidStreet(toBackendStreet(toTrimmedText(form.address))), 'register.error.invalidAddress'],
    number: ['number', isValidNumber(toTrimmedText(form.number)), 'register.error.invalidNumber'],
    floor: ['floor', isFloor(toTrimmedText(form.floor)), 'error.form.invalidCodeFloor'],
    door: ['door', isDoor(toTrimmedText(form.door)), 'error.form.invalidCodeDoor'],
    city: ['city', isValidPopulation(toTrimmedText(form.city)), 'register.error.invalidCity'],
    postalCode: ['postalCode', isValidPostalCode(toTrimmedText(form.postalCode)), 'register.error.invalidPostalCode'],
    phone: ['phone', hasPhoneLength(form.phone), 'register.error.invalidPhone'],
  }) as const satisfies Record<keyof AddressFields, Check>;
