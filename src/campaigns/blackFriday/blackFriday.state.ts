import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Id } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import type { Shop } from '@/instore/shops/shop.state';
import { strings } from '@/ui/texts';

/** A shop where orders of the seasonal sale are collected. */
export type BlackFridayShop = Shop & {
  /** Code of the sale's own online store. */
  store_code: string;
  description?: string;
  pickup_shop_id?: Id;
  /** Postal code that the account saves during the sale. */
  black_friday_postcode?: string;
};

/** An island with shops of the sale, and their cities. */
export type SaleIsland = { id: string; label: string; cities?: string[] };

export type CityRow = { value: number | ''; label: string };
export type IslandRow = { value: string; label: string; cities: CityRow[] };

export type BlackFridayState = {
  dataBlackFridayIslands: IslandRow[];
  /** Cities of the chosen island, below a placeholder row. */
  dataBlackFridayCities: CityRow[];
  dataBlackFridayShop: BlackFridayShop[];
  /** Shops in the chosen city. */
  dataBlackFridayShopFilter: BlackFridayShop[];
  idIslandSelect: string;
  idCitySelect: number | '';
  /**
   * The chosen shop. Stays set after the customer has left the sale: use `selectSaleShop` to get it only during the
   * sale.
   */
  shopSelect: BlackFridayShop | { store_code?: undefined };
  error: FormError[] | '';
  isLoadingBlackFridayIslands: boolean;
  isLoadingBlackFridayShop: boolean;
};

export const BlackFridayTypes = actionTypes(
  'CLEAR_BLACK_FRIDAY',
  'BLACK_FRIDAY_ISLANDS_SUCCESS',
  'BLACK_FRIDAY_ISLANDS_FAILED',
  'BLACK_FRIDAY_SHOP_SUCCESS',
  'BLACK_FRIDAY_SHOP_FAILED',
  'SET_BLACK_FRIDAY_STATE',
);

const noIsland: IslandRow = { value: '', label: strings('job.selectAnIsland'), cities: [] };
/** Placeholder row of the city picker. */
export const noCity: CityRow = { value: '', label: strings('shop.selectALocation') };

const initial: BlackFridayState = {
  dataBlackFridayIslands: [noIsland],
  dataBlackFridayCities: [noCity],
  dataBlackFridayShop: [],
  dataBlackFridayShopFilter: [],
  idIslandSelect: '',
  idCitySelect: '',
  shopSelect: {},
  error: [],
  isLoadingBlackFridayIslands: false,
  isLoadingBlackFridayShop: false,
};

const toIslandRows = (islands: readonly SaleIsland[]): IslandRow[] =>
  islands.map(({ id, label, cities = [] }) => ({
    value: id,
    label,
    cities: cities.map((city, position) => ({ value: position, label: city })),
  }));

export const blackFridayIslandsSuccess = createAction<{ shop_islands: SaleIsland[] }>(
  BlackFridayTypes.BLACK_FRIDAY_ISLANDS_SUCCESS,
);
export const blackFridayShopSuccess = createAction<{ shops: BlackFridayShop[] }>(
  BlackFridayTypes.BLACK_FRIDAY_SHOP_SUCCESS,
);
export const setBlackFridayState = createAction<Field<BlackFridayState>>(BlackFridayTypes.SET_BLACK_FRIDAY_STATE);
export const clearDataBlackFriday = createAction(BlackFridayTypes.CLEAR_BLACK_FRIDAY);

export const BlackFridayReducer = slice({
  key: 'BlackFridayReducer',
  owner: 'device',
  unsaved: ['isLoadingBlackFridayIslands', 'isLoadingBlackFridayShop'],
  // The customer's place is kept, too.
  keptAfterCrash: ['shopSelect'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(blackFridayIslandsSuccess, (state, { payload }) => {
        state.dataBlackFridayIslands = [noIsland, ...toIslandRows(payload.shop_islands)];
      })
      .addCase(blackFridayShopSuccess, (state, { payload }) => {
        state.dataBlackFridayShop = payload.shops;
      })
      .addCase(setBlackFridayState, setField)
      // The customer may be in the sale: a push message can open its entrance, too.
      .addCase(clearDataBlackFriday, ({ shopSelect }) => ({ ...initial, shopSelect })),
  ),
});
