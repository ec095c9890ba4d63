import { callApi } from '@/api/callApi';
import { getVemitosAboutToExpire } from '@/api/loyalty.endpoints';
import { outcomeOf } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { getVemitosAboutToExpireError, getVemitosAboutToExpireSuccess, setMyVemitosState } from './myVemitos.state';

/** Reads which of the customer's points expire next. A failure is silent, and leaves what was known. */
export const apiGetVemitiosAboutToExpire = (): AppThunk<Promise<boolean>> => (dispatch) => {
  dispatch(setMyVemitosState({ prop: 'errorAboutToExpireData', value: null }));
  return dispatch(
    callApi(getVemitosAboutToExpire, {
      busy: (value) => setMyVemitosState({ prop: 'isLoadingAboutToExpireData', value }),
      onSuccess: (answer) => void dispatch(getVemitosAboutToExpireSuccess(answer)),
      onError: (failure) => void dispatch(getVemitosAboutToExpireError(outcomeOf(failure))),
    }),
  );
};
