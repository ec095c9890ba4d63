/*
 * Runs a product search and records its outcome in `SearchReducer`. A stale result is neither done
 * nor failed, so it changes nothing there.
 */
import { fetchQuery } from '@/api/fetchQuery';
import { isFailed } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
import { getSearch } from '../catalog.endpoints';
import { getSearchFailed, getSearchStart, getSearchSuccess, setLoadingState } from './search.state';

const hasSearched = ({ SearchReducer }: RootState) => SearchReducer.searchPerformed;

/** Searches for the typed text and ignores the backend's suggestions. Closing the screen makes the response stale. */
export const apiGetSearch =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Must come before `fetchQuery`: it sets `searchPerformed`, and a change of that value during
    // the request makes the response stale.
    dispatch(getSearchStart());
    const query = getSearch(getState().UserReducer, term, false);
    const result = await dispatch(
      fetchQuery(query, { topic: 'plain search', staleIfChanged: hasSearched, busy: setLoadingState }),
    );
    if (result.is === 'done') dispatch(getSearchSuccess(result.data));
    if (isFailed(result)) dispatch(getSearchFailed(result.is));
  };
