import { isValidPhoneOf } from './phones';

jest.mock('./phonePlans', () => {
  throw new Error('No connection');
});

it("lets the number's shape decide when the numbering plans can't be loaded", async () => {
  expect(await isValidPhoneOf('ES', '123456789')).toBe(true);
  expect(await isValidPhoneOf('ES', '12345678')).toBe(false);
});
