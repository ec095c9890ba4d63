import { nameOf } from '../catalog/articles';
import { type Item, type StoreAndLanguage, itemOf, leastOf, optionsOf, quantityText } from '../catalog/products';
import { isSoldIn } from '../catalog/articles';
import { speak } from '../configuration/texts';
import { ContractError } from '../contract';
import { resettable } from '../state';
import type { Chosen, Line } from './sums';

/** A product to add, or a change of the line `item_id`. */
export type Wish = {
  item_id: string;
  product_id: string;
  qty: string;
  options: readonly { option_id: string; option_value: string }[];
};

/** Request that adds the content of a line again. */
export const wishOf = ({ item, amount, chosen }: Line): Wish => ({
  item_id: '',
  product_id: item.id,
  qty: quantityText(amount, item.unit),
  options: Object.entries(chosen).map(([option_id, option_value]) => ({ option_id, option_value })),
});

/** Thrown if a product can't be added or changed. Customers see the message. */
export class Refusal extends Error {}

const carts = resettable(() => new Map<string, readonly Line[]>());
const numbers = resettable(() => 9000);

export const linesOf = (customerId: string): readonly Line[] => carts.now.get(customerId) ?? [];

export const setLines = (customerId: string, lines: readonly Line[]): void => {
  carts.now.set(customerId, lines);
};

/** Parses a quantity: "3", or "1.250" for 1250 grams. */
function amountIn(qty: string, unit: Item['unit']): number {
  const pattern = unit === 'KG' ? /^\d+\.\d{3}$/ : /^\d+$/;
  if (!pattern.test(qty)) throw new ContractError(`"${qty}" is no quantity of what is sold in ${unit}`);
  return unit === 'KG' ? Math.round(Number(qty) * 1000) : Number(qty);
}

function chosenIn(options: Wish['options'], item: Item, language: StoreAndLanguage['language']): Chosen {
  const choices = optionsOf(item.article, language);
  for (const { option_id, option_value } of options) {
    const choice = choices.find(({ id }) => id === option_id);
    if (!choice?.options.some((value) => value.option_value === option_value)) {
      throw new ContractError(`product ${item.id} has no option ${option_id} with the value ${option_value}`);
    }
  }
  const chosen = Object.fromEntries(options.map(({ option_id, option_value }) => [option_id, option_value]));
  const open = choices.find(({ id }) => chosen[id] === undefined);
  if (open) throw new Refusal(speak(language)(`Te falta elegir: ${open.label}.`, `Please choose: ${open.label}.`));
  return chosen;
}

const PLENTY = 999;

/** Formats a quantity for customers: "3 unidades", "1,250 kg". */
function told(amount: number, unit: Item['unit'], language: StoreAndLanguage['language']): string {
  const say = speak(language);
  if (unit === 'KG') return `${say(quantityText(amount, unit).replace('.', ','), quantityText(amount, unit))} kg`;
  return amount === 1 ? say('1 unidad', '1 unit') : say(`${amount} unidades`, `${amount} units`);
}

function checkAmount(item: Item, amount: number, language: StoreAndLanguage['language']): void {
  const say = speak(language);
  const name = nameOf(item.article, language);
  const { stock = PLENTY } = item.article;
  const left = item.unit === 'KG' ? stock * 1000 : stock;
  if (left === 0) throw new Refusal(say(`Ahora mismo no nos queda «${name}».`, `We have no “${name}” left right now.`));
  if (amount > left) {
    const rest = told(left, item.unit, language);
    throw new Refusal(say(`De «${name}» solo nos quedan ${rest}.`, `We only have ${rest} of “${name}” left.`));
  }
  if (amount < leastOf(item)) {
    const least = told(leastOf(item), item.unit, language);
    throw new Refusal(say(`De «${name}» vendemos desde ${least}.`, `We sell “${name}” from ${least}.`));
  }
}

const isSame = (line: Line, item: Item, chosen: Chosen) =>
  line.item.id === item.id && Object.entries(chosen).every(([id, value]) => line.chosen[id] === value);

function itemFor({ product_id }: Wish, { store, language }: StoreAndLanguage): Item {
  const item = itemOf(product_id);
  if (!item) throw new ContractError(`there is no product "${product_id}" to be bought`);
  if (isSoldIn(item.article, store)) return item;
  const name = nameOf(item.article, language);
  throw new Refusal(speak(language)(`No vendemos «${name}» en tu zona.`, `We don't sell “${name}” in your area.`));
}

/** Increases the line's amount by what the cart already contains of the same product and options. */
export const onTopOf = (lines: readonly Line[], line: Line): Line => {
  const held = lines.find((other) => isSame(other, line.item, line.chosen));
  return { ...line, amount: line.amount + (held?.amount ?? 0) };
};

/** Adds a product. If the cart contains it with the same options, this only replaces the quantity. */
export function withNewLine(lines: readonly Line[], wish: Wish, reader: StoreAndLanguage): readonly Line[] {
  if (wish.item_id !== '') throw new ContractError('a new line has no item_id');
  const item = itemFor(wish, reader);
  const chosen = chosenIn(wish.options, item, reader.language);
  const amount = amountIn(wish.qty, item.unit);
  checkAmount(item, amount, reader.language);
  if (lines.some((line) => isSame(line, item, chosen))) {
    return lines.map((line) => (isSame(line, item, chosen) ? { ...line, amount } : line));
  }
  numbers.now += 1;
  return [...lines, { id: String(numbers.now), item, amount, chosen }];
}

/** Changes a line. Without options in the request, the line keeps its own. */
export function withChangedLine(lines: readonly Line[], wish: Wish, reader: StoreAndLanguage): readonly Line[] {
  const line = lines.find(({ id }) => id === wish.item_id);
  if (!line) {
    throw new Refusal(
      speak(reader.language)('Ese producto ya no está en tu carrito.', 'That product is no longer in your cart.'),
    );
  }
  const item = itemFor(wish, reader);
  if (item.article !== line.item.article)
    throw new ContractError(`line ${line.id} doesn't hold the product ${item.id}`);
  const chosen = wish.options.length > 0 ? chosenIn(wish.options, item, reader.language) : line.chosen;
  const amount = amountIn(wish.qty, item.unit);
  checkAmount(item, amount, reader.language);
  // Merge another line that is now identical.
  return lines
    .filter((other) => other === line || !isSame(other, item, chosen))
    .map((other) => (other === line ? { ...line, item, amount, chosen } : other));
}
