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
import { type Check, type FieldValue, trimmed } from './collectErrors';
import { hasPhoneLength } from './phones';
import { toBackendStreet } from './toBackendStreet';

export type AddressFields = {
  [
    Field in 'name' | 'surname' | 'address' | 'number' | 'floor' | 'door' | 'city' | 'postalCode' | 'phone'
  ]?: FieldValue;
};

/** Checks of the address fields by name. Each form uses them in its own order. */
export const addressChecks = (form: AddressFields) =>
  ({
    name: ['name', isValidNameLogin(trimmed(form.name)), 'register.error.invalidName'],
    surname: ['surname', isValidSurnameLogin(trimmed(form.surname)), 'register.error.invalidSurname'],
    address: ['address', isValidStreet(toBackendStreet(trimmed(form.address))), 'register.error.invalidAddress'],
    number: ['number', isValidNumber(trimmed(form.number)), 'register.error.invalidNumber'],
    floor: ['floor', isFloor(trimmed(form.floor)), 'error.form.invalidCodeFloor'],
    door: ['door', isDoor(trimmed(form.door)), 'error.form.invalidCodeDoor'],
    city: ['city', isValidPopulation(trimmed(form.city)), 'register.error.invalidCity'],
    postalCode: ['postalCode', isValidPostalCode(trimmed(form.postalCode)), 'register.error.invalidPostalCode'],
    phone: ['phone', hasPhoneLength(form.phone), 'register.error.invalidPhone'],
  }) as const satisfies Record<keyof AddressFields, Check>;
