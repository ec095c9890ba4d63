/*
 * Checks which shops `searchShops` returns, in which order, and whether it reports a filter as
 * applied. Each row of the table overrides some of the empty criteria, so it shows the effect of
 * one rule on the same four shops.
 */
import type { ShopState } from './shop.state';
import { type ShopFilter, searchShops, toTownOptions } from './shopSearch.rules';

/**
 * Telde gets the value 1 and Arucas 2. A value of 0 would count as no chosen town in
 * `searchShops`.
 */
const shopCities = toTownOptions([
  { value: 0, label: 'Telde' },
  { value: 1, label: 'Arucas' },
]);

/**
 * The ids '10' and '9' would be in the wrong order if sorted as text. Only the last two shops have
 * a position, and the island ids mix strings and numbers.
 */
const data = [
  { id: '10', name: 'Triana', address: 'Calle Mayor 58', postcode: '35002', island_id: '1', city: 'Las Palmas' },
  { id: '9', name: 'Telde', address: 'Avenida 12', postcode: '35200', island_id: 1, city: 'Telde', w540_enabled: true },
  { id: '20', name: 'Laguna', postcode: '38201', island_id: '2', latitude: '28.48', longitude: '-16.31' },
  {
    id: '21',
    name: 'Adeje',
    address: 'León y Castillo',
    postcode: '38670',
    island_id: '2',
    latitude: '28.12',
    longitude: '-16.72',
  },
];

const criteria = { data, shopCities, idCitySelect: '', idIslandSelect: '', addressOrPostalCode: '' } as const;
const inAdeje = { latitude: 28.1, longitude: -16.7 };

// '35 201' becomes 35201, which no shop has, but 35200 differs by 1, so shop 9 is found. '3599'
// has only four digits, so its neighbours aren't searched. Shops without a position tie, and keep
// their order in `data`: 10 before 9.
test.each<[string, Partial<ShopState>, ShopFilter, string[], boolean]>([
  ['all shops, sorted by number', {}, {}, ['9', '10', '20', '21'], false],
  ['the nearest first, and those without a position last', {}, { position: inAdeje }, ['21', '20', '10', '9'], false],
  ['an island, whether its id is a string or a number', { idIslandSelect: '1' }, { byForm: true }, ['9', '10'], true],
  ['a town in place of the island', { idIslandSelect: '2', idCitySelect: 1 }, { byForm: true }, ['9'], true],
  ['no island outside the form', { idIslandSelect: '1' }, { inStoreOnly: true }, ['9'], false],
  ['a typed street', { addressOrPostalCode: ' calle  MAYOR' }, {}, ['10'], true],
  ['a street that is typed without its accent', { addressOrPostalCode: 'leon' }, {}, ['21'], true],
  ['a postal code next to one with a shop', { addressOrPostalCode: '35 201' }, {}, ['9'], true],
  ['no neighbours of an incomplete postal code', { addressOrPostalCode: '3599' }, {}, [], true],
  ['all shops if only spaces are typed', { addressOrPostalCode: '  ' }, {}, ['9', '10', '20', '21'], false],
])('finds %s', (_, given, filter, ids, isApplied) => {
  const found = searchShops({ ...criteria, ...given }, filter);
  expect([found.shops.map(({ id }) => id), found.isApplied]).toEqual([ids, isApplied]);
});

test('sorts towns by name, and counts their values from 1', () => {
  expect(shopCities.map(({ value }) => value)).toEqual(['', 2, 1]);
});
