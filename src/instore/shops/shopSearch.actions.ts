import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { isLoggedIn } from '@/account/session/session.rules';
import type { OnFailed } from '@/api/answer';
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

/** Lists the shops that may tell how full they are: all, or those of the form's island and town; the nearest first. */
export const findCrowds =
  (isNear: boolean, isAwaited: () => boolean): AppThunk =>
  (dispatch, getState) => {
    const list = (position?: Position) => void dispatch(filterShop({ position, inStoreOnly: true, byForm: !isNear }));
    const { acceptLocation } = getState().UserExtraInfoReducer;
    // A position can take its time. Until it comes, they stand by their numbers.
    list();
    if (!isNear && !acceptLocation) return;
    dispatch(
      whenLocatable(
        () =>
          void readPosition().then(
            (position) => isAwaited() && list(position),
            () => isAwaited() && tellNotFound(),
          ),
      ),
    );
  };

/** The chosen island decides which towns there are to choose from. */
export const chooseIsland =
  ({ value, cities }: IslandRow): AppThunk =>
  (dispatch) => {
    dispatch(setShopState({ prop: 'idIslandSelect', value }));
    dispatch(setShopState({ prop: 'idCitySelect', value: '' }));
    dispatch(setShopState({ prop: 'shopCities', value: townRows(cities) }));
  };
