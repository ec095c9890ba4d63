import { type Id, isSameId } from '@/api/parser';
import { type PlainTextKey, strings } from '@/ui/texts';
import type { BannerCategory, BannerFilter } from '../banners/banners.rules';
import { getOldPriceIfExistsSpecialPrice, getProductNumericPrice } from '../product/product.rules';
import type { Product } from '../product/product.state';
import { type AttributeCode, type Definitions, getAtributeFilter, valuesOf } from './attributes.rules';
import type { AttributeEntry, CategoryEntry, FiltersState, SortEntry } from './filters.state';

/** What the filters screen lists. */
export const filterOptions = {
  categories: 'categories',
  filter: 'filter',
  brand: 'brand',
  recipes: 'recipes',
  news: 'news',
} as const;
export type FilterOption = keyof typeof filterOptions;

/** The backend's names of the sort orders. */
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

const builtIn = (value: string, title_native: FilterSort, label: PlainTextKey): SortEntry => ({
  value,
  title_native,
  label,
  position: '1',
  enable: value === '0',
  is_active: false,
});

/** The sort orders that the app offers by itself. */
export const filterSortArray: readonly SortEntry[] = [
  builtIn('0', FilterSortEnum.DEFAULT, 'filteringOptions.order.default'),
  builtIn('1', FilterSortEnum.NAME_ASC, 'filteringOptions.order.SortByAscendingName'),
  builtIn('2', FilterSortEnum.NAME_DESC, 'filteringOptions.order.SortByFallingName'),
  builtIn('3', FilterSortEnum.PRICE_ASC, 'filteringOptions.order.priceFromLowestToHighest'),
  builtIn('4', FilterSortEnum.PRICE_DESC, 'filteringOptions.order.priceFromHighestTolowest'),
  builtIn('5', FilterSortEnum.VEMITOS_ASC, 'filteringOptions.order.vemitoByFallin'),
  builtIn('6', FilterSortEnum.VEMITOS_DESC, 'filteringOptions.order.vemitoByAscendin'),
];

/** A sort order that the configuration selects, under a name of its own. */
export type ConfiguredSort = { title_native: string; title_custom: string };

/** The selected sort orders, in the configuration's order; names that the app doesn't know are left out. */
export function sortEntriesByConfig(configured: readonly ConfiguredSort[] = []): SortEntry[] {
  const places = new Map(configured.map((sort, index) => [sort.title_native, { label: sort.title_custom, index }]));
  return filterSortArray
    .flatMap((entry) => {
      const place = places.get(entry.title_native);
      return place ? [{ ...entry, ...place, is_active: true as const }] : [];
    })
    .toSorted((a, b) => a.index - b.index);
}

/** The sort orders with the first one chosen again. */
export const returnFilterArrayDefault = (entries: readonly SortEntry[]): SortEntry[] =>
  entries.map((entry) => ({ ...entry, enable: entry.value === '0' }));

export const getFilterIsActive = (entries: readonly { enable: boolean }[]): boolean =>
  entries.some(({ enable }) => enable);

/** The entries offered now, chosen as they were before. */
export const chosenAs = <Entry extends { enable: boolean }>(
  before: readonly Entry[],
  offered: readonly Entry[],
  id: keyof Entry,
): Entry[] => {
  const chosen = new Set(before.flatMap((entry) => (entry.enable ? [String(entry[id])] : [])));
  return offered.map((entry) => ({ ...entry, enable: chosen.has(String(entry[id])) }));
};

const isAmong = (ids: readonly Id[], id: Id): boolean => ids.some((other) => isSameId(other, id));

// What there is to choose from

/** The value of the entry that stands for offers; no tag of the backend is a negative number. */
const OFFER = -5;

export const isOnOffer = ({ price = '', special_price = '', promotion }: Product) =>
  Boolean(promotion || getOldPriceIfExistsSpecialPrice(price, special_price));

/** The tags or the brands that the products carry, and the offers beside the tags. */
export function attributeEntries(
  products: readonly Product[],
  definitions: Definitions,
  code: AttributeCode,
): AttributeEntry[] {
  const definition = getAtributeFilter(definitions, code);
  if (!definition) return [];
  const carried = new Set(products.flatMap(({ attributes }) => valuesOf(attributes, definition).map(String)));
  const entries = (definition.options ?? [])
    .filter(({ value }) => carried.has(String(value)))
    .map((option) => ({ ...option, enable: false }));
  const offers = code === 'product_tags' && products.some(isOnOffer);
  return offers ? [...entries, { value: OFFER, label: strings('product.offer'), enable: false }] : entries;
}

/** Code order, the same on every device: upper case stands before lower case. */
const compare = (a: string | number, b: string | number) => Number(a > b) - Number(a < b);

const categoryEntry = ({ category_id, name }: BannerCategory): CategoryEntry => ({
  category_id,
  label: name,
  enable: false,
});

export const categoryEntries = (categories: readonly BannerCategory[] = []): CategoryEntry[] =>
  categories.map(categoryEntry).toSorted((a, b) => compare(a.label, b.label));

// What a banner has chosen already

const isChosenBy = (filters: readonly BannerFilter[], attribute: string, value: Id): boolean =>
  filters.some(({ attribute_id, option_values }) => attribute_id === attribute && isAmong(option_values, value));

/** The categories in the banner's own order. */
export const categoriesOfBanner = (
  categories: readonly BannerCategory[] = [],
  filters: readonly BannerFilter[] = [],
): CategoryEntry[] =>
  categories
    .map(categoryEntry)
    .map((entry) => ({ ...entry, enable: isChosenBy(filters, 'category', entry.category_id) }));

export const chosenByBanner = (
  entries: readonly AttributeEntry[],
  filters: readonly BannerFilter[],
  code: AttributeCode,
): AttributeEntry[] =>
  entries.map((entry) => ({
    ...entry,
    enable:
      entry.value === OFFER
        ? filters.some(({ attribute_id }) => attribute_id === 'special_price')
        : isChosenBy(filters, code, entry.value),
  }));

// Filtering and sorting

const chosenValues = (entries: readonly AttributeEntry[]) =>
  entries.filter(({ enable }) => enable).map(({ value }) => value);

/** The products with any of the chosen values; all offers come first where offers are chosen. */
function withAttribute<Each extends Product>(
  products: readonly Each[],
  entries: readonly AttributeEntry[],
  definitions: Definitions,
  code: AttributeCode,
): readonly Each[] {
  const definition = getAtributeFilter(definitions, code);
  const chosen = chosenValues(entries);
  if (!definition || chosen.length === 0) return products;
  const offers = chosen.includes(OFFER) ? products.filter(isOnOffer) : [];
  const isOffer = new Set(offers);
  const carries = ({ attributes }: Each) => valuesOf(attributes, definition).some((value) => isAmong(chosen, value));
  return [...offers, ...products.filter((product) => !isOffer.has(product) && carries(product))];
}

/** The products of the chosen category, each once: one may stand in the list for each of its places. */
function inCategory<Each extends Product>(products: readonly Each[], entries: readonly CategoryEntry[]) {
  const chosen = entries.find(({ enable }) => enable);
  if (!chosen) return products;
  const seen = new Set<Id>();
  return products.filter(({ category_id, product_id }) => {
    const isNew = isSameId(category_id, chosen.category_id) && !seen.has(product_id);
    if (isNew) seen.add(product_id);
    return isNew;
  });
}

const priceOf = (product: Product) => Number(getProductNumericPrice(product)) || 0;
const pointsOf = ({ has_vemitos, vemitos_qty }: Product) => (has_vemitos && Number(vemitos_qty)) || 0;

type Order = (a: Product, b: Product) => number;
const by =
  (key: (product: Product) => string | number): Order =>
  (a, b) =>
    compare(key(a), key(b));
const descending =
  (order: Order): Order =>
  (a, b) =>
    order(b, a);

const orders: Partial<Record<FilterSort, Order>> = {
  name_asc: by(({ name }) => name),
  name_desc: descending(by(({ name }) => name)),
  price_asc: by(priceOf),
  price_desc: descending(by(priceOf)),
  vemitos_asc: by(pointsOf),
  vemitos_desc: descending(by(pointsOf)),
};

/** The loaded products that match every group of choices, in the chosen order. */
export function filterProducts<Each extends Product>(
  products: readonly Each[],
  definitions: Definitions,
  { dataBrand, dataFilter, dataCategories, dataOrder }: FiltersState,
): Each[] {
  const ofBrand = withAttribute(products, dataBrand, definitions, 'brand');
  const tagged = withAttribute(ofBrand, dataFilter, definitions, 'product_tags');
  const found = inCategory(tagged, dataCategories);
  const order = orders[dataOrder.find(({ enable }) => enable)?.title_native ?? FilterSortEnum.DEFAULT];
  return order ? found.toSorted(order) : [...found];
}
