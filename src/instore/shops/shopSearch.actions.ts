import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { OnFailed } from '@/api/answer';
import type { Load } from '@/api/useLoad';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { readPosition } from '@/platform/location';
import type { Position } from '@/platform/location/types';
import { tellNotFound, whenLocatable } from './position.actions';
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
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
};

/** Tells which shops the finder's form describes. */
export const findShops =
  (tell: (found: Shop[]) => void) =>
  (onFailed: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(loadMissingShops(onFailed));
    if (getState().ShopReducer.data.length > 0) tell(dispatch(filterShop({ byForm: true })));
  };

/** Lists the shops that may tell how full they are, the nearest first. */
const findCrowds =
  (isNear: boolean): Load =>
  (onFailed, isAwaited) =>
  async (dispatch, getState) => {
    await dispatch(loadMissingShops(onFailed));
    if (!isAwaited() || getState().ShopReducer.data.length === 0) return;
    const list = (position?: Position) => void dispatch(filterShop({ position, inStoreOnly: true, byForm: !isNear }));
    const locate = async () => {
      const position = await readPosition().catch(() => undefined);
      if (!isAwaited()) return;
      if (!position) tellNotFound();
      list(position);
    };
    const { acceptLocation } = getState().UserExtraInfoReducer;
    // The first of another order would be taken for the nearest.
    if (isNear && acceptLocation) return locate();
    list();
    if (isNear || acceptLocation) dispatch(whenLocatable(() => void locate()));
  };

export const findNearCrowds = findCrowds(true);
/** Those of the form's island and town. A position can take its time: until it comes, they stand by their numbers. */
export const findCrowdsByPlace = findCrowds(false);

/** The chosen island decides which towns there are to choose from. */
export const chooseIsland =
  ({ value, cities }: IslandRow): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: townRows(cities) }));
  };
