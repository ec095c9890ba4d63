import { createSelector } from '@reduxjs/toolkit';
import type { CartItem, CartState } from './cart.state';

type Held = Pick<CartState, 'cart' | 'quantities'>;

/** The lines as the customer sees them: the backend's, with the quantities that the customer has set since. */
export const getLines: (state: Held) => CartItem[] = createSelector(
  ({ cart }: Held) => cart?.items,
  ({ quantities }: Held) => quantities,
  (items = [], quantities) =>
    items.map((line) => {
      const qty = quantities[line.item_id]?.qty;
      return qty === undefined || qty === line.qty ? line : { ...line, qty, loading: true };
    }),
);
