import { isSameId } from '@/api/parser';
import type { CartLine } from '@/api/catalog.endpoints';
import type { ChosenOption } from '../product/product.state';
import { quantityWith } from '../product/quantity.rules';
import type { Cart, CartItem } from './cart.state';

const valuesOf = (options: readonly Pick<ChosenOption, 'option_value'>[] = []): string =>
  JSON.stringify(options.map(({ option_value }) => String(option_value)).toSorted());

const isSameChoice = (line: CartItem, wish: CartLine): boolean =>
  isSameId(line.product_id, wish.product_id) && valuesOf(line.custom_options) === valuesOf(wish.options);

/** The line that is to be changed, or else the one that holds the same product with the same options. */
const lineFor = (wish: CartLine, lines: readonly CartItem[]): CartItem | undefined =>
  lines.find(({ item_id }) => isSameId(item_id, wish.item_id)) ??
  lines.find((line) => line.qty && isSameChoice(line, wish));

export type LinesToSend = {
  /** Lines that the cart has, as they shall be. */
  changed: CartLine[];
  added: CartLine[];
  /** The changed ones as they are. */
  back: CartLine[];
};

/**
 * What goes out for what the customer wants. Only the backend knows whether a second line of a product would add to the
 * first one or take its place: so that one is changed, to the quantity wanted, or to the sum where it `isMore`.
 */
export function linesToSend(wishes: readonly CartLine[], lines: readonly CartItem[], isMore: boolean): LinesToSend {
  const all = wishes.map((wish) => ({ wish, line: lineFor(wish, lines) }));
  const known = all.flatMap(({ wish, line }) => (line ? [{ wish: { ...wish, item_id: line.item_id }, line }] : []));
  return {
    changed: known.map(({ wish, line }) => ({ ...wish, qty: isMore ? quantityWith(line, wish.qty) : wish.qty })),
    added: all.flatMap(({ wish, line }) => (line ? [] : [{ ...wish, item_id: '' }])),
    back: known.map(({ wish, line }) => ({ ...wish, qty: line.qty })),
  };
}

/** Whether a cart holds what was sent. Of a new line it may hold more: that may have gone out twice. */
export const cartHasLines =
  (sent: readonly CartLine[]) =>
  ({ items = [] }: Cart): boolean =>
    sent.every((wish) => {
      const line = lineFor(wish, items);
      if (!line || (wish.options.length > 0 && !isSameChoice(line, wish))) return false;
      return wish.item_id ? Number(line.qty) === Number(wish.qty) : Number(line.qty) >= Number(wish.qty);
    });
