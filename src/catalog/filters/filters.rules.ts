import { type Id, isSameId } from '@/api/parser';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { BannerCategory, BannerFilter } from '../banners/banners.rules';
import { getOldPriceIfExistsSpecialPrice, getProductNumericPrice } from '../product/product.rules';
import type { Product } from '../product/product.state';
import {
  type AttributeCode,
  type AttributeDefinitions,
  getAtributeFilter,
  getProductAttributeValues,
} from './attributes.rules';
import type { AttributeEntry, CategoryEntry, FiltersState, SortEntry } from './filters.state';

/** Groups of filters that the filters screen can show. */
export const filterOptions = {
  categories: 'categories',
  filter: 'filter',
  brand: 'brand',
  recipes: 'recipes',
  news: 'news',
} as const;
export type FilterGroupKey = keyof typeof filterOptions;

/** Sort orders, as the backend names them. */
export const FilterSortEnum = {
  DEFAULT: 'position',
  NAME_ASC: 'name_asc',
  NAME_DESC: 'name_desc',
  PRICE_ASC: 'price_asc',
  PRICE_DESC: 'price_desc',
  VEMITOS_ASC: 'vemitos_asc',
  VEMITOS_DESC: 'vemitos_desc',
} as const;
export type FilterSort = (typeof FilterSortEnum)[keyof typeof FilterSortEnum];

const createBuiltInSort = (value: string, title_native: FilterSort, label: PlainTextKey): SortEntry => ({
  value,
  title_native,
  label,
  position: '1',
  enable: value === '0',
  is_active: false,
});

/** Built-in sort orders. Used unless the configuration selects some. */
export const filterSortArray: readonly SortEntry[] = [
  createBuiltInSort('0', FilterSortEnum.DEFAULT, 'filteringOptions.order.default'),
  createBuiltInSort('1', FilterSortEnum.NAME_ASC, 'filteringOptions.order.SortByAscendingName'),
  createBuiltInSort('2', FilterSortEnum.NAME_DESC, 'filteringOptions.order.SortByFallingName'),
  createBuiltInSort('3', FilterSortEnum.PRICE_ASC, 'filteringOptions.order.priceFromLowestToHighest'),
  createBuiltInSort('4', FilterSortEnum.PRICE_DESC, 'filteringOptions.order.priceFromHighestTolowest'),
  createBuiltInSort('5', FilterSortEnum.VEMITOS_ASC, 'filteringOptions.order.vemitoByFallin'),
  createBuiltInSort('6', FilterSortEnum.VEMITOS_DESC, 'filteringOptions.order.vemitoByAscendin'),
];

/** Sort order that the configuration selects, with its own label. */
export type ConfiguredSort = { title_native: string; title_custom: string };

/** Returns the sort orders that the configuration lists, in its order. Skips unknown ones. */
export function getConfiguredSortEntries(configured: readonly ConfiguredSort[] = []): SortEntry[] {
  const configuredSorts = new Map(
    configured.map((sort, index) => [sort.title_native, { label: sort.title_custom, index }]),
  );
  return filterSortArray
    .flatMap((entry) => {
      const configuredSort = configuredSorts.get(entry.title_native);
      return configuredSort ? [{ ...entry, ...configuredSort, is_active: true as const }] : [];
    })
    .toSorted((a, b) => a.index - b.index);
}

/** Returns the sort orders with the default one selected. */
export const returnFilterArrayDefault = (entries: readonly SortEntry[]): SortEntry[] =>
  entries.map((entry) => ({ ...entry, enable: entry.value === '0' }));

export const getFilterIsActive = (entries: readonly { enable: boolean }[]): boolean =>
  entries.some(({ enable }) => enable);

/** Returns the `offered` filters with the same ones selected as `before`. */
export const copySelection = <Entry extends { enable: boolean }>(
  before: readonly Entry[],
  offered: readonly Entry[],
  id: keyof Entry,
): Entry[] => {
  const chosen = new Set(before.flatMap((entry) => (entry.enable ? [String(entry[id])] : [])));
  return offered.map((entry) => ({ ...entry, enable: chosen.has(String(entry[id])) }));
};

const includesId = (ids: readonly Id[], id: Id | undefined): boolean => ids.some((other) => isSameId(other, id));

// Available filters

/** Value of the filter "Offers". The backend's tags have no negative values. */
const OFFERS_TAG = -5;

export const isOnOffer = ({ price = '', special_price = '', promotion }: Product) =>
  Boolean(promotion || getOldPriceIfExistsSpecialPrice(price, special_price));

/** Returns the tags or brands of the products. The tags can include "Offers". */
export function getAttributeEntries(
  products: readonly Product[],
  definitions: AttributeDefinitions,
  code: AttributeCode,
): AttributeEntry[] {
  const definition = getAtributeFilter(definitions, code);
  if (!definition) return [];
  const usedValues = new Set(
    products.flatMap(({ attributes }) => getProductAttributeValues(attributes, definition).map(String)),
  );
  const entries = (definition.options ?? [])
    .filter(({ value }) => usedValues.has(String(value)))
    .map((option) => ({ ...option, enable: false }));
  const offers = code === 'product_tags' && products.some(isOnOffer);
  return offers ? [...entries, { value: OFFERS_TAG, label: strings('product.offer'), enable: false }] : entries;
}

/** Compares numbers by value, and strings by character code: "Z" comes before "a" on every device. */
const compareValues = (a: string | number, b: string | number) => Number(a > b) - Number(a < b);

const toCategoryEntry = ({ category_id, name }: BannerCategory): CategoryEntry => ({
  category_id,
  label: name,
  enable: false,
});

export const toCategoryEntries = (categories: readonly BannerCategory[] = []): CategoryEntry[] =>
  categories.map(toCategoryEntry).toSorted((a, b) => compareValues(a.label, b.label));

// Filters that a banner selects

const isSelectedByBanner = (filters: readonly BannerFilter[], attribute: string, value: Id): boolean =>
  filters.some(({ attribute_id, option_values }) => attribute_id === attribute && includesId(option_values, value));

/** Returns filters for a banner's categories, in the banner's order. */
export const getBannerCategoryEntries = (
  categories: readonly BannerCategory[] = [],
  filters: readonly BannerFilter[] = [],
): CategoryEntry[] =>
  categories
    .map(toCategoryEntry)
    .map((entry) => ({ ...entry, enable: isSelectedByBanner(filters, 'category', entry.category_id) }));

/** Returns the tags or brands with those selected that a banner preselects. */
export const applyBannerSelection = (
  entries: readonly AttributeEntry[],
  filters: readonly BannerFilter[],
  code: AttributeCode,
): AttributeEntry[] =>
  entries.map((entry) => ({
    ...entry,
    enable:
      entry.value === OFFERS_TAG
        ? filters.some(({ attribute_id }) => attribute_id === 'special_price')
        : isSelectedByBanner(filters, code, entry.value),
  }));

// Filtering and sorting

const getSelectedValues = (entries: readonly AttributeEntry[]) =>
  entries.filter(({ enable }) => enable).map(({ value }) => value);

/**
 * Returns the products with any of the selected values, or all products if none is selected. If "Offers" is selected,
 * the offers come first.
 */
function filterByAttribute<Each extends Product>(
  products: readonly Each[],
  entries: readonly AttributeEntry[],
  definitions: AttributeDefinitions,
  code: AttributeCode,
): readonly Each[] {
  const definition = getAtributeFilter(definitions, code);
  const chosen = getSelectedValues(entries);
  if (!definition || chosen.length === 0) return products;
  const offers = chosen.includes(OFFERS_TAG) ? products.filter(isOnOffer) : [];
  const isOffer = new Set(offers);
  const hasChosenValue = ({ attributes }: Each) =>
    getProductAttributeValues(attributes, definition).some((value) => includesId(chosen, value));
  return [...offers, ...products.filter((product) => !isOffer.has(product) && hasChosenValue(product))];
}

/**
 * Returns the products of the selected categories, each only once. Returns the whole list if none is selected. Customers
 * can select one category, but a banner can preselect several.
 */
function filterByCategory<Each extends Product>(products: readonly Each[], entries: readonly CategoryEntry[]) {
  const chosen = entries.filter(({ enable }) => enable).map(({ category_id }) => category_id);
  if (chosen.length === 0) return products;
  const seenIds = new Set<Id>();
  return products.filter(({ category_id, product_id }) => {
    const isNew = includesId(chosen, category_id) && !seenIds.has(product_id);
    if (isNew) seenIds.add(product_id);
    return isNew;
  });
}

const priceOf = (product: Product) => Number(getProductNumericPrice(product)) || 0;
const pointsOf = ({ has_vemitos, vemitos_qty }: Product) => (has_vemitos && Number(vemitos_qty)) || 0;

type Comparator = (a: Product, b: Product) => number;
const compareBy =
  (key: (product: Product) => string | number): Comparator =>
  (a, b) =>
    compareValues(key(a), key(b));
const reverseComparator =
  (order: Comparator): Comparator =>
  (a, b) =>
    order(b, a);

const comparators: Partial<Record<FilterSort, Comparator>> = {
  name_asc: compareBy(({ name }) => name),
  name_desc: reverseComparator(compareBy(({ name }) => name)),
  price_asc: compareBy(priceOf),
  price_desc: reverseComparator(compareBy(priceOf)),
  vemitos_asc: compareBy(pointsOf),
  vemitos_desc: reverseComparator(compareBy(pointsOf)),
};

/** Returns the products that match every group of filters, sorted. */
export function filterAndSortProducts<Each extends Product>(
  products: readonly Each[],
  definitions: AttributeDefinitions,
  { dataBrand, dataFilter, dataCategories, dataOrder }: FiltersState,
): Each[] {
  const withBrand = filterByAttribute(products, dataBrand, definitions, 'brand');
  const withTag = filterByAttribute(withBrand, dataFilter, definitions, 'product_tags');
  const filtered = filterByCategory(withTag, dataCategories);
  const order = comparators[dataOrder.find(({ enable }) => enable)?.title_native ?? FilterSortEnum.DEFAULT];
  return order ? filtered.toSorted(order) : [...filtered];
}
