import { createSelector } from '@reduxjs/toolkit';
import type { CartItem, CartState } from './cart.state';

type CartAndQuantities = Pick<CartState, 'cart' | 'quantities'>;

/** Returns the lines as the customer sees them: with the new quantities that the backend hasn't confirmed yet. */
export const getCartLines: (state: CartAndQuantities) => CartItem[] = createSelector(
  ({ cart }: CartAndQuantities) => cart?.items,
  ({ quantities }: CartAndQuantities) => quantities,
  (items = [], quantities) =>
    items.map((line) => {
      const qty = quantities[line.item_id]?.qty;
      return qty === undefined || qty === line.qty ? line : { ...line, qty, loading: true };
    }),
);
