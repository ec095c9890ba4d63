/*
 * Checks the validators with tables of accepted and refused values. Checks that take a single text
 * share the table `cases`, which is flattened into one test per value. Functions with a second
 * argument, values of other types and the patterns in `formRegex` have their own tests below. To
 * cover another value of a listed check, add it to the valid or invalid list of its row.
 */
import * as validators from './validators';

/** Valid and invalid values of each check. */
const cases: readonly [check: (text: string) => boolean, valid: readonly string[], invalid: readonly string[]][] = [
  [
    validators.isValidDni,
    ['12345678Z', '12345678z', '00000000T'],
    ['12345678A', '1234567L', '123456789Z', '12345678Z ', 'X1234567L', ''],
  ],
  [validators.validDNI, ['12345678Z'], ['12345678z', '12345678A', 'Z', '']],
  [
    validators.validNIE,
    ['X1234567L', 'Y1234567X', 'Z1234567R'],
    ['X1234567X', 'Y1234567L', 'x1234567L', 'X1234567l', 'L', ''],
  ],
  [
    validators.ValidCIF,
    // A company's tax id ends with a digit, a letter, or either, depending on its first letter.
    ['A58818501', 'Q5881850A', 'G58818501', 'G5881850A', 'B00000000', 'P0000000J'],
    ['A5881850A', 'Q58818501', 'A58818502', 'a58818501', 'A5881850', 'A588185011', 'A58818S01', '558818501', ''],
  ],
  [
    validators.isValidDocument,
    ['12345678A', '12345678z', 'X1234567A', 'K1234567A'],
    ['12345678I', 'A1234567A', 'X12345678A', ' 12345678A', ''],
  ],
  [
    validators.isValidEmail,
    ['ana@velmarket.es', 'ana.m+1@mail.velmarket.co', '"ana maría"@a.es', 'ana@[10.0.0.1]', 'ñandú@a-b.es'],
    [
      'ana',
      'ana@',
      'ana@velmarket',
      'ana@velmarket.e',
      '.ana@a.es',
      'a..b@a.es',
      'ana.@a.es',
      'a b@a.es',
      ' a@a.es',
      '',
    ],
  ],
  [
    validators.isValidNameLogin,
    ['Ana', 'Íñigo', "M. José O'Neil", 'J. R. 2', 'Güendolina', 'Gal·la', 'Ștefan', 'Mª Pilar', 'Ana-Rosa', 'Γιώργος'],
    ['Á', 'ñáéí', 'Ña', 'Ana!', ''],
  ],
  [
    validators.isValidSurnameLogin,
    [
      "O'Neil",
      'Núñez-Gil',
      'de la O',
      'é',
      'Agüero',
      'Gonçalves',
      'Łukasz',
      'O’Daly',
      'St. John',
      'Гил',
      'Nún\u0303ez',
    ],
    ['Gil 2', 'Gil@', '李', ''],
  ],
  [
    validators.isValidPopulation,
    ["L'Hospitalet", 'L’Alcúdia', 'Güímar', 'Vitoria-Gasteiz', 'St. Gallen', 'a'.repeat(40)],
    ['a'.repeat(41), 'Telde 2', ''],
  ],
  [
    validators.isValidStreet,
    ['C. León y Castillo, 2-4 1º', 'Agüimes 3', "O'Daly 5", 'Rua d’Évora', 'ñá', `${'a'.repeat(50)}`],
    ['C/ Mayor', '12 A', '1ª 2º', 'a'.repeat(51), 'Calle\nMayor', ''],
  ],
  [validators.isValidNumber, ['12', '-1', '0'], ['12 A', '1.5', '--1', '-', '']],
  [validators.isFloor, ['', '3'], ['3A', '-1', ' ']],
  [validators.isDoor, ['', '3A', 'Ático', 'ñ'], ['3 A', '3-A', 'º']],
  [validators.isValidPostalCode, ['35001', '350012'], ['3500', '35 001', '3500a', '']],
  [
    validators.isValidPhone,
    ['612345678', '+34612345678', '612345678901'],
    ['61234567', '6123456789012', '612 345 678', '34+612345678', ''],
  ],
  [
    validators.isValidCardPassword,
    ['1234', '12345', '0001', ' 1234', '12 3456'],
    ['0000', '12a34', '123', 'a1234', '-1234', ''],
  ],
  [validators.isValidCardExpirationDate, ['12/30'], ['1230', '']],
  [validators.isValidCardCVV, ['123', '1234'], ['12', '']],
  [validators.isValidPassword, ['123456', '      '], ['12345', '']],
  [validators.isValidString, [' ', 'a'], ['']],
];

/**
 * Turns each row into one entry per value: the `isValidDni` row, with three valid and six invalid
 * values, gives nine tests. Its "12345678Z" is valid because 12345678 % 23 is 14, and the letter
 * at index 14 of the control letters is Z.
 */
const checkedValues = cases.flatMap(([check, valid, invalid]) => [
  ...valid.map((text) => ({ name: check.name, check, text, expected: true })),
  ...invalid.map((text) => ({ name: check.name, check, text, expected: false })),
]);

it.each(checkedValues)('$name returns $expected for $text', ({ check, text, expected }) => {
  expect(check(text)).toBe(expected);
});

it("refuses values that aren't strings", () => {
  const { isValidEmail, isValidPassword, isValidPostalCode, isValidCardNumber, isValidDni } = validators;
  // The numbers matter most: a pattern's `test` converts its argument to a string, so 35001 would
  // pass as a postal code without the check of the type.
  for (const value of [undefined, null, 35001, 123456, {}]) {
    expect(isValidEmail(value) || isValidPassword(value) || isValidPostalCode(value) || isValidDni(value)).toBe(false);
    // Even a minimum length of 0 must not let these values through, because the type is checked
    // before the length.
    expect(isValidCardNumber(value, 0)).toBe(false);
  }
});

// The first pair matches because both have seven characters and the same text after trimming. The
// second pair fails on its lengths, 6 and 7, although the trimmed texts are equal.
it.each([
  ['secret ', ' secret', true],
  ['secret', 'secret ', false],
  ['secret', 'Secret', false],
  ['', '', false],
])('the passwords %j and %j match: %s', (first, second, expected) => {
  expect(validators.isValidPasswordCoincidence(first, second)).toBe(expected);
});

// Spaces don't count: the second number has 17 digits, which is enough for a minimum of 16 but not
// equal to it. A single space passes with length 0, since only the raw text must not be empty.
it.each([
  ['1234 5678 9012 3456', 16, true, true],
  ['1234 5678 9012 34567', 16, true, false],
  ['1234 5678 9012 345', 16, false, false],
  [' ', 0, true, true],
  ['', 0, false, false],
])('checks the card number %j against the length %d', (number, length, isLongEnough, isEqual) => {
  expect(validators.isValidCardNumber(number, length)).toBe(isLongEnough);
  expect(validators.isValidEquallyCardNumber(number, length)).toBe(isEqual);
});

// The names must be spelled exactly like the values of `FormErrors`, including "alpahNumeric". The
// identity patterns check the format alone: "12345678a" matches although its control letter would
// be Z, while U is refused because the patterns leave out I, O and U.
it.each([
  ['alpahNumeric', 'Ñandu7', 'ñandú'],
  ['onlyNumbers', '007', '7.0'],
  ['onlyLetters', 'Ñu', 'Ñ7'],
  ['notEmpty', 'a-b', 'a b'],
  ['onlyTrue', 'true', ''],
  ['fitsDni', '12345678a', '12345678U'],
  ['fitNie', 'Z1234567a', 'z1234567a'],
  ['fitNif', 'M1234567a', 'A1234567a'],
] as const)('the pattern %s matches %j, but not %j', (name, valid, invalid) => {
  // The patterns have no `g` or `y` flag, so repeated calls of `test` on the same object all start
  // at the beginning of the text.
  expect(validators.formRegex[name].test(valid)).toBe(true);
  expect(validators.formRegex[name].test(invalid)).toBe(false);
  // A line break after a valid value must be refused. This would fail if a pattern lost its final
  // `$` or got the `m` flag.
  expect(validators.formRegex[name].test(`${valid}\n`)).toBe(false);
});
