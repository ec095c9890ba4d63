import { isValidPhoneIn, toBackendPhone } from './phones';

jest.mock('./phonePlans', () => {
  throw new Error('No connection');
});

it("only checks the number of digits if the numbering plans can't be loaded", async () => {
  expect(await isValidPhoneIn('ES', '123 45 67 89')).toBe(true);
  expect(await isValidPhoneIn('ES', '12345678')).toBe(false);
  expect(await toBackendPhone('0034 612-34-56-78')).toBe('+34612345678');
});
