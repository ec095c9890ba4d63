import { createAction, createReducer } from '@reduxjs/toolkit';
import { named, slice } from '@/app/store/slice';
import type { Shop } from './shop.state';

export type ShopHomeState = {
  /** The shop whose in-shop services the customer uses. */
  shop: Shop | null;
};

export const ShopHomeTypes = named('SET_SHOP');

const initial: ShopHomeState = { shop: null };

export const setCurrentShop = createAction<Shop | null>(ShopHomeTypes.SET_SHOP);

export const ShopHomeReducer = slice({
  key: 'ShopHomeReducer',
  owner: 'customer',
  reducer: createReducer(initial, (on) =>
    on.addCase(setCurrentShop, (state, { payload }) => {
      state.shop = payload;
    }),
  ),
});
