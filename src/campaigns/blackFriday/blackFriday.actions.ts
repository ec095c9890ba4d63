/*
 * Takes the customer through the seasonal sale: fetch its islands and shops, choose an island and
 * a city, list the shops there, and enter with one of them. The steps share `BlackFridayReducer`,
 * where each reads what the earlier ones stored, so their order matters. Entering hands the chosen
 * shop and the customer's own postal code over to the actions that change the store.
 */
import { getPlaceInSale } from '@/account/session/place.rules';
import { selectOwnPostcode } from '@/account/session/session.rules';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { exitOfCorrivela } from '@/checkout/corrivela/corrivelaMode.actions';
import { changeSpecialStore, openHomeOfNewStore } from '@/checkout/deliveryZone/storeChange.actions';
import { formBlackFriday } from '@/ui/forms/rules/campaigns.rules';
import { getBlackFridayIslands, getBlackFridayShop } from '../campaigns.endpoints';
import { toCityRows, getShopsInCity } from './blackFriday.rules';
import {
  BlackFridayTypes,
  blackFridayIslandsSuccess,
  blackFridayShopSuccess,
  setBlackFridayState,
} from './blackFriday.state';

/** Offers to leave the seasonal sale, or to open its entrance. */
export const checkBlackFriday = (): AppThunk => (dispatch, getState) => {
  const { blackFridayStore, blackFridayEnterMsg } = getState().AppReducer;
  // Leaving is offered instead of the entrance, so a customer who is in the sale doesn't enter it
  // a second time from here.
  if (blackFridayStore) return void dispatch(exitOfCorrivela());
  AlertManager.confirm('', blackFridayEnterMsg ?? '', () => RouteManager.route(RouteManager.blackFriday));
};

export const apiGetBlackFridayIslands = () =>
  fetchAndStore(getBlackFridayIslands(), {
    busy: (value) => setBlackFridayState({ prop: 'isLoadingBlackFridayIslands', value }),
    succeeded: blackFridayIslandsSuccess,
    // `BlackFridayReducer` has no case for this action, so islands from an earlier fetch stay in
    // the picker.
    failed: () => ({ type: BlackFridayTypes.BLACK_FRIDAY_ISLANDS_FAILED }),
    hidesMessage: true,
  });

export const apiGetBlackFridayShop = () =>
  fetchAndStore(getBlackFridayShop(), {
    busy: (value) => setBlackFridayState({ prop: 'isLoadingBlackFridayShop', value }),
    succeeded: blackFridayShopSuccess,
    failed: () => ({ type: BlackFridayTypes.BLACK_FRIDAY_SHOP_FAILED }),
    hidesMessage: true,
  });

/** Fetches islands, cities and shops for the sale's form. */
export const fetchSaleOptions = (): AppThunk<Promise<Result<unknown>[]>> => (dispatch) =>
  Promise.all([dispatch(apiGetBlackFridayIslands()), dispatch(apiGetBlackFridayShop())]);

/** Selects an island and lists its cities. */
export const chooseIsland =
  (id: string): AppThunk =>
  (dispatch, getState) => {
    // The placeholder row has the value `''`, so choosing it is found too, and leaves only the
    // placeholder in the city picker. An unknown id changes nothing.
    const island = getState().BlackFridayReducer.dataBlackFridayIslands.find(({ value }) => value === id);
    if (!island) return;
    dispatch(setBlackFridayState({ prop: 'idIslandSelect', value: island.value }));
    // A city is stored as its position in the island's list. Without the reset, a 2 chosen on one
    // island would mean the second city of the next.
    dispatch(setBlackFridayState({ prop: 'idCitySelect', value: '' }));
    dispatch(setBlackFridayState({ prop: 'dataBlackFridayCities', value: toCityRows(island) }));
  };

/** Lists the sale's shops in the chosen city, or shows what hasn't been chosen yet. */
export const validateFormBlackFriday = (): AppThunk => (dispatch, getState) => {
  const { BlackFridayReducer: choice } = getState();
  const error = formBlackFriday(choice);
  // Stored even when it's empty, so that errors of an earlier attempt disappear.
  dispatch(setBlackFridayState({ prop: 'error', value: error }));
  if (error) return;
  // Stored before the page opens, because that page shows this list.
  dispatch(setBlackFridayState({ prop: 'dataBlackFridayShopFilter', value: getShopsInCity(choice) }));
  RouteManager.route(RouteManager.blackFridayListShop);
};

/** Enters the sale with the shop in `shopSelect`. */
export const enterInBlackFriday = (): AppThunk => (dispatch, getState) => {
  const { shopSelect: shop } = getState().BlackFridayReducer;
  // Until a shop has been chosen, `shopSelect` is an empty object.
  if (!shop.store_code) return;
  // The own postal code is read before the store changes, since the change replaces the current
  // postal code with the shop's.
  void dispatch(changeSpecialStore(getPlaceInSale(shop, selectOwnPostcode(getState()))));
  dispatch(openHomeOfNewStore());
};
