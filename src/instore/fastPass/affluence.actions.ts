import { fetchAndStore } from '@/api/fetchAndStore';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getFastPassAffluence } from '../instore.endpoints';
import type { Shop } from '../shops/shop.state';
import { type Affluence, getFastPassAffluenceSuccess } from './fastPass.state';

/** Fetches how crowded a shop is now. */
export const apiGetFastPassAffluence =
  (shop: Shop): AppThunk<Promise<Result<Affluence>>> =>
  (dispatch, getState) => {
    // Clear the old text: it may be about another shop.
    dispatch(getFastPassAffluenceSuccess({}));
    const query = getFastPassAffluence({ ...getState().UserReducer, shop });
    return dispatch(fetchAndStore(query, { succeeded: getFastPassAffluenceSuccess }));
  };
