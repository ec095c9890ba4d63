/** Patterns that match a whole string, not a part of it. */
export const AppRegex = {
  onlyAlphaNumeric: /^[A-Za-z0-9ñÑ]+$/,
  onlyNumbers: /^[0-9]+$/,
  onlyLetters: /^[A-Za-zñÑ]+$/,
  notEmpty: /^\S+$/,
  onlyTrue: /^\S+$/,
  fitDni: /^[0-9]{8}[A-HJ-NP-TV-Za-hj-np-tv-z]$/,
  fitNie: /^[XYZ][0-9]{7}[A-HJ-NP-TV-Za-hj-np-tv-z]$/,
  fitNif: /^[KLMXYZ][0-9]{7}[A-HJ-NP-TV-Za-hj-np-tv-z]$/,
} as const;

/** Keys of `formRegex`. */
export const FormErrors = {
  ALPHA_NUMERIC: 'alpahNumeric',
  ONLY_NUMBERS: 'onlyNumbers',
  ONLY_LETTERS: 'onlyLetters',
  NOT_EMPTY: 'notEmpty',
  ONLY_TRUE: 'onlyTrue',
  FIT_DNI: 'fitsDni',
  FIT_NIE: 'fitNie',
  FIT_NIF: 'fitNif',
} as const;

export const formRegex = {
  [FormErrors.ALPHA_NUMERIC]: AppRegex.onlyAlphaNumeric,
  [FormErrors.ONLY_NUMBERS]: AppRegex.onlyNumbers,
  [FormErrors.ONLY_LETTERS]: AppRegex.onlyLetters,
  [FormErrors.NOT_EMPTY]: AppRegex.notEmpty,
  [FormErrors.ONLY_TRUE]: AppRegex.onlyTrue,
  [FormErrors.FIT_DNI]: AppRegex.fitDni,
  [FormErrors.FIT_NIE]: AppRegex.fitNie,
  [FormErrors.FIT_NIF]: AppRegex.fitNif,
} as const;

const EMAIL =
  /^(?:[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+")@(?:\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\]|(?:[A-Za-z0-9-]+\.)+[A-Za-z]{2,})$/s;

const hasMinLength = (value: unknown, minimum: number): value is string =>
  typeof value === 'string' && value.length >= minimum;

const withoutSpaces = (text: string) => text.replaceAll(' ', '');

export const isChecked = (value: unknown): value is true => value === true;

export const isValidString = (value: unknown): value is string => hasMinLength(value, 1);

export const isValidName = isValidString;

export const isValidObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

export const isValidEmail = (value: unknown): value is string => typeof value === 'string' && EMAIL.test(value);

/**
 * Letters with and without accents, and the middle dot of the Catalan "l·l". Only scripts with upper and lower case are
 * included.
 */
const LETTER = String.raw`\p{Lu}\p{Ll}\p{M}·`;
/** Characters between the parts of a name, such as Ana-Rosa O'Neill or St. John. */
const SEPARATORS = "´'’. -";
const NAME = new RegExp(`^[${LETTER}ªº0-9${SEPARATORS}]*$`, 'u');
const SURNAME = new RegExp(`^[${LETTER}ªº${SEPARATORS}]+$`, 'u');
const TOWN = new RegExp(`^[${LETTER}${SEPARATORS}]{1,40}$`, 'u');
const STREET = new RegExp(`^[${LETTER}0-9,ºª${SEPARATORS}]{1,50}$`, 'u');
const TWO_LETTERS = new RegExp(`[${LETTER}].*[${LETTER}]`, 'u');
const PLAIN_LETTER = `(?![áéíóúñ])[${LETTER}]`;
const TWO_PLAIN_LETTERS = new RegExp(`${PLAIN_LETTER}.*${PLAIN_LETTER}`, 'iu');

/** Checks a first name. It needs two letters other than á, é, í, ó, ú and ñ: these six are allowed, but don't count. */
export const isValidNameLogin = (text: string): boolean => NAME.test(text) && TWO_PLAIN_LETTERS.test(text);

export const isValidSurnameLogin = (text: string): boolean => SURNAME.test(text);

/** Checks the name of a town. */
export const isValidPopulation = (text: string): boolean => TOWN.test(text);

export const isValidStreet = (text: string): boolean => STREET.test(text) && TWO_LETTERS.test(text);

/** Checks a whole number, such as a house number. */
export const isValidNumber = (text: string): boolean => /^-?[0-9]+$/.test(text);

/** Accepts digits, or an empty text. */
export const isFloor = (text: string): boolean => /^[0-9]*$/.test(text);

/** Accepts letters and digits, or an empty text. */
export const isDoor = (text: string): boolean => /^[A-Za-z0-9áéíóúÁÉÍÓÚñÑ]*$/.test(text);

export const isValidPostalCode = (value: unknown): value is string =>
  typeof value === 'string' && /^[0-9]{5,}$/.test(value);

export const isValidPhone = (text: string): boolean => /^\+?[0-9]{9,12}$/.test(text);

export const isValidPassword = (value: unknown): value is string => hasMinLength(value, 6);

/**
 * Compares two passwords: their lengths, and their texts without leading and trailing spaces. Empty ones never match.
 */
export const isValidPasswordCoincidence = (first: unknown, second: unknown): boolean =>
  isValidString(first) && isValidString(second) && first.length === second.length && first.trim() === second.trim();

export const isValidCardNumber = (value: unknown, minimumLength: number): value is string =>
  isValidString(value) && withoutSpaces(value).length >= minimumLength;

/** Checks that a card number has exactly `length` characters without its spaces. */
export const isValidEquallyCardNumber = (value: unknown, length: number): value is string =>
  isValidString(value) && withoutSpaces(value).length === length;

/** Checks only the minimum length. */
export const isValidCardExpirationDate = (value: unknown): value is string => hasMinLength(value, 5);

export const isValidCardCVV = (value: unknown): value is string => hasMinLength(value, 3);

/** Checks only that the text isn't empty. */
export const isValidCardAmount = isValidString;

/** Returns the whole number at the start of a string, or `undefined`. */
const parseLeadingNumber = (text: string): number | undefined => {
  const digits = /^\s*([0-9]+)/.exec(text)?.[1];
  return digits === undefined ? undefined : Number(digits);
};

/**
 * Checks the PIN of a wallet card: it must start with digits that aren't all 0, and contain four digits in a row.
 * "0123" is valid, "0000" isn't.
 */
export const isValidCardPassword = (text: string): boolean =>
  Boolean(parseLeadingNumber(text)) && /[0-9]{4}/.test(text);

const getIdentityLetter = (number: number) => 'TRWAGMYFPDXBNJZSQVHLCKE'.charAt(number % 23);

export const isValidDni = (value: unknown): value is string =>
  typeof value === 'string' && /^[0-9]{8}[A-Za-z]$/.test(value) && validDNI(value.toUpperCase());

/** Checks only that the ninth character is the correct control letter, in upper case. */
export const validDNI = (text: string): boolean => {
  const number = parseLeadingNumber(text);
  return number !== undefined && text.charAt(8) === getIdentityLetter(number);
};

/** Like `validDNI`, but also accepts the identity number of a foreign resident, which starts with X, Y or Z. */
export const validNIE = (text: string): boolean =>
  validDNI(text.replace(/^[XYZ]/, (first) => String('XYZ'.indexOf(first))));

const sumDigits = (digit: number) => (digit > 9 ? digit - 9 : digit);

function getControlDigit(digits: string): number {
  const sum = [...digits].map(Number).reduce((total, digit, i) => total + (i % 2 ? digit : sumDigits(digit * 2)), 0);
  return (10 - (sum % 10)) % 10;
}

/**
 * Checks a company's tax id. Its first letter decides whether the id must end with a digit, with a letter, or with
 * either.
 */
export const ValidCIF = (text: string): boolean => {
  const [, kind = '', digits, end = ''] = /^([A-Z])([0-9]{7})(.)$/.exec(text) ?? [];
  if (!digits) return false;
  const control = getControlDigit(digits);
  const endsWithDigit = end === String(control);
  const endsWithLetter = end === 'JABCDEFGHI'.charAt(control);
  if ('ABEH'.includes(kind)) return endsWithDigit;
  return 'NPQRSW'.includes(kind) ? endsWithLetter : endsWithDigit || endsWithLetter;
};

/** Checks only the format of an identity document, not whether its final letter fits the number. */
export const isValidDocument = (text: string): boolean =>
  [AppRegex.fitDni, AppRegex.fitNie, AppRegex.fitNif].some((pattern) => pattern.test(text));
