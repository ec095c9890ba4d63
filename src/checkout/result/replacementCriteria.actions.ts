import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import type { Result } from '@/api/result';
import type { AppThunk } from '@/app/store';

export const readCriterion = (): AppThunk<Promise<Result<unknown>>> => (dispatch, getState) =>
  dispatch(apiGetCustomerExtraInfo(getState().UserReducer));

export const saveCriterion =
  (criteriaValue: string): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ criteriaValue }));
    if (isSaved) dispatch(setUserExtraInfoState({ prop: 'criteriaValue', value: criteriaValue }));
    return isSaved;
  };
