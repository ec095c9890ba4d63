/*
 * Turns articles of the assortment into the products that the app receives, with texts, prices,
 * options and attributes for one store and language. An article is what the shop describes; an
 * item is what can be bought, and its id carries a suffix if the article is sold in two ways. The
 * items are created once, when the module loads, and found by id later. toProduct accepts either
 * form and offers the two items as grouped options only when it gets the bare article.
 */
import type { CustomOption, MeasureUnit, Product } from '@/catalog/product/product.state';
import { type Language, translator } from '../configuration/texts';
import { formatEuros } from '../money';
import { sale } from '../places';
import { VIEW_COUNT } from '../pictures/products';
import { type Article, articles, pickTranslation, getArticleName, getPrice } from './articles';
import { BRAND_ATTRIBUTE_ID, PRODUCT_TAGS_ATTRIBUTE_ID, type Tag, makers, tags } from './attributes';
import type { Choice } from './choices';
import { dealRules } from './deals';

export type StoreAndLanguage = { store: string; language: Language };

/** An article in the form in which it is bought. Articles sold both by weight and by the piece have two items. */
export type Item = { id: string; sku: string; article: Article; unit: MeasureUnit };

/**
 * The suffix goes into both id and sku, which keeps the two items of one article apart: article
 * 123456 with "-KG" gets the id 123456-KG and the sku VM123456-KG.
 */
const createItem = (article: Article, unit: MeasureUnit, suffix = ''): Item => ({
  id: `${article.id}${suffix}`,
  sku: `VM${article.id}${suffix}`,
  article,
  unit,
});

/**
 * An article with a piece weight has no item under its plain id, so findItemById returns undefined
 * for that id and finds only the ids with a suffix.
 */
const createItems = (article: Article): Item[] =>
  article.piece
    ? [createItem(article, 'UN', '-UN'), createItem(article, 'KG', '-KG')]
    : [createItem(article, article.isWeighed ? 'KG' : 'UN')];

const items = new Map(articles.flatMap(createItems).map((item) => [item.id, item]));
export const findItemById = (productId: string) => items.get(productId);

/** Formats an amount as "3" units, or as "1.250" kilograms for 1250 grams. */
export const formatQuantity = (amount: number, unit: MeasureUnit) =>
  unit === 'KG' ? (amount / 1000).toFixed(3) : String(amount);

/**
 * The minimum of an article with a piece weight counts grams, which makes no sense for its item in
 * pieces. That item therefore starts at 1.
 */
export const getMinimumQuantity = ({ article, unit }: Item) => (article.piece && unit === 'UN' ? 1 : article.minimum);

export const getCustomOptions = ({ choices = [] }: Article, language: StoreAndLanguage['language']): CustomOption[] =>
  choices.map((choice) => ({
    id: choice.id,
    label: pickTranslation(choice.name, language),
    position: choice.position,
    options: choice.values.map((value, index) => ({
      option_value: getOptionValueId(choice, index),
      option_label: pickTranslation(value, language),
      position: index + 1,
    })),
  }));

/**
 * The id is the choice's id followed by the position from 1: the second value of choice 301 is
 * 3012. Reordering the values of a choice thus changes which value an id means.
 */
const getOptionValueId = (choice: Choice, index: number) => `${choice.id}${index + 1}`;

/** Price per litre, kilogram or piece. */
function formatUnitPrice({ size, isWeighed }: Article, cents: number, language: StoreAndLanguage['language']): string {
  // Splits "6 x 200 ml" into 6, 200 and ml. The number of packs is optional and counts as 1. The
  // bare size "kg" doesn't match, so the defaults make it 1 kg.
  const [, packs = '1', amount = '1', measure = 'kg'] = /^(?:(\d+) x )?([\d.]+) (\S+)$/.exec(size) ?? [];
  const units: Readonly<Record<string, readonly [of: string, parts: number]>> = {
    g: ['kg', 1000],
    kg: ['kg', 1],
    ml: ['L', 1000],
    cl: ['L', 100],
    L: ['L', 1],
    'uds.': [language === 'en' ? 'unit' : 'ud.', 1],
  };
  const [of, parts] = units[measure] ?? ['kg', 1];
  // Weighed articles already have a price per kilogram. For others, 300 cents for "6 x 200 ml"
  // gives 300 * 1000 / (6 * 200) = 250 cents per litre.
  return `${formatEuros(isWeighed ? cents : Math.round((cents * parts) / (Number(packs) * Number(amount))))}/${of}`;
}

/** Notes on the product page. */
function getProductNotes(article: Article, language: StoreAndLanguage['language']): string[] {
  // Each missing detail spreads an empty array, so the notes keep this order without gaps.
  const translate = translator(language);
  const { care, piece, maximum, deal } = article;
  return [
    ...(care ? [pickTranslation(care, language)] : []),
    ...(piece ? [translate(`Una pieza pesa unos ${piece} g.`, `One piece weighs about ${piece} g.`)] : []),
    ...(maximum ? [translate(`Máximo ${maximum} por compra.`, `At most ${maximum} in one purchase.`)] : []),
    ...(deal ? [`${pickTranslation(dealRules[deal].about, language)}.`] : []),
  ];
}

/**
 * Adds the tag to a new array, because the article's own tags are shared by all stores.
 */
const getTags = (article: Article, store: string): readonly Tag[] =>
  store === sale.store ? ['blackfriday', ...article.tags] : article.tags;

/** Points per unit. For articles sold by weight, the grams that earn one point. */
const formatVemitosQty = ({ points = 0, isWeighed }: Article) => String(isWeighed && points ? 1000 / points : points);

/**
 * Prices go out as text, in euros: a numeric price of 1250 cents becomes "12.50". For a weighed
 * article, 4 points per kilogram are sent as 250, the grams that earn one point.
 */
export function toProduct(sold: Article | Item, { store, language }: StoreAndLanguage): Product {
  // Only an item has the property "article", so an Article must never get a property of that name.
  const isItem = 'article' in sold;
  const article = isItem ? sold.article : sold;
  const { id, sku, unit } = isItem ? sold : createItem(article, article.isWeighed ? 'KG' : 'UN');
  const { before, now } = getPrice(article, store);
  const options = getCustomOptions(article, language);
  // With variants, the custom options move into each variant and the product's own list stays
  // empty. An item has already settled on a unit, so it gets no variants and keeps its options.
  const variants = article.piece && !isItem ? createItems(article) : [];
  // The number of images follows from the id: the remainder plus 1 lies between 1 and VIEW_COUNT,
  // and stays the same for an article.
  return {
    product_id: id,
    sku,
    name: getArticleName(article, language),
    price: formatEuros(before),
    special_price: formatEuros(now),
    numeric_price: (now / 100).toFixed(2),
    pum_text: formatUnitPrice(article, now, language),
    show_unit: article.isWeighed ? 'KG' : '',
    measure_unit: unit,
    min_order_qty: formatQuantity(isItem ? getMinimumQuantity(sold) : article.minimum, unit),
    image_sku: article.id,
    images_count: (Number(article.id) % VIEW_COUNT) + 1,
    has_options: options.length > 0 || variants.length > 0,
    product_options: {
      custom_options: variants.length > 0 ? [] : options,
      grouped_options: variants.map((variant) => ({
        product_id: variant.id,
        sku: variant.sku,
        measure_unit: variant.unit,
        min_order_qty: formatQuantity(getMinimumQuantity(variant), variant.unit),
        custom_options: options,
      })),
    },
    has_vemitos: Boolean(article.points),
    vemitos_qty: formatVemitosQty(article),
    promotion: article.deal ? pickTranslation(dealRules[article.deal].label, language) : '',
    promotion_description: article.deal ? pickTranslation(dealRules[article.deal].about, language) : '',
    more_info: article.maker
      ? translator(language)(`Elaborado por ${makers[article.maker].name}.`, `Made by ${makers[article.maker].name}.`)
      : '',
    product_texts: getProductNotes(article, language),
    attributes: [
      { attribute_id: BRAND_ATTRIBUTE_ID, option_values: article.maker ? [makers[article.maker].id] : [] },
      { attribute_id: PRODUCT_TAGS_ATTRIBUTE_ID, option_values: getTags(article, store).map((tag) => tags[tag].value) },
    ],
    category_id: article.group.id,
    position: article.position,
  };
}
