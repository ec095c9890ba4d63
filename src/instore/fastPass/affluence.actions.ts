import type { OnFailed } from '@/api/answer';
import { callApi } from '@/api/callApi';
import { getFastPassAffluence } from '@/api/instore.endpoints';
import type { AppThunk } from '@/app/store';
import type { Shop } from '../shops/shop.state';
import { getFastPassAffluenceSuccess } from './fastPass.state';

/** The shop that was asked about last is the one that is shown. */
let last: Shop | undefined;

/** Reads how full a shop is. */
export const apiGetFastPassAffluence =
  (shop: Shop, onFailed: OnFailed): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    last = shop;
    const asked = { ...getState().UserReducer, shop };
    // What another shop has told isn't true of this one.
    dispatch(getFastPassAffluenceSuccess({}));
    return dispatch(
      callApi((onError, onSuccess) => getFastPassAffluence(asked, onError, onSuccess), {
        onSuccess: (answer) => void (last === shop && dispatch(getFastPassAffluenceSuccess(answer))),
        onFailed,
      }),
    );
  };
