import { callApi } from '@/api/callApi';
import { getSearch } from '@/api/catalog.endpoints';
import type { AppThunk } from '@/app/store';
import { getSearchFailed, getSearchStart, getSearchSuccess, setLoadingState } from './search.state';

let searches = 0;

/** Shows what is found for a text as it was typed. Only the last search counts, while its screen is open. */
export const apiGetSearch =
  (term: string): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const search = ++searches;
    const isAwaited = () => search === searches && getState().SearchReducer.searchPerformed;
    const { storeCode } = getState().UserReducer;
    dispatch(getSearchStart());
    return dispatch(
      callApi((onError, onSuccess) => getSearch({ storeCode }, term, false, onError, onSuccess), {
        busy: (on) => (dispatch) => void (isAwaited() && dispatch(setLoadingState(on))),
        onSuccess: (answer) => void (isAwaited() && dispatch(getSearchSuccess(answer))),
        onFailed: (why) => void (isAwaited() && dispatch(getSearchFailed(why))),
      }),
    );
  };
