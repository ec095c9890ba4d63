/*
 * Runs actions through the filters reducer and checks which entries end up selected. Most cases
 * start from a state with two categories and two brands, itself built with the reducer's own
 * actions. They pin down the three ways a tap works: categories exclude each other, brands add up,
 * and a sort order can't be tapped off. The last test covers sort orders from the configuration,
 * including a second arrival after the customer has chosen.
 */
import { filterSortArray, getConfiguredSortEntries } from './filters.rules';
import {
  FiltersReducer,
  FiltersTypes,
  deleteTagsAndBrands,
  setBrandEntries,
  setCategoryEntries,
  setConfiguredSortEntries,
  updateValueOption,
} from './filters.state';

const { reducer, initial } = FiltersReducer;

/**
 * Reduces a list to its flags, so the expectations show the selection by position.
 */
const chosen = (entries: { enable: boolean }[]) => entries.map(({ enable }) => enable);
const category = (category_id: string) => ({ category_id, label: category_id, enable: false });
const brand = (value: string) => ({ value, label: value, enable: false });

const filled = [setCategoryEntries([category('a'), category('b')]), setBrandEntries([brand('1'), brand('2')])].reduce(
  reducer,
  initial,
);

// Tapping b after a gives [false, true] for categories, but [true, true] for brands. A second tap
// on the same entry clears it in both.
test.each([
  [
    'a category, then another',
    FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER,
    [category('a'), category('b')],
    'dataCategories',
    [false, true],
  ],
  [
    'a category twice',
    FiltersTypes.UPDATE_DATA_CATEGORIES_FILTER,
    [category('a'), category('a')],
    'dataCategories',
    [false, false],
  ],
  ['two brands', FiltersTypes.UPDATE_DATA_BRAND_FILTER, [brand('1'), brand('2')], 'dataBrand', [true, true]],
  ['a brand twice', FiltersTypes.UPDATE_DATA_BRAND_FILTER, [brand('1'), brand('1')], 'dataBrand', [false, false]],
] as const)('a tap on %s', (_, type, taps, list, expected) => {
  // The index is 0 for every tap, even for the second entry: the reducer finds entries by id or
  // value.
  const state = taps.reduce((before, item) => reducer(before, updateValueOption(type, item, 0)), filled);
  expect(chosen(state[list])).toEqual(expected);
});

test('a second tap on a sort order keeps it selected, and a reset clears it', () => {
  const tap = updateValueOption(FiltersTypes.UPDATE_DATA_FILTER_ORDER, filterSortArray[3] ?? {}, 3);
  // The same action twice: a toggle would leave nothing selected here.
  const sorted = [tap, tap].reduce(reducer, filled);
  expect(chosen(sorted.dataOrder).indexOf(true)).toBe(3);
  // An empty payload brings back the built-in orders. The categories must survive this reset.
  const reset = reducer(sorted, deleteTagsAndBrands([]));
  expect(reset.dataOrder).toEqual(filterSortArray);
  expect(reset.dataCategories).toHaveLength(2);
});

test("uses the configured sort orders and labels, and keeps the customer's choice", () => {
  // "unheard_of" matches no built-in order and is skipped. The others keep the configured order,
  // so value 4 comes before 0.
  const entries = getConfiguredSortEntries([
    { title_native: 'price_desc', title_custom: 'Dearest' },
    { title_native: 'unheard_of', title_custom: 'Lost' },
    { title_native: 'position', title_custom: 'Ours' },
  ]);
  expect(entries.map(({ value, label, enable }) => [value, label, enable])).toEqual([
    ['4', 'Dearest', false],
    ['0', 'Ours', true],
  ]);
  expect(reducer(initial, setConfiguredSortEntries(entries)).dataOrder).toEqual(entries);

  const dearest = updateValueOption(FiltersTypes.UPDATE_DATA_FILTER_ORDER, entries[0] ?? {}, 0);
  // The entries themselves have "position" selected, so the second arrival would undo the tap if
  // the reducer took them as they are.
  const sorted = [setConfiguredSortEntries(entries), dearest, setConfiguredSortEntries(entries)].reduce(
    reducer,
    initial,
  );
  expect(chosen(sorted.dataOrder)).toEqual([true, false]);
});
