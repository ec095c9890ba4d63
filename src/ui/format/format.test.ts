/*
 * Tests amounts and dates in the forms that the app receives, against the exact texts that it
 * shows or sends. The last test loads the date code again for each phone language.
 */
import { DateHelper } from './DateHelper';
import { formatEuros, parseAmount, toBackendAmount } from './money';

// In "1.234,5 €" the comma makes the point a thousands separator, which gives 1234.5. In "3.20"
// the single point is the decimal one. Negative amounts are rounded by their absolute value:
// -12345.678 becomes 1234568 cents, then -12345.68.
test.each([
  [0, '0,00 €', '0.00'],
  [1.005, '1,01 €', '1.01'],
  ['3.20', '3,20 €', '3.20'],
  ['1.234,5 €', '1.234,50 €', '1234.50'],
  ['1.234.567', '1.234.567,00 €', '1234567.00'],
  [-12345.678, '-12.345,68 €', '-12345.68'],
  [undefined, '0,00 €', '0.00'],
  ['free', '0,00 €', '0.00'],
])('the amount %p is shown as %p and sent as %p', (amount, shown, sent) => {
  expect(formatEuros(amount)).toBe(shown);
  expect(toBackendAmount(amount)).toBe(sent);
});

test('parseAmount reads the amounts of formatEuros, and returns NaN for an empty text', () => {
  expect(parseAmount(formatEuros(1234567.89))).toBe(1234567.89);
  expect(parseAmount('')).toBeNaN();
});

test('shows dates without converting their time zone', () => {
  // The offset is cut off in each of its three spellings, so the hour stays 10:30 in any time zone
  // of the device.
  expect(DateHelper.formatDateTime('2021-03-05T10:30:00+09:00', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  expect(DateHelper.formatDateTime('2021-03-05 10:30:00+0900', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  expect(DateHelper.formatDateTime('2021-03-05 10:30:00+09', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  // The "-05" at the end looks like an offset. It stays because an offset is only removed after a
  // colon and two digits, as in ":00+09".
  expect(DateHelper.formatDateTime('2021-03-05', 'DD/MM/YYYY')).toBe('05/03/2021');
  expect(DateHelper.getMonthFromParam('05/03/2021', 'DD/MM/YYYY')).toBe('March');
});

test.each([undefined, null, '', 'soon'])('returns an empty string for the date %p', (date) => {
  expect(DateHelper.formatDateTime(date, 'L')).toBe('');
  expect(DateHelper.getDayFromParam(date as string, 'DD/MM/YYYY')).toBe('');
});

test.each([
  ['12ab', 12],
  ['ab', Number.NaN],
  [undefined, Number.NaN],
  [7, 7],
])('parseIntBase10 of %p returns %p', (text, number) => {
  expect(DateHelper.parseIntBase10(text)).toBe(number);
});

// The language is checked before the region, so "es-US" is Spanish. Only "en-US" puts the month
// first; "de-DE" and a plain "en" get British English.
test.each([
  ['es-ES', '08/01/2027', 'enero'],
  ['es-US', '08/01/2027', 'enero'],
  ['en-GB', '08/01/2027', 'January'],
  ['de-DE', '08/01/2027', 'January'],
  ['en', '08/01/2027', 'January'],
  ['en-US', '01/08/2027', 'January'],
])('on a phone in %s, a short date is %s, and the month is %s', (localeTag, date, month) => {
  jest.isolateModules(() => {
    // Unlike `mock`, `doMock` stays where it is written and can use the row's `localeTag`. It has
    // to come before the module is loaded.
    jest.doMock('@/platform/locale', () => ({ localeTag }));
    const format = jest.requireActual<{ DateHelper: typeof DateHelper }>('./DateHelper').DateHelper.formatDateTime;
    expect([format('2027-01-08T00:00:00+00:00', 'L'), format('2027-01-08', 'MMMM')]).toEqual([date, month]);
  });
});
