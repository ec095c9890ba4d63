import { defineForm } from './defineForm';

const form = defineForm({
  name: ['firstname', ''],
  country: ['country_id', 'ES'],
  region: ['region', '' as number | string],
  isDefault: ['is_default', false],
});

test("fills the form with the backend's data, and sends it back under the same names", () => {
  const filled = form.fromBackend({ firstname: 'Ana', country_id: null, region: 7 });
  expect(filled).toEqual({ name: 'Ana', country: 'ES', region: 7, isDefault: false });
  expect(form.toRequestBody({ ...filled, name: ' Eva ' })).toEqual({
    firstname: 'Eva',
    country_id: 'ES',
    region: 7,
    is_default: false,
  });
});

test.each([
  [{ name: ' Ana', region: '7' }, true],
  [{ name: 'Eva' }, false],
  [{ isDefault: true }, false],
])('after the change %j, isSame returns %s', (change, expected) => {
  const held = { ...form.initial, name: 'Ana', region: 7 };
  expect(form.isSame(held, { ...held, ...change })).toBe(expected);
});
