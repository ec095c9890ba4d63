import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getPosition } from '@/platform/location';
import { showLocationError, withLocationConsent } from './position.actions';
import { apiGetShop, fetchShopsIfEmpty } from './shop.actions';
import { type Shop, setClearDataShop, setShopState } from './shop.state';
import { type IslandOption, type ShopFilter, searchShops, toTownOptions } from './shopSearch.rules';

const isShopMapSearchOpen = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.shopMap || scene === RouteManager.shopMapDetail;
};

/** Searches the shops and stores the results. */
export const filterShop =
  (filter: ShopFilter = {}): AppThunk<Shop[]> =>
  (dispatch, getState) => {
    const { shops, isApplied } = searchShops(getState().ShopReducer, filter);
    if (isShopMapSearchOpen()) {
      for (const { id, name, island_id = '' } of shops) {
        AnalyticsManager.AnalyticsEventSearchStoreResults(id, name, island_id);
      }
    }
    dispatch(setShopState({ prop: 'dataShopFilter', value: shops }));
    dispatch(setShopState({ prop: 'isTheFilterApplied', value: isApplied }));
    dispatch(setShopState({ prop: 'error', value: '' }));
    return shops;
  };

/** Clears the form of the shop finder, and refetches the shops. */
export const loadShopFinder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(setClearDataShop());
  await dispatch(apiGetShop());
  // Also refetch the customer's preferences, which may contain another current shop.
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo());
};

type SearchAction = AppThunk<Promise<Result<unknown> | undefined>>;

/** Runs a function if there are shops. Fetches them first if there are none yet. */
const runWithShops =
  (act: () => unknown): SearchAction =>
  async (dispatch, getState) => {
    const result = await dispatch(fetchShopsIfEmpty());
    if (getState().ShopReducer.data.length > 0) await act();
    return result;
  };

/** Searches with the criteria in the shop finder's form, and passes the results to `onFound`. */
export const createShopFormSearch =
  (onFound: (found: Shop[]) => void): (() => SearchAction) =>
  () =>
  (dispatch) =>
    dispatch(runWithShops(() => onFound(dispatch(filterShop({ byForm: true })))));

/** Returns true while the screen that has started the search is open. */
type IsMounted = () => boolean;

/** Lists the shops by distance. If the phone can't be located, shows an error and lists them by id. */
const listByDistance =
  (byForm: boolean, isMounted: IsMounted): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const position = await getPosition().catch(() => undefined);
    if (!isMounted()) return;
    if (!position) showLocationError();
    dispatch(filterShop({ position, inStoreOnly: true, byForm }));
  };

/**
 * Lists the shops, the nearest first. Without consent to be located, lists them by id and asks for it. With consent,
 * waits for the position: customers would think that the first shop in a list by id is the nearest one.
 */
const listNearestShopsFirst =
  (isMounted: IsMounted): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const listNear = () => dispatch(listByDistance(false, isMounted));
    if (getState().UserExtraInfoReducer.acceptLocation) return listNear();
    dispatch(filterShop({ inStoreOnly: true }));
    dispatch(withLocationConsent(() => void listNear()));
  };

/**
 * Lists the shops of the chosen island and town by id. Then sorts them by distance, if the customer has agreed to be
 * located.
 */
const listShopsByIslandAndTown =
  (isMounted: IsMounted): AppThunk =>
  (dispatch, getState) => {
    dispatch(filterShop({ inStoreOnly: true, byForm: true }));
    if (getState().UserExtraInfoReducer.acceptLocation) void dispatch(listByDistance(true, isMounted));
  };

/**
 * Sorts the list by distance after the customer has returned to it: they may have allowed that in the phone's settings.
 * Neither asks for the permission nor shows an error.
 */
export const sortByDistanceIfAllowed =
  (isNear: boolean, isMounted: IsMounted): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!getState().UserExtraInfoReducer.acceptLocation) return;
    const position = await getPosition({ asks: false }).catch(() => undefined);
    if (position && isMounted()) dispatch(filterShop({ position, inStoreOnly: true, byForm: !isNear }));
  };

/** Searches shops by distance if `isNear` is true, otherwise by the chosen island and town. */
export const searchCrowdLevelShops =
  (isNear: boolean, isMounted: IsMounted): SearchAction =>
  (dispatch) =>
    dispatch(
      runWithShops(
        () => isMounted() && dispatch((isNear ? listNearestShopsFirst : listShopsByIslandAndTown)(isMounted)),
      ),
    );

/** Selects an island and lists its towns. */
export const chooseIsland =
  ({ value, cities }: IslandOption): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: toTownOptions(cities) }));
  };
