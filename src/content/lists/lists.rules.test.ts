import { getArrayDay, getWishListsVMGrouped } from './lists.rules';

afterEach(() => jest.useRealTimers());

test.each([
  ['Thursday', 14, '0 4 5 6 7 1 2 3', 'Saturday'],
  ['Saturday', 16, '0 6 7 1 2 3 4 5', 'Monday'],
  ['Sunday', 17, '0 7 1 2 3 4 5 6', 'Tuesday'],
])('on a %s the days start with today', (_, day, values, third) => {
  jest.useFakeTimers({ now: new Date(2027, 0, day, 12) });
  const rows = getArrayDay();
  expect(rows.map(({ value }) => value).join(' ')).toBe(values);
  expect(rows.slice(1, 4).map(({ label }) => label)).toEqual(['Today', 'tomorrow', third]);
});

test('groups lists with the same category', () => {
  const lists = ['A', 'B', 'A'].map((category, index) => ({ wishlist_id: String(index), category }));
  const groups = getWishListsVMGrouped(lists).map(({ key, value }) => [key, ...value.map((list) => list.wishlist_id)]);
  expect(groups).toEqual([
    ['A', '0', '2'],
    ['B', '1'],
  ]);
});
