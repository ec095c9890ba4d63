import { createSelector } from '@reduxjs/toolkit';
import { getSteppedQuantity } from '../product/quantity.rules';
import type { CartItem, CartState } from './cart.state';

type CartAndQuantities = Pick<CartState, 'cart' | 'quantities'>;

/** Returns the lines as the customer sees them: with the new quantities that the backend hasn't confirmed yet. */
export const getCartLines: (state: CartAndQuantities) => CartItem[] = createSelector(
  ({ cart }: CartAndQuantities) => cart?.items,
  ({ quantities }: CartAndQuantities) => quantities,
  (items = [], quantities) =>
    items.map((line) => {
      const change = quantities[line.item_id];
      if (!change) return line;
      const { typed, sent = line.qty, step } = change;
      const qty = typed ?? getSteppedQuantity({ ...line, qty: sent }, step);
      return qty === line.qty ? line : { ...line, qty, loading: true };
    }),
);
