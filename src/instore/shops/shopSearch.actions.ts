import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getPosition } from '@/platform/location';
import { tellNotFound, withLocationConsent } from './position.actions';
import { apiGetShop, fetchShopsIfEmpty } from './shop.actions';
import { type Shop, setClearDataShop, setShopState } from './shop.state';
import { type IslandRow, type ShopFilter, filtered, townRows } from './shopSearch.rules';

const isSearchShown = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.shopMap || scene === RouteManager.shopMapDetail;
};

/** Searches the shops and stores the results. */
export const filterShop =
  (filter: ShopFilter = {}): AppThunk<Shop[]> =>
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
    return shops;
  };

/** Opens the finder with an empty form, and refetches the shops. */
export const openShopFinder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(setClearDataShop());
  await dispatch(apiGetShop());
  // Also refetch the account, which contains the current shop.
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo());
};

type Search = AppThunk<Promise<Result<unknown> | undefined>>;

/** Runs a function after the shops have been loaded. */
const withShops =
  (act: () => unknown): Search =>
  async (dispatch, getState) => {
    const result = await dispatch(fetchShopsIfEmpty());
    if (getState().ShopReducer.data.length > 0) await act();
    return result;
  };

/** Passes the results of the finder's form to `tell`. */
export const findShops =
  (tell: (found: Shop[]) => void): (() => Search) =>
  () =>
  (dispatch) =>
    dispatch(withShops(() => tell(dispatch(filterShop({ byForm: true })))));

/** Returns true while the screen that has started the search is open. */
type IsOpen = () => boolean;

/** Lists the shops by distance, or by number if the phone can't be located. */
const listNearestFirst =
  (byForm: boolean, isOpen: IsOpen): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const position = await getPosition().catch(() => undefined);
    if (!isOpen()) return;
    if (!position) tellNotFound();
    dispatch(filterShop({ position, inStoreOnly: true, byForm }));
  };

/**
 * Lists the shops near the customer. Without consent it lists them by number, and asks for it. With consent it waits
 * for the position: the first shop of another order could be taken for the nearest.
 */
const listNearCrowds =
  (isOpen: IsOpen): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const listNear = () => dispatch(listNearestFirst(false, isOpen));
    if (getState().UserExtraInfoReducer.acceptLocation) return listNear();
    dispatch(filterShop({ inStoreOnly: true }));
    dispatch(withLocationConsent(() => void listNear()));
  };

/** Lists the shops of the chosen island and town, first by number, then by distance. */
const listCrowdsByPlace =
  (isOpen: IsOpen): AppThunk =>
  (dispatch, getState) => {
    dispatch(filterShop({ inStoreOnly: true, byForm: true }));
    if (getState().UserExtraInfoReducer.acceptLocation) void dispatch(listNearestFirst(true, isOpen));
  };

export const findCrowds =
  (isNear: boolean, isOpen: IsOpen): Search =>
  (dispatch) =>
    dispatch(withShops(() => isOpen() && dispatch((isNear ? listNearCrowds : listCrowdsByPlace)(isOpen))));

/** Selects an island and lists its towns. */
export const chooseIsland =
  ({ value, cities }: IslandRow): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: townRows(cities) }));
  };
