import type { FormError } from '../formError';
import {
  isChecked,
  isValidEmail,
  isValidNameLogin,
  isValidPassword,
  isValidPasswordCoincidence,
  isValidPostalCode,
  isValidSurnameLogin,
} from '../validators';
import { type AddressFields, checkAddressFields } from './addressChecks';
import { type Check, type FieldValue, collectErrors, isChosen, toText, toTrimmedText } from './collectErrors';
import { hasPhoneLength, isValidPhoneIn } from './phones';

type LoginFields = { username?: FieldValue; phone?: FieldValue; phoneCode?: FieldValue };
type Person = {
  name?: FieldValue;
  surname?: FieldValue;
  email?: FieldValue;
  phone?: FieldValue;
  phoneCode?: FieldValue;
};
type Registration = Person & { password?: FieldValue; postalCode?: FieldValue; checkBoxTerms?: boolean };
type CustomerInfo = Person & { password?: FieldValue; passwordNew?: FieldValue; passwordNewRepeat?: FieldValue };

const checkPassword = (password: FieldValue): Check => [
  'password',
  isValidPassword(toText(password)),
  'login.error.invalidPasswordLength',
];

const checkPersonFields = async ({ name, surname, email, phone, phoneCode }: Person): Promise<Check[]> => [
  ['name', isValidNameLogin(toTrimmedText(name)), 'register.error.invalidName'],
  ['surname', isValidSurnameLogin(toTrimmedText(surname)), 'register.error.invalidSurname'],
  ['email', isValidEmail(toTrimmedText(email)), 'login.error.invalidEmailFormat'],
  ['phone', await isValidPhoneIn(phoneCode, phone), 'error.form.invalidPhone'],
];

/** Validates the user name (an e-mail address) or the phone number. If the form contains both, checks neither. */
export async function formLogin({ username, phone, phoneCode }: LoginFields): Promise<FormError[] | null> {
  const hasPhone = toText(phone) !== '';
  const isPhoneLogin = hasPhone && toText(username) === '';
  return collectErrors(
    ['username', hasPhone || isValidEmail(toTrimmedText(username)), 'login.error.invalidEmailFormat'],
    ['phone', !isPhoneLogin || (await isValidPhoneIn(phoneCode, phone)), 'error.form.invalidPhone'],
  );
}

export const formLoginPassword = ({ password }: { password?: FieldValue }) => collectErrors(checkPassword(password));

export const formPassword = (password: FieldValue) => collectErrors(checkPassword(password));

/** Validates the e-mail address of a customer who has forgotten the password. */
export const formForgottenPassword = (email: FieldValue) =>
  collectErrors(['email', isValidEmail(toTrimmedText(email)), 'login.error.invalidEmailFormat']);

export const formPinCode = (pincode: FieldValue) =>
  collectErrors(['pincode', toTrimmedText(pincode) !== '', 'error.form.invalidCode']);

export const formRegister = async (form: Registration): Promise<FormError[] | null> =>
  collectErrors(
    ...(await checkPersonFields(form)),
    // Some countries have shorter numbers than Spain.
    [
      'phone',
      hasPhoneLength(form.phone) || (await isValidPhoneIn(form.phoneCode, form.phone)),
      'register.error.invalidPhone',
    ],
    checkPassword(form.password),
    ['postalCode', isValidPostalCode(toTrimmedText(form.postalCode)), 'register.error.invalidPostalCode'],
    ['checkBoxTerms', isChecked(form.checkBoxTerms), 'register.error.noCheckBoxTermsChecked'],
  );

/**
 * Validates the personal data, and a password change: the current password, and the new one twice. Without the current
 * one, a new password that is typed only once isn't an error.
 */
export async function formCustomerInfo(form: CustomerInfo): Promise<FormError[] | null> {
  const current = toText(form.password);
  const wanted = toText(form.passwordNew);
  const repeated = toText(form.passwordNewRepeat);
  const isCurrentMissing = current === '' && wanted !== '' && repeated !== '';
  const isRepeated = current === '' || isValidPasswordCoincidence(wanted, repeated);
  return collectErrors(
    ...(await checkPersonFields(form)),
    ['password', !isCurrentMissing, 'login.error.invalidPasswordLength'],
    ['passwordNewRepeat', isRepeated, 'register.error.invalidPasswordCoincidence'],
  );
}

export function formAddress({ provinceValue, ...form }: AddressFields & { provinceValue?: FieldValue }) {
  const { name, surname, address, city, number, postalCode, floor, door, phone } = checkAddressFields(form);
  return collectErrors(
    name,
    surname,
    address,
    city,
    number,
    postalCode,
    floor,
    door,
    ['provinceValue', isChosen(provinceValue), 'register.error.noProvinceSelected'],
    phone,
  );
}
