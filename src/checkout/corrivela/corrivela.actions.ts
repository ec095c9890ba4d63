import { callApi } from '@/api/callApi';
import { getCorrivelaCheck } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import {
  getCorrivelaCheckFailed,
  getCorrivelaCheckSuccess,
  setCorrivelaState,
} from '@/checkout/corrivela/corrivela.state';

/** Asks whether the restricted delivery mode serves the customer's postal code. */
export const apiGetCorrivelaCheck = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { isLoadingCorrivela } = getState().CorrivelaReducer;
  const { postalCode } = getState().UserReducer;
  if (isLoadingCorrivela || !postalCode) return;
  const isDone = await dispatch(
    callApi((onError, onSuccess) => getCorrivelaCheck(postalCode, onError, onSuccess), {
      busy: (value) => setCorrivelaState({ prop: 'isLoadingCorrivela', value }),
      onSuccess: (answer) => void dispatch(getCorrivelaCheckSuccess(answer)),
      onError: () => {},
    }),
  );
  if (!isDone) dispatch(getCorrivelaCheckFailed());
};
