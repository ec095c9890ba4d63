/*
 * Flattens the department trees into one list of articles and a matching category tree, once,
 * while the module loads. Building the menu drives it all: addShelf walks down the shelves, hands
 * path, tags and care advice on to each level, and calls addRow, which appends to the shared
 * article list. That list and the set of used ids must therefore exist before the menu is built.
 * The functions at the end work on finished articles and decide availability, price and name for a
 * store or language.
 */
import type { Language } from '../configuration/texts';
import { islands, sale } from '../places';
import type { DrawProduct } from '../pictures/packs';
import { departments } from './assortment';
import { type Maker, type Tag, makers } from './attributes';
import type { ArticleDetails, BilingualText, Price, Row, Shelf, Size } from './shelf';

export type CategoryNode = {
  id: string;
  name: BilingualText;
  /** Category ids from the top level down to this one. */
  path: readonly string[];
  children: readonly CategoryNode[];
};

/** A product of the assortment. */
export type Article = Omit<ArticleDetails, 'tags'> & {
  id: string;
  name: BilingualText;
  size: Size;
  maker: Maker | undefined;
  /** In euros, per unit or per kilogram. */
  price: Price;
  isWeighed: boolean;
  minimum: number;
  tags: readonly Tag[];
  care: BilingualText | undefined;
  group: Pick<CategoryNode, 'id' | 'name' | 'path'>;
  /** Position in the assortment. */
  position: number;
  picture: DrawProduct;
};

const usedIds = new Set<string>();

/** Creates an id from a text, so that ids usually stay the same when other products are added. */
function createId(text: string, digits: number): string {
  // Six digits give ids from 100000 to 999999, four digits 1000 to 9999. With four digits the text
  // "AB" hashes to 65 * 31 + 66 = 2081 and becomes 3081.
  const [first, range] = [10 ** (digits - 1), 9 * 10 ** (digits - 1)];
  let code = 0;
  for (const letter of text) code = (code * 31 + (letter.codePointAt(0) ?? 0)) % range;
  // On a collision the next free number is taken, wrapping at the end of the range, so the order
  // of creation decides who keeps the hashed id.
  while (usedIds.has(String(first + code))) code = (code + 1) % range;
  usedIds.add(String(first + code));
  return String(first + code);
}

type Inherited = { path: readonly string[]; place: string; tags: readonly Tag[]; care?: BilingualText };

const allArticles: Article[] = [];

function addRow([name, size, price, picture, details = {}]: Row, group: CategoryNode, shelf: Inherited): void {
  const { tags = [], minimum, ...rest } = details;
  const isWeighed = size === 'kg';
  // An array also counts as an object, so `length` tells a [before, now] pair from a map of prices
  // by maker. The map gives one article per maker; otherwise there is a single article without
  // one.
  const prices: readonly (readonly [Maker | undefined, Price])[] =
    typeof price === 'object' && !('length' in price)
      ? (Object.entries(price) as [Maker, Price][])
      : [[undefined, price]];
  for (const [maker, makerPrice] of prices) {
    allArticles.push({
      ...rest,
      id: createId(`${name} ${maker} ${size}`, 6),
      name,
      size,
      maker,
      price: makerPrice,
      isWeighed,
      minimum: minimum ?? (isWeighed ? 150 : 1),
      tags: [
        ...new Set([
          ...tags,
          ...shelf.tags,
          ...(details.points ? (['vemitos'] as const) : []),
          ...(maker === 'velmarket' ? (['velmarket'] as const) : []),
        ]),
      ],
      care: shelf.care,
      group,
      position: allArticles.length + 1,
      picture,
    });
  }
}

function addShelf(shelf: Shelf, above: Inherited): CategoryNode {
  const place = `${above.place}/${shelf.name}`;
  // The hash covers the names of all levels above, so renaming a department also changes the ids
  // of its shelves.
  const id = createId(place, 4);
  const inherited: Inherited = {
    path: [...above.path, id],
    place,
    tags: [...(shelf.tags ?? []), ...above.tags],
    care: shelf.personalCare ?? above.care,
  };
  const children = 'shelves' in shelf ? shelf.shelves.map((child) => addShelf(child, inherited)) : [];
  const group = { id, name: shelf.name, path: inherited.path, children };
  if ('rows' in shelf) for (const row of shelf.rows) addRow(row, group, inherited);
  return group;
}

/** Top-level categories, with their menu icon. */
export const menu = departments.map((department) => ({
  ...addShelf(department, { path: [], place: '', tags: [] }),
  icon: department.icon,
  isFiltered: department.filters === true,
}));

export const articles: readonly Article[] = allArticles;

/** Every island except the first one, Gran Canaria, lacks some articles. */
export function isSoldIn(article: Article, store: string): boolean {
  const island = islands.findIndex((island) => island.store === store);
  // Index 0 and an unknown store (-1) sell everything. Article 100000 leaves remainder 3, so only
  // the island at index 3 lacks it.
  return island < 1 || Number(article.id) % 19 !== island;
}

const SALE_FACTOR = 0.85;

/** Returns the usual price and the current one, in cents. */
export function getPrice({ price }: Article, store: string): { before: number; now: number } {
  const [before, now = before] = typeof price === 'number' ? [price] : price;
  const freight = islands.find((island) => island.store === store)?.freight ?? 0;
  const cents = (amount: number) => Math.round(amount * (100 + freight));
  // The sale applies to the rounded current price only: 6.75 without freight is 675 cents, then
  // 573.75, so 574. With a freight of 3, the same 6.75 gives 695.25, so 695.
  return { before: cents(before), now: store === sale.store ? Math.round(cents(now) * SALE_FACTOR) : cents(now) };
}

const localizeDecimals = (text: string, language: Language) =>
  language === 'en' ? text : text.replace(/(\d)\.(\d)/, '$1,$2');

/**
 * A text without " / " is returned whole in English instead of undefined.
 */
export const pickTranslation = (names: BilingualText, language: Language) =>
  names.split(' / ')[language === 'en' ? 1 : 0] ?? names;

/** Full name, for example "Leche entera Velmarket 1 L". */
export function getArticleName({ name, maker, size, isWeighed }: Article, language: Language): string {
  const pack = isWeighed || size === '1 uds.' ? '' : localizeDecimals(size, language);
  // Filtering drops a missing maker and an empty pack, so no double spaces appear.
  return [
    pickTranslation(name, language),
    maker && makers[maker].name,
    language === 'en' ? pack.replace('uds.', 'units') : pack,
  ]
    .filter(Boolean)
    .join(' ');
}
