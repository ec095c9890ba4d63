/*
 * Keeps the cart lines of each customer in memory and works out new lists of lines from requests.
 * withNewLine and withChangedLine check a request and return a new list, but don't store it: the
 * caller reads with getCartLines, and stores the result with setCartLines. A ContractError reports
 * a request that the app should not have sent, while a CartError carries a translated message for
 * the customer. Amounts are grams for items in "KG" and pieces for others, and they are text only
 * in requests.
 */
import { getArticleName } from '../catalog/articles';
import {
  type Item,
  type StoreAndLanguage,
  findItemById,
  getMinimumQuantity,
  getCustomOptions,
  formatQuantity,
} from '../catalog/products';
import { isSoldIn } from '../catalog/articles';
import { translator } from '../configuration/texts';
import { ContractError } from '../contract';
import { createResettableState } from '../state';
import type { ChosenOptions, Line } from './sums';

/** A product to add, or a change of the line `item_id`. */
export type LineRequest = {
  /**
   * Empty for a product to add, which withNewLine insists on. withChangedLine uses it to find the
   * line.
   */
  item_id: string;
  product_id: string;
  /**
   * Has to have the format that parseAmount accepts for the item's unit: three decimals for "KG",
   * digits only for pieces.
   */
  qty: string;
  options: readonly { option_id: string; option_value: string }[];
};

/** Converts a line to a request that adds the same product, amount and options. */
export const toLineRequest = ({ item, amount, chosen }: Line): LineRequest => ({
  item_id: '',
  product_id: item.id,
  qty: formatQuantity(amount, item.unit),
  options: Object.entries(chosen).map(([option_id, option_value]) => ({ option_id, option_value })),
});

/** Reason why a product can't be added or changed, written for customers. */
export class CartError extends Error {}

/**
 * The lists are replaced as a whole and not modified in place, so a list that was read earlier
 * keeps its content.
 */
const carts = createResettableState(() => new Map<string, readonly Line[]>());
/**
 * One counter serves the carts of all customers. It goes up before use, so the first line gets the
 * id "9001".
 */
const lastLineId = createResettableState(() => 9000);

export const getCartLines = (customerId: string): readonly Line[] => carts.now.get(customerId) ?? [];

export const setCartLines = (customerId: string, lines: readonly Line[]): void => {
  carts.now.set(customerId, lines);
};

/**
 * Lines wait here, outside the cart, until takeDiscardedLines fetches them.
 */
const discardedLines = createResettableState(() => new Map<string, readonly Line[]>());

/** Empties a cart that can't be taken to another store. */
export function discardCart(customerId: string): void {
  // Has to happen before the cart is emptied, or an empty list would be kept. A second discard
  // replaces lines that weren't taken yet.
  discardedLines.now.set(customerId, getCartLines(customerId));
  setCartLines(customerId, []);
}

/** Returns what the last change of the store has removed from the cart, but only once. */
export function takeDiscardedLines(customerId: string): readonly Line[] {
  const lines = discardedLines.now.get(customerId) ?? [];
  discardedLines.now.delete(customerId);
  return lines;
}

/** Parses a quantity: "3", or "1.250" for 1250 grams. */
function parseAmount(qty: string, unit: Item['unit']): number {
  // The format is strict: "1.25" is rejected for kilograms, and "3.000" for pieces.
  const pattern = unit === 'KG' ? /^\d+\.\d{3}$/ : /^\d+$/;
  if (!pattern.test(qty)) throw new ContractError(`"${qty}" is no quantity of what is sold in ${unit}`);
  // Rounding removes the floating-point error of the product: 1.005 * 1000 gives
  // 1004.9999999999999, which has to become 1005 grams.
  return unit === 'KG' ? Math.round(Number(qty) * 1000) : Number(qty);
}

function parseOptions(
  options: LineRequest['options'],
  item: Item,
  language: StoreAndLanguage['language'],
): ChosenOptions {
  const choices = getCustomOptions(item.article, language);
  for (const { option_id, option_value } of options) {
    // An unknown `option_id` leaves `choice` undefined, and the condition below then fails in the
    // same way as for an unknown value.
    const choice = choices.find(({ id }) => id === option_id);
    if (!choice?.options.some((value) => value.option_value === option_value)) {
      throw new ContractError(`product ${item.id} has no option ${option_id} with the value ${option_value}`);
    }
  }
  // If an `option_id` is repeated, its last value counts.
  const chosen = Object.fromEntries(options.map(({ option_id, option_value }) => [option_id, option_value]));
  // Every choice of the article needs a value. Leaving one out is something the customer can
  // correct, hence the CartError.
  const missingChoice = choices.find(({ id }) => chosen[id] === undefined);
  if (missingChoice)
    throw new CartError(
      translator(language)(`Te falta elegir: ${missingChoice.label}.`, `Please choose: ${missingChoice.label}.`),
    );
  return chosen;
}

/**
 * Stock of an article that states none, in kilograms or pieces. A stated stock of 0 is kept, since
 * the default replaces only undefined.
 */
const DEFAULT_STOCK = 999;

/** Formats a quantity for customers: "3 unidades", "1,250 kg". */
function quantityLabel(amount: number, unit: Item['unit'], language: StoreAndLanguage['language']): string {
  const translate = translator(language);
  // Only the decimal sign depends on the language: 1250 grams are "1,250 kg" in Spanish and "1.250
  // kg" in English.
  if (unit === 'KG')
    return `${translate(formatQuantity(amount, unit).replace('.', ','), formatQuantity(amount, unit))} kg`;
  return amount === 1 ? translate('1 unidad', '1 unit') : translate(`${amount} unidades`, `${amount} units`);
}

function checkAmount(item: Item, amount: number, language: StoreAndLanguage['language']): void {
  const translate = translator(language);
  const name = getArticleName(item.article, language);
  const { stock = DEFAULT_STOCK } = item.article;
  // Stock of items in "KG" is stated in kilograms but amounts are in grams: a stock of 2 allows up
  // to 2000.
  const left = item.unit === 'KG' ? stock * 1000 : stock;
  // Checked first, because the next check would otherwise tell the customer that only 0 are left.
  if (left === 0)
    throw new CartError(translate(`Ahora mismo no nos queda «${name}».`, `We have no “${name}” left right now.`));
  if (amount > left) {
    const rest = quantityLabel(left, item.unit, language);
    throw new CartError(translate(`De «${name}» solo nos quedan ${rest}.`, `We only have ${rest} of “${name}” left.`));
  }
  if (amount < getMinimumQuantity(item)) {
    const minimum = quantityLabel(getMinimumQuantity(item), item.unit, language);
    throw new CartError(translate(`De «${name}» vendemos desde ${minimum}.`, `We sell “${name}” from ${minimum}.`));
  }
}

/**
 * Compares only the choices in `chosen`. If it is empty, the same item id is enough.
 */
const isSameProduct = (line: Line, item: Item, chosen: ChosenOptions) =>
  line.item.id === item.id && Object.entries(chosen).every(([id, value]) => line.chosen[id] === value);

function findItem({ product_id }: LineRequest, { store, language }: StoreAndLanguage): Item {
  // An unknown id breaks the contract, but a known product that this store doesn't sell is
  // explained to the customer by name.
  const item = findItemById(product_id);
  if (!item) throw new ContractError(`there is no product "${product_id}" to be bought`);
  if (isSoldIn(item.article, store)) return item;
  const name = getArticleName(item.article, language);
  throw new CartError(
    translator(language)(`No vendemos «${name}» en tu zona.`, `We don't sell “${name}” in your area.`),
  );
}

/** Increases the amount of `line` by what `lines` already contain of the same product and options. */
export const withExistingAmount = (lines: readonly Line[], line: Line): Line => {
  // Without a matching line the amount stays as it is. The given line is copied, not modified.
  const existing = lines.find((other) => isSameProduct(other, line.item, line.chosen));
  return { ...line, amount: line.amount + (existing?.amount ?? 0) };
};

/** Adds a product. If `lines` already contain it with the same options, this only replaces the quantity. */
export function withNewLine(
  lines: readonly Line[],
  lineRequest: LineRequest,
  locale: StoreAndLanguage,
): readonly Line[] {
  if (lineRequest.item_id !== '') throw new ContractError('a new line has no item_id');
  // The item comes first because its article decides which options are valid and its unit decides
  // how the quantity is read.
  const item = findItem(lineRequest, locale);
  const chosen = parseOptions(lineRequest.options, item, locale.language);
  const amount = parseAmount(lineRequest.qty, item.unit);
  checkAmount(item, amount, locale.language);
  // The existing line keeps its id and its place in the cart. Only the amount changes, so callers
  // that want to add up use withExistingAmount before.
  if (lines.some((line) => isSameProduct(line, item, chosen))) {
    return lines.map((line) => (isSameProduct(line, item, chosen) ? { ...line, amount } : line));
  }
  // Reached only after all checks and only for a product that isn't in the cart yet, so refused
  // requests use up no id.
  lastLineId.now += 1;
  return [...lines, { id: String(lastLineId.now), item, amount, chosen }];
}

/** Changes a line. Without options in the request, the line keeps its own. */
export function withChangedLine(
  lines: readonly Line[],
  lineRequest: LineRequest,
  locale: StoreAndLanguage,
): readonly Line[] {
  const line = lines.find(({ id }) => id === lineRequest.item_id);
  if (!line) {
    throw new CartError(
      translator(locale.language)('Ese producto ya no está en tu carrito.', 'That product is no longer in your cart.'),
    );
  }
  const item = findItem(lineRequest, locale);
  // The article has to stay the same, but the item may differ, so a line can switch to another
  // item of its article, for example one with another unit.
  if (item.article !== line.item.article)
    throw new ContractError(`line ${line.id} doesn't hold the product ${item.id}`);
  const chosen =
    lineRequest.options.length > 0 ? parseOptions(lineRequest.options, item, locale.language) : line.chosen;
  // Read with the unit of the requested item, which may not be the unit that the line had before.
  const amount = parseAmount(lineRequest.qty, item.unit);
  checkAmount(item, amount, locale.language);
  // If another line already has this product with these options, the changed line replaces it.
  return lines
    .filter((other) => other === line || !isSameProduct(other, item, chosen))
    .map((other) => (other === line ? { ...line, item, amount, chosen } : other));
}
