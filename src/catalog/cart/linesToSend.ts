import { isSameId } from '@/api/parser';
import type { RequestLine } from '../catalog.endpoints';
import type { ChosenOption } from '../product/product.state';
import { addQuantities } from '../product/quantity.rules';
import type { Cart, CartItem } from './cart.state';

/** Returns a string that is the same for the same options, in any order. */
export const toOptionsKey = (options: readonly Pick<ChosenOption, 'option_value'>[] = []): string =>
  JSON.stringify(options.map(({ option_value }) => String(option_value)).toSorted());

const hasSameProductAndOptions = (line: CartItem, newLine: RequestLine): boolean =>
  isSameId(line.product_id, newLine.product_id) && toOptionsKey(line.custom_options) === toOptionsKey(newLine.options);

/** Returns the cart line to change: the one with the same id, or else the one with the same product and options. */
export const findLineToChange = (newLine: RequestLine, lines: readonly CartItem[]): CartItem | undefined =>
  lines.find(({ item_id }) => isSameId(item_id, newLine.item_id)) ??
  lines.find((line) => line.qty && hasSameProductAndOptions(line, newLine));

/**
 * Returns another line of the same product that already has the options that `newLine` chooses for its own line. Returns
 * `undefined` if they aren't new.
 */
export function findLineWithNewOptions(newLine: RequestLine, lines: readonly CartItem[]): CartItem | undefined {
  const changed = newLine.item_id && lines.find(({ item_id }) => isSameId(item_id, newLine.item_id));
  if (!changed || hasSameProductAndOptions(changed, newLine)) return undefined;
  return lines.find((line) => line.qty && hasSameProductAndOptions(line, newLine));
}

export type LinesToSend = {
  /** Existing lines with their new quantities. */
  changed: RequestLine[];
  added: RequestLine[];
  /** The changed lines with their old quantities, to undo the change. */
  original: RequestLine[];
};

/**
 * Splits products into lines to change and lines to add. A product that is already in the cart with the same options
 * must be changed: only the backend knows whether adding it again would raise its quantity or replace it. If
 * `addsToExisting` is true, the new quantity is added to the one in the cart.
 */
export function getLinesToSend(
  newLines: readonly RequestLine[],
  lines: readonly CartItem[],
  addsToExisting: boolean,
): LinesToSend {
  const matches = newLines.map((newLine) => ({ newLine, line: findLineToChange(newLine, lines) }));
  const existing = matches.flatMap(({ newLine, line }) =>
    line ? [{ newLine: { ...newLine, item_id: line.item_id }, line }] : [],
  );
  return {
    changed: existing.map(({ newLine, line }) => ({
      ...newLine,
      qty: addsToExisting ? addQuantities(line, newLine.qty) : newLine.qty,
    })),
    added: matches.flatMap(({ newLine, line }) => (line ? [] : [{ ...newLine, item_id: '' }])),
    original: existing.map(({ newLine, line }) => ({ ...newLine, qty: line.qty })),
  };
}

/**
 * Returns a predicate that is true for a cart with the `sent` lines. A new line may have a higher quantity, because
 * phones may repeat the request.
 */
export const cartHasLines =
  (sent: readonly RequestLine[]) =>
  ({ items = [] }: Cart): boolean =>
    sent.every((newLine) => {
      const line = findLineToChange(newLine, items);
      if (!line || (newLine.options.length > 0 && !hasSameProductAndOptions(line, newLine))) return false;
      return newLine.item_id ? Number(line.qty) === Number(newLine.qty) : Number(line.qty) >= Number(newLine.qty);
    });
