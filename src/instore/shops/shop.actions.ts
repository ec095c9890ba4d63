import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getShopFailed, getShopStart, getShopSuccess, setLoadingState } from '@/instore/shops/shop.state';
import { getShop } from '../instore.endpoints';
import { setCurrentShop } from './shopHome.state';
import { getShopByOfflineStoreCode } from './shops.rules';

/** Sets the current shop to the fetched one with the code `w540StoreCode`. */
const updateCurrentShop = (): AppThunk => (dispatch, getState) => {
  const { w540StoreCode: code } = getState().UserExtraInfoReducer;
  if (code) dispatch(setCurrentShop(getShopByOfflineStoreCode(code, getState().ShopReducer.data)));
};

/**
 * Fetches all shops, and updates the current one. After a failure, the app keeps the shops that it knows, and opens no
 * dialog.
 */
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
  if (result.is === 'done') dispatch(updateCurrentShop());
  return result;
};

/** Fetches the shops only if there are none yet. */
export const fetchShopsIfEmpty = (): AppThunk<Promise<Result<unknown> | undefined>> => async (dispatch, getState) =>
  getState().ShopReducer.data.length > 0 ? undefined : dispatch(apiGetShop());
