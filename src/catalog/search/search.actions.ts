import { fetchQuery } from '@/api/fetchQuery';
import { getSearch } from '@/api/catalog.endpoints';
import { isFailed } from '@/api/result';
import type { AppThunk, RootState } from '@/app/store';
import { getSearchFailed, getSearchStart, getSearchSuccess, setLoadingState } from './search.state';

const isOpen = ({ SearchReducer }: RootState) => SearchReducer.searchPerformed;

/** Shows what is found for a text as it was typed. */
export const apiGetSearch =
  (term: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(getSearchStart());
    const search = getSearch(getState().UserReducer, term, false);
    const result = await dispatch(
      fetchQuery(search, { topic: 'plain search', staleIfChanged: isOpen, busy: setLoadingState }),
    );
    if (result.is === 'done') dispatch(getSearchSuccess(result.data));
    if (isFailed(result)) dispatch(getSearchFailed(result.is));
  };
