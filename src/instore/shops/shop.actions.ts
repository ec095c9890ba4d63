import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getShop } from '@/api/instore.endpoints';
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
export const apiGetShop =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(getShopStart());
    return dispatch(
      callApi(getShop, {
        busy: setLoadingState,
        onSuccess: ({ shops = [] }) => {
          dispatch(getShopSuccess(shops));
          dispatch(renewCurrentShop());
        },
        onError: () => void dispatch(getShopFailed()),
        onFailed,
      }),
    );
  };

/** The same for a screen that can't do without them, where none have come yet. Resolves to whether there are any. */
export const loadMissingShops =
  (onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const hasShops = () => getState().ShopReducer.data.length > 0;
    if (!hasShops()) await dispatch(apiGetShop(onFailed));
    return hasShops();
  };
