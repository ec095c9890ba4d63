import { type Id, isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { getCartLines } from './cart.lines';
import { getCartQuantityLabel, getUnitsLabel } from './cart.rules';
import type { CartItem, CartState } from './cart.state';

export const findLineById = (lines: readonly CartItem[] | undefined, itemId: Id): CartItem | undefined =>
  lines?.find(({ item_id }) => isSameId(item_id, itemId));

export const hasQuantity = (line: CartItem | undefined, quantities: readonly string[]): boolean =>
  quantities.some((qty) => Number(line?.qty) === Number(qty));

/**
 * Returns true if another device has changed a line: it has none of the quantities that the customer has `seen`, and not
 * the one that their own last change has left. Without `seen`, they have seen no line.
 */
export function isChangedElsewhere(
  { CheckoutReducer: { agreedCart } }: RootState,
  line: CartItem | undefined,
  seen?: readonly string[],
): boolean {
  const own = line && findLineById(agreedCart?.items, line.item_id);
  if (own && hasQuantity(line, [own.qty])) return false;
  return seen ? !hasQuantity(line, seen) : line !== undefined;
}

/** Returns the quantities of a line that the customer has seen in the cart or on a product card. */
export function getSeenQuantitiesOfLine(seen: CartState, itemId: Id): string[] {
  const lines = [findLineById(seen.cart?.items, itemId), findLineById(getCartLines(seen), itemId)];
  return lines.flatMap((line) => line?.qty ?? []);
}

/** Returns a quantity such as "1kg 250grs" or "3 uns.". */
export const describeQuantity = (line: CartItem): string => getCartQuantityLabel(line) || getUnitsLabel(line.qty);

/** Shows the quantity of a line that another device has changed, too. */
export const showChangedElsewhere = (line?: CartItem) => {
  if (!line) return;
  AlertManager.singleAlert(strings('cart.changedElsewhere', { product: line.name, quantity: describeQuantity(line) }));
};
