import { getShop } from '@/api/instore.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getShopFailed, getShopStart, getShopSuccess, setLoadingState } from '@/instore/shops/shop.state';
import { setCurrentShop } from './shopHome.state';
import { getShopByOfflineStoreCode } from './shops.rules';

/** The account may have told the shop's code before there was a list, or the list tells something new of the shop. */
const renewCurrentShop = (): AppThunk => (dispatch, getState) => {
  const { w540StoreCode: code } = getState().UserExtraInfoReducer;
  if (code) dispatch(setCurrentShop(getShopByOfflineStoreCode(code, getState().ShopReducer.data)));
};

/** Reads the chain's shops. A failure keeps those that are there, and says nothing. */
export const apiGetShop = (): AppThunk<Promise<Result<unknown>>> => async (dispatch) => {
  dispatch(getShopStart());
  const result = await dispatch(
    fetchAndStore(getShop(), {
      busy: setLoadingState,
      succeeded: ({ shops }) => getShopSuccess(shops),
      failed: () => getShopFailed(),
      hidesMessage: true,
    }),
  );
  if (result.is === 'done') dispatch(renewCurrentShop());
  return result;
};

/** The same for a screen that can't do without them, where none have come yet. */
export const loadMissingShops = (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) =>
  getState().ShopReducer.data.length > 0 ? undefined : dispatch(apiGetShop());
