/*
 * Calculates prices, points, promotion discounts and piece counts of cart lines, and converts
 * lines to the items of the cart response. Prices depend on the store, so it is passed along with
 * the lines. Prices and points are worked out line by line, whereas promotions are worked out by
 * article over the whole cart. None of these functions change the lines or leave out unsold
 * articles by themselves: callers filter with getLinesSoldIn first.
 */
import type { CartItem } from '@/catalog/cart/cart.state';
import type { AppliedPromotion } from '@/catalog/promotion/promotion.state';
import { type Article, pickTranslation, isSoldIn, getArticleName, getPrice } from '../catalog/articles';
import { dealRules } from '../catalog/deals';
import {
  type Item,
  type StoreAndLanguage,
  getMinimumQuantity,
  getCustomOptions,
  toProduct,
  formatQuantity,
} from '../catalog/products';
import { formatEuros } from '../money';

/** Chosen option values, by choice id. */
export type ChosenOptions = Readonly<Record<string, string>>;

/** A cart line. The amount is in grams if the item's unit is "KG", otherwise in pieces. */
export type Line = { id: string; item: Item; amount: number; chosen: ChosenOptions };

/** Price in cents, before promotions. A piece of an article sold by weight is priced by its usual weight. */
export function getLinePrice({ item: { article, unit }, amount }: Line, store: string): number {
  const { now } = getPrice(article, store);
  // Turns pieces into grams with the usual weight: 3 pieces of 150 grams are 450 grams. For
  // articles not sold by weight, the result goes unused.
  const grams = unit === 'KG' ? amount : amount * (article.piece ?? 0);
  // The price of a weighed article is per kilogram: 450 grams at 400 cents cost 180 cents.
  // Rounding happens once for the whole line.
  return article.isWeighed ? Math.round((now * grams) / 1000) : now * amount;
}

/** Articles sold by weight earn their points per kilogram. */
function getLinePoints({ item: { article, unit }, amount }: Line): number {
  const { points = 0, piece = 0, isWeighed } = article;
  const grams = unit === 'KG' ? amount : amount * piece;
  // Fractions of a point are dropped: 5 points per kilogram on 1250 grams are 6.25, which gives 6.
  return isWeighed ? Math.floor((points * grams) / 1000) : points * amount;
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

/** Promotion discounts by article. The lines of an article count together. */
function getArticleDiscounts(lines: readonly Line[], store: string): { article: Article; cents: number }[] {
  const pieces = new Map<Article, number>();
  // The map is keyed by the article object, so lines that differ only in their options add up: 2
  // pieces in one line and 1 in another count as 3 for the deal.
  for (const { item, amount } of lines) pieces.set(item.article, (pieces.get(item.article) ?? 0) + amount);
  return [...pieces]
    .map(([article, amount]) => ({
      article,
      cents: article.deal ? dealRules[article.deal].discount(amount, getPrice(article, store).now) : 0,
    }))
    .filter(({ cents }) => cents > 0);
}

/**
 * Has to get all lines in one call. Adding up the results of single lines could miss deals that
 * need several pieces.
 */
export const getTotalDiscount = (lines: readonly Line[], store: string) =>
  sum(getArticleDiscounts(lines, store).map(({ cents }) => cents));

export const getTotalPoints = (lines: readonly Line[]) => sum(lines.map(getLinePoints));

/** A line in kilograms counts as one piece. */
export const countCartPieces = (lines: readonly Line[]) =>
  sum(lines.map(({ item, amount }) => (item.unit === 'KG' ? 1 : amount)));

/**
 * Explains the total discount article by article. Articles without a discount are left out, and
 * the amounts are positive here.
 */
export const getAppliedPromotions = (
  lines: readonly Line[],
  { store, language }: StoreAndLanguage,
): AppliedPromotion[] =>
  getArticleDiscounts(lines, store).map(({ article, cents }) => ({
    name: `${article.deal ? pickTranslation(dealRules[article.deal].label, language) : ''} · ${getArticleName(article, language)}`,
    discount: formatEuros(cents),
  }));

function describeChosenOptions(
  { item, chosen }: Line,
  language: StoreAndLanguage['language'],
): CartItem['custom_options'] {
  // A line stores only option ids and values, so the labels are looked up in the current language
  // each time. The result follows the order of the article's choices and leaves out those without
  // a matching value.
  return getCustomOptions(item.article, language).flatMap(({ id, label, position, options }) => {
    const value = options.find(({ option_value }) => option_value === chosen[id]);
    return value
      ? [{ option_id: id, option_value: value.option_value, label, value: value.option_label, position }]
      : [];
  });
}

/**
 * `price` comes from the product, while `row_total` is for the whole amount of the line, before
 * promotions. `qty` is formatted with the item's unit, as in toLineRequest. A line that earns no
 * points gets an empty `vemitos_qty`.
 */
export function toCartItem(line: Line, locale: StoreAndLanguage): CartItem {
  const { id, item, amount } = line;
  const product = toProduct(item, locale);
  return {
    item_id: id,
    item_type: 'cart',
    product_id: item.id,
    sku: item.sku,
    name: product.name,
    qty: formatQuantity(amount, item.unit),
    min_order_qty: formatQuantity(getMinimumQuantity(item), item.unit),
    measure_unit: item.unit,
    show_unit: product.show_unit,
    price: product.price,
    special_price: product.special_price,
    row_total: formatEuros(getLinePrice(line, locale.store)),
    image: product.image_sku,
    promotion: product.promotion,
    has_options: product.has_options,
    has_vemitos: product.has_vemitos,
    vemitos_qty: getLinePoints(line) > 0 ? String(getLinePoints(line)) : '',
    custom_options: describeChosenOptions(line, locale.language),
  };
}

/** Lines with articles that the store sells. */
export const getLinesSoldIn = (lines: readonly Line[], store: string) =>
  lines.filter(({ item }) => isSoldIn(item.article, store));

/**
 * Before promotions. An empty cart gives 0.
 */
export const getSubtotal = (lines: readonly Line[], store: string) =>
  sum(lines.map((line) => getLinePrice(line, store)));
