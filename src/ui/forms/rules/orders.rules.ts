import type { FormError } from '../formError';
import {
  ValidCIF,
  isValidDni,
  isValidEmail,
  isValidName,
  isValidPostalCode,
  isValidString,
  validNIE,
} from '../validators';
import { type Check, type FieldValue, collectErrors, toText, toTrimmedText } from './collectErrors';
import { hasPhoneLength } from './phones';

type RatingForm = {
  dataRating: readonly { required_question?: boolean; allow_score?: boolean; allow_text_answer?: boolean }[];
  checkBoxRate: readonly FieldValue[];
  comments: readonly FieldValue[];
};

/** Returns one flag per question: true if the question requires a score or a comment, but has neither. */
export const formRatingHomeService = ({ dataRating, checkBoxRate, comments }: RatingForm): boolean[] =>
  dataRating.map(
    ({ required_question, allow_score, allow_text_answer }, i) =>
      Boolean(required_question && (allow_score || allow_text_answer)) &&
      toText(checkBoxRate[i]) === '' &&
      toText(comments[i]) === '',
  );

const taxIdValidators: readonly ((text: string) => boolean)[] = [
  isValidDni,
  (text) => /^[XYZ][0-9]{7}[A-Z]$/.test(text) && validNIE(text),
  (text) => /^[A-HJ-NP-SU-W]/.test(text) && ValidCIF(text),
  // Passport number.
  (text) => /^[A-Z]{3}[0-9]{6}$/.test(text),
];

/** Checks a tax id. Accepts lower case and one space. */
function checkTaxId(dni: FieldValue): Check {
  const text = toText(dni).replace(/\s/, '').toUpperCase();
  return ['dni', taxIdValidators.some((fits) => fits(text)), 'error.form.invalidFormat'];
}

type InvoiceRecipient = {
  [Field in 'dni' | 'name' | 'address' | 'postalCode' | 'city' | 'phone' | 'email']?: FieldValue;
};

export const formRequestInfoDni = ({ dni }: Pick<InvoiceRecipient, 'dni'>) => collectErrors(checkTaxId(dni));

/** Validates the data for an invoice. */
export const formRequestInfo = async (form: InvoiceRecipient): Promise<FormError[] | null> =>
  collectErrors(
    checkTaxId(form.dni),
    ['name', isValidName(toTrimmedText(form.name)), 'error.form.invalidName'],
    ['address', isValidName(toTrimmedText(form.address)), 'error.form.invalidAddress'],
    ['postalCode', isValidPostalCode(toTrimmedText(form.postalCode)), 'error.form.invalidPostalCode'],
    ['city', isValidString(toTrimmedText(form.city)), 'error.form.invalidCity'],
    ['phone', hasPhoneLength(form.phone), 'register.error.invalidPhone'],
    ['email', isValidEmail(toTrimmedText(form.email)), 'error.form.invalidEmailFormat'],
  );
