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

describe('refetched data', () => {
  const address = defineForm({ street: ['street', ''], city: ['city', ''], phone: ['telephone', ''] }, [
    ['street', 'city'],
  ]);
  const loaded = { street: 'Calle Real', city: 'Telde', phone: '612' };

  test.each([
    ['fills an unchanged form', {}, { street: 'Calle Sol', phone: '699' }, { street: 'Calle Sol', phone: '699' }, []],
    ['keeps changed fields', { phone: '655' }, { street: 'Calle Sol' }, { street: 'Calle Sol', phone: '655' }, []],
    [
      'keeps fields that belong together',
      { street: 'Calle Luz' },
      { city: 'Arucas' },
      { street: 'Calle Luz' },
      ['street', 'city'],
    ],
    ['keeps a space that is being typed', { phone: '612 ' }, { phone: '612' }, { phone: '612 ' }, []],
    ['notices the same change elsewhere', { phone: '655' }, { phone: '699' }, { phone: '655' }, ['phone']],
    ['has no conflict after an equal change', { phone: '655' }, { phone: '655' }, { phone: '655' }, []],
  ])('%s', (_, typed, changedElsewhere, shown, conflicts) => {
    const saved = { ...loaded, ...changedElsewhere };
    const { loaded: base, ...form } = address.refill({ ...loaded, ...typed, loaded }, saved);
    expect(form).toEqual({ ...loaded, ...shown });
    expect(Object.keys(address.getChanges(base, saved))).toEqual(conflicts);
  });
});
