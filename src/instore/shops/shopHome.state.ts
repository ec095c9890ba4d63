import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { Shop } from './shop.state';

export type ShopHomeState = {
  /** The shop whose in-shop services the customer uses. */
  shop: Shop | null;
  /** They have chosen it themselves, and were next to this shop then, as soon as that is known. */
  choice: { nearest?: Id } | null;
};

export const ShopHomeTypes = actionTypes('SET_SHOP', 'SET_SHOP_CHOICE');

const initial: ShopHomeState = { shop: null, choice: null };

export const setCurrentShop = createAction<Shop | null>(ShopHomeTypes.SET_SHOP);
/** The customer has chosen the current shop themselves. */
export const setShopChoice = createAction<{ nearest?: Id }>(ShopHomeTypes.SET_SHOP_CHOICE);

export const ShopHomeReducer = slice({
  key: 'ShopHomeReducer',
  owner: 'customer',
  reducer: createReducer(initial, (on) =>
    on
      .addCase(setCurrentShop, (state, { payload }) => {
        if (!isSameId(payload?.id, state.shop?.id)) state.choice = null;
        state.shop = payload;
      })
      .addCase(setShopChoice, (state, { payload }) => {
        state.choice = payload;
      }),
  ),
});
