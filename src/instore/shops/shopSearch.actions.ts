import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { Result } from '@/api/result';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { readPosition } from '@/platform/location';
import { tellNotFound, withLocationConsent } from './position.actions';
import { apiGetShop, loadMissingShops } from './shop.actions';
import { type Shop, setClearDataShop, setShopState } from './shop.state';
import { type IslandRow, type ShopFilter, filtered, townRows } from './shopSearch.rules';

const isSearchShown = () => {
  const scene = RouteManager.currentScene();
  return scene === RouteManager.shopMap || scene === RouteManager.shopMapDetail;
};

/** Finds the shops that the criteria describe. */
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

/** Opens the finder with an empty form, and learns which shops there are by now. */
export const openShopFinder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  dispatch(setClearDataShop());
  await dispatch(apiGetShop());
  // The customer's current shop is one of them.
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo());
};

type Search = AppThunk<Promise<Result<unknown> | undefined>>;

/** Does something with the shops. Where none have come yet, they are asked for. */
const withShops =
  (act: () => unknown): Search =>
  async (dispatch, getState) => {
    const result = await dispatch(loadMissingShops());
    if (getState().ShopReducer.data.length > 0) await act();
    return result;
  };

/** Tells which shops the finder's form describes. */
export const findShops =
  (tell: (found: Shop[]) => void): (() => Search) =>
  () =>
  (dispatch) =>
    dispatch(withShops(() => tell(dispatch(filterShop({ byForm: true })))));

/** Whether the page that has asked is still there: another one may show its own shops in the same place. */
type IsOpen = () => boolean;

/** Lists the nearest shops first. Where the phone can't be located, which its customer reads, they stand by their numbers. */
const listNearestFirst =
  (byForm: boolean, isOpen: IsOpen): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const position = await readPosition().catch(() => undefined);
    if (!isOpen()) return;
    if (!position) tellNotFound();
    dispatch(filterShop({ position, inStoreOnly: true, byForm }));
  };

/**
 * Lists the shops near the customer that may tell how full they are. Who hasn't agreed to be located is asked, and sees
 * them by their numbers until then. All others wait: the first of another order would be taken for the nearest.
 */
const listNearCrowds =
  (isOpen: IsOpen): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const listNear = () => dispatch(listNearestFirst(false, isOpen));
    if (getState().UserExtraInfoReducer.acceptLocation) return listNear();
    dispatch(filterShop({ inStoreOnly: true }));
    dispatch(withLocationConsent(() => void listNear()));
  };

/** Lists those of the form's island and town: at once by their numbers, and by distance once the position is known. */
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

/** The chosen island decides which towns there are to choose from. */
export const chooseIsland =
  ({ value, cities }: IslandRow): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: townRows(cities) }));
  };
