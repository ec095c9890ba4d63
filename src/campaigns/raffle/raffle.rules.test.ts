/*
 * Tables of cases for the two form validators of the raffle. Each row pairs an input with the
 * errors expected for it, so a new rule needs only a new row. The expected texts come from the
 * same `strings` keys that the validators use, so rewording a text doesn't break a case.
 */
import { strings } from '@/ui/texts';
import { RGPDFormManager, registerCodeForRaffleValidation } from './raffle.rules';

const missing = strings('error.form.notEmpty');

// Outer spaces are trimmed, but an inner space makes the code count as not filled in. The letter ñ
// passes as alphanumeric, while é doesn't.
test.each([
  ['PAPEL0001', undefined],
  [' peñA1 ', undefined],
  ['  ', missing],
  ['PAPEL 0001', missing],
  ['PAPEL-0001', strings('error.form.onlyAlphaNumeric')],
  ['café1', strings('error.form.onlyAlphaNumeric')],
])('validates the code "%s"', (formCode, message) => {
  expect(registerCodeForRaffleValidation({ formCode })).toEqual(message ? [{ key: 'formCode', value: message }] : null);
});

/**
 * Valid data that each row overrides in part, so a row names only the fields it tests.
 */
const right = {
  dni: '12345678A',
  phone: '+34 612 34 56 78',
  island: { value: '2', label: 'Tenerife' },
  acceptedRpgd: true,
};

test.each<[string, Partial<Parameters<typeof RGPDFormManager>[0]>, [field: string, message: string][]]>([
  ['valid', {}, []],
  ['the NIE of a resident', { dni: 'X1234567L' }, []],
  ['a NIE in lower case', { dni: 'x1234567L' }, [['dni', strings('error.form.invalidDni')]]],
  ['a short phone', { phone: '61234567' }, [['phone', strings('error.form.invalidPhone')]]],
  [
    'nothing at all',
    { dni: '', phone: '', island: 0, acceptedRpgd: false },
    [
      ['dni', missing],
      ['phone', missing],
      ['island', missing],
      ['acceptedRpgd', missing],
    ],
  ],
])('validates personal data: %s', (_, changes, wrong) => {
  // The validator returns null for valid data, which becomes an empty list here.
  const errors = RGPDFormManager({ ...right, ...changes }) ?? [];
  // Compares the order too: errors come in the order in which the validator lists its checks.
  expect(errors.map(({ key, value }) => [key, value])).toEqual(wrong);
});
