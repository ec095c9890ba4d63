import { type Id, isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import { strings } from '@/ui/texts';
import { getCartLines } from './cart.lines';
import { getCartQuantityLabel, getUnitsLabel } from './cart.rules';
import type { CartItem, CartState } from './cart.state';

export const findLineById = (lines: readonly CartItem[] | undefined, itemId: Id): CartItem | undefined =>
  lines?.find(({ item_id }) => isSameId(item_id, itemId));

/** Returns true if the line has one of the quantities. Without quantities, returns true if there is no line. */
export const hasQuantity = (line: CartItem | undefined, quantities?: readonly string[]): boolean =>
  quantities ? quantities.some((qty) => Number(line?.qty) === Number(qty)) : !line;

/** Returns a line that another device has added or changed since the customer saw the cart in `seen`. */
export const findUnseenLine = (seen: CartState, lines: readonly CartItem[]): CartItem | undefined =>
  lines.find((line) => {
    const known = [findLineById(seen.cart?.items, line.item_id), findLineById(getCartLines(seen), line.item_id)];
    return !hasQuantity(
      line,
      known.flatMap((earlier) => earlier?.qty ?? []),
    );
  });

/** Shows the quantity of a line that another device has changed, too. */
export const showChangedElsewhere = (line?: CartItem) => {
  if (!line) return;
  const quantity = getCartQuantityLabel(line) || getUnitsLabel(line.qty);
  AlertManager.singleAlert(strings('cart.changedElsewhere', { product: line.name, quantity }));
};
