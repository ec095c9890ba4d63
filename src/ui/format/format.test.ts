import { DateHelper } from './DateHelper';
import { formatEuros, parseAmount, toBackendAmount } from './money';

test.each([
  [0, '0,00 €', '0.00'],
  [1.005, '1,01 €', '1.01'],
  ['3.20', '3,20 €', '3.20'],
  ['1.234,5 €', '1.234,50 €', '1234.50'],
  ['1.234.567', '1.234.567,00 €', '1234567.00'],
  [-12345.678, '-12.345,68 €', '-12345.68'],
  [undefined, '0,00 €', '0.00'],
  ['free', '0,00 €', '0.00'],
])('%p is shown as %p and sent as %p', (amount, shown, sent) => {
  expect(formatEuros(amount)).toBe(shown);
  expect(toBackendAmount(amount)).toBe(sent);
});

test('an amount that the app wrote is read back', () => {
  expect(parseAmount(formatEuros(1234567.89))).toBe(1234567.89);
  expect(parseAmount('')).toBeNaN();
});

test('dates keep the time that they were written with', () => {
  expect(DateHelper.formatDateTime('2021-03-05T10:30:00+09:00', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  expect(DateHelper.formatDateTime('2021-03-05 10:30:00+0900', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  expect(DateHelper.formatDateTime('2021-03-05 10:30:00+09', 'DD/MM/YYYY HH:mm')).toBe('05/03/2021 10:30');
  expect(DateHelper.formatDateTime('2021-03-05', 'DD/MM/YYYY')).toBe('05/03/2021');
  expect(DateHelper.getMonthFromParam('05/03/2021', 'DD/MM/YYYY')).toBe('March');
});

test.each([undefined, null, '', 'soon'])('the date %p shows nothing', (date) => {
  expect(DateHelper.formatDateTime(date, 'L')).toBe('');
  expect(DateHelper.getDayFromParam(date as string, 'DD/MM/YYYY')).toBe('');
});

test.each([
  ['12ab', 12],
  ['ab', Number.NaN],
  [undefined, Number.NaN],
  [7, 7],
])('the whole number at the start of %p is %p', (text, number) => {
  expect(DateHelper.parseIntBase10(text)).toBe(number);
});
