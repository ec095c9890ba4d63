import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getShop } from '@/api/instore.endpoints';
import type { AppThunk } from '@/app/store';
import { getShopFailed, getShopStart, getShopSuccess, setLoadingState } from '@/instore/shops/shop.state';

/** Reads the chain's shops. A failure keeps those that are there, and says nothing. */
export const apiGetShop =
  (onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(getShopStart());
    return dispatch(
      callApi(getShop, {
        busy: setLoadingState,
        onSuccess: ({ shops = [] }) => void dispatch(getShopSuccess(shops)),
        onError: () => void dispatch(getShopFailed()),
        onFailed,
      }),
    );
  };

/** The same for a screen that can't do without them, where none have come yet. */
export const loadMissingShops =
  (onFailed: OnFailed): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (getState().ShopReducer.data.length === 0) await dispatch(apiGetShop(onFailed));
  };
