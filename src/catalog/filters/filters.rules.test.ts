/*
 * Checks which filters are offered for a list of products, which ones a banner preselects, and
 * which products remain in which order. The tests share one set of attribute definitions and five
 * products, and each filter case lays a partial state over an empty one. Results are compared as
 * names joined in order, so a wrong order or a duplicate fails as surely as a wrong match. The
 * last two tests cover ids of mixed types and the labels of a product's tags.
 */
import type { Product } from '../product/product.state';
import { getProductTags } from './attributes.rules';
import {
  getAttributeEntries,
  getBannerCategoryEntries,
  toCategoryEntries,
  applyBannerSelection,
  filterAndSortProducts,
  filterSortArray,
} from './filters.rules';
import type { AttributeEntry, FiltersState } from './filters.state';

/**
 * No product below carries the brand "none" or the tag "v", so both must be missing from the
 * offered filters.
 */
const definitions = [
  { id: '81', code: 'brand', options: ['own', 'farm', 'none'].map((value) => ({ value, label: value })) },
  {
    id: '155',
    code: 'product_tags',
    options: [
      { value: 'v', label: 'Vemitos' },
      { value: 'e', label: 'Eco' },
      { value: 'n', label: 'Novedad' },
    ],
  },
];

/**
 * The name doubles as `product_id`, so two products with the same name count as duplicates for the
 * category filter.
 */
const product = (name: string, brand: string, tags: string[], rest: Partial<Product> = {}): Product => ({
  product_id: name,
  name,
  attributes: [
    { attribute_id: '81', option_values: [brand] },
    { attribute_id: '155', option_values: tags },
  ],
  ...rest,
});

/**
 * The two Breads share an id. The first one has points but no `has_vemitos`, so its 99 points must
 * count as 0. Zumo has no numeric price.
 */
const products = [
  product('Ápio', 'own', ['e'], { category_id: '1', numeric_price: '2.50' }),
  product('apple', 'farm', ['e'], { category_id: '2', numeric_price: '10', price: '10 €', special_price: '9 €' }),
  product('Zumo', 'own', [], { category_id: '1', has_vemitos: true, vemitos_qty: '20', promotion: '3 for 2' }),
  product('Bread', 'farm', ['n'], { category_id: '1', numeric_price: '2.50', vemitos_qty: '99' }),
  product('Bread', 'farm', ['n'], { category_id: '1', numeric_price: '2.50' }),
];

/**
 * Numbers stay numbers here, which matters for "Offers": its value is the number -5, not a string.
 */
const chosen = (...values: (string | number)[]): AttributeEntry[] =>
  values.map((value) => ({ value, label: String(value), enable: true }));
/**
 * Copies the entries, so the shared built-in list keeps its own selection.
 */
const sorted = (value: string) => filterSortArray.map((entry) => ({ ...entry, enable: entry.value === value }));
/**
 * The built-in list has "position" selected, which has no comparator, so the products keep their
 * order.
 */
const none: FiltersState = {
  dataBrand: [],
  dataFilter: [],
  dataCategories: [],
  dataOrder: [...filterSortArray],
  baseCustomDataOrder: [],
};

// Names compare by character code: B (66), Z (90), a (97), Á (193). A category removes the second
// Bread, while a brand or a tag doesn't. Ties keep the list order even when descending, because
// the comparator swaps its arguments instead of reversing the result.
test.each([
  ['nothing', {}, 'Ápio apple Zumo Bread Bread'],
  ['two brands', { dataBrand: chosen('own', 'farm') }, 'Ápio apple Zumo Bread Bread'],
  ['a brand and a tag', { dataBrand: chosen('own'), dataFilter: chosen('e') }, 'Ápio'],
  ['offers', { dataFilter: chosen(-5) }, 'apple Zumo'],
  ['offers and a tag, with offers first and no duplicates', { dataFilter: chosen('e', -5) }, 'apple Zumo Ápio'],
  ['the string "-5", which doesn\'t stand for offers', { dataFilter: chosen('-5') }, ''],
  ['a category', { dataCategories: [{ category_id: '1', label: '', enable: true }] }, 'Ápio Zumo Bread'],
  [
    'the categories of a banner',
    { dataCategories: ['1', '2'].map((category_id) => ({ category_id, label: '', enable: true })) },
    'Ápio apple Zumo Bread',
  ],
  ['ascending names', { dataOrder: sorted('1') }, 'Bread Bread Zumo apple Ápio'],
  ['descending names', { dataOrder: sorted('2') }, 'Ápio apple Zumo Bread Bread'],
  ['ascending prices, missing ones first', { dataOrder: sorted('3') }, 'Zumo Ápio Bread Bread apple'],
  ['descending prices, equal ones in their original order', { dataOrder: sorted('4') }, 'apple Ápio Bread Bread Zumo'],
  ['descending points', { dataOrder: sorted('6') }, 'Zumo Ápio apple Bread Bread'],
] as [string, Partial<FiltersState>, string][])('filters and sorts by %s', (_, filters, expected) => {
  const found = filterAndSortProducts(products, definitions, { ...none, ...filters });
  expect(found.map(({ name }) => name).join(' ')).toBe(expected);
});

test('offers only filters that match a product, and selects those that a banner preselects', () => {
  // The entries follow the order of the definition's options. "Offers" comes last, and is there
  // because apple has a special price and Zumo a promotion.
  const tags = getAttributeEntries(products, definitions, 'product_tags');
  expect(tags.map(({ value, enable }) => [value, enable])).toEqual([
    ['e', false],
    ['n', false],
    [-5, false],
  ]);
  expect(getAttributeEntries(products, definitions, 'brand').map(({ value }) => value)).toEqual(['own', 'farm']);
  expect(getAttributeEntries(products, [], 'brand')).toEqual([]);

  // For "Offers", the presence of `special_price` is enough: its empty list of values isn't read.
  const filters = [
    { attribute_id: 'special_price', option_values: [] },
    { attribute_id: 'product_tags', option_values: ['n'] },
    { attribute_id: 'category', option_values: ['2'] },
  ];
  expect(applyBannerSelection(tags, filters, 'product_tags').map(({ enable }) => enable)).toEqual([false, true, true]);

  // The ids are the positions, so the banner's category "2" is C. The sorted list puts C (67)
  // before a (97), while the banner's list keeps the given order.
  const categories = ['b', 'a', 'C'].map((name, index) => ({ category_id: String(index), name }));
  expect(toCategoryEntries(categories).map(({ label }) => label)).toEqual(['C', 'a', 'b']);
  expect(getBannerCategoryEntries(categories, filters).map(({ label, enable }) => [label, enable])).toEqual([
    ['b', false],
    ['a', false],
    ['C', true],
  ]);
});

test('attribute ids and values can be numbers or strings', () => {
  // The product holds '81', '7' and '8' as strings, while the definitions have 81, 7 and 8 as
  // numbers. Strict equality would find nothing.
  const numbers = [
    { id: 81, code: 'brand', options: [{ value: 7, label: 'Seven' }] },
    { id: '155', code: 'product_tags', options: [{ value: 8, label: 'Eco' }] },
  ];
  const milk = product('Milk', '7', ['8']);
  expect(getAttributeEntries([milk], numbers, 'brand')).toMatchObject([{ label: 'Seven' }]);
  expect(filterAndSortProducts([milk], numbers, { ...none, dataBrand: chosen(7) })).toEqual([milk]);
  expect(getProductTags(numbers, milk)).toEqual(['Eco']);
});

// From 150 points the label changes to a rate, 25 points are shown as they are, and without
// `has_vemitos` the quantity is ignored in favour of the plain label.
test.each([
  [{ has_vemitos: true, vemitos_qty: 150 }, ['Novedad', 'Eco', '1 vemito x 100 g']],
  [{ has_vemitos: true, vemitos_qty: '25' }, ['Novedad', 'Eco', '25 Vemitos']],
  [{ vemitos_qty: '25' }, ['Novedad', 'Eco', 'Vemitos']],
])('returns the tags of a product with %j', (points, labels) => {
  // The tags are given in another order than expected, and "unknown" has no option in the
  // definitions, so it must drop out.
  expect(getProductTags(definitions, product('Milk', 'own', ['e', 'unknown', 'v', 'n'], points))).toEqual(labels);
});
