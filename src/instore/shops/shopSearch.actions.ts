import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setShopState } from './shop.state';
import { type IslandRow, type ShopFilter, filtered, townRows } from './shopSearch.rules';

const isSearchShown = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.shopMap || scene === RouteManager.shopMapDetail;
};

/** Finds the shops that the criteria describe. */
export const filterShop =
  (filter: ShopFilter = {}): AppThunk =>
  (dispatch, getState) => {
    const { shops, isApplied } = filtered(getState().ShopReducer, filter);
    if (isSearchShown()) {
      for (const { id, name, island_id = '' } of shops) {
        AnalyticsManager.AnalyticsEventSearchStoreResults(id, name, island_id);
      }
    }
    dispatch(setShopState({ prop: 'dataShopFilter', value: shops }));
    dispatch(setShopState({ prop: 'isTheFilterApplied', value: isApplied }));
    dispatch(setShopState({ prop: 'error', value: '' }));
  };

/** The chosen island decides which towns there are to choose from. */
export const chooseIsland =
  ({ value, cities }: IslandRow): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: townRows(cities) }));
  };
