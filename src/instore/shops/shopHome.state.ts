import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import { actionTypes, slice } from '@/app/store/slice';
import type { Shop } from './shop.state';

type ShopChoice = {
  /** Timestamp. Earlier versions of the app saved none. */
  madeAt?: number;
  /** Id of the shop that was closest when the app first located the customer after the choice. */
  nearest?: Id;
};

export type ShopHomeState = {
  /** The current shop, whose services the customer uses. */
  shop: Shop | null;
  /** Set if the customer has chosen the current shop manually. */
  choice: ShopChoice | null;
};

export const ShopHomeTypes = actionTypes('SET_SHOP', 'SET_SHOP_CHOICE');

const initial: ShopHomeState = { shop: null, choice: null };

export const setCurrentShop = createAction<Shop | null>(ShopHomeTypes.SET_SHOP);
/** Marks the current shop as chosen manually. */
export const setShopChoice = createAction<ShopChoice>(ShopHomeTypes.SET_SHOP_CHOICE);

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
