import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import type { Id } from '@/api/parser';
import type { AppThunk } from '@/app/store';

export const saveReplacementCriterion =
  (criteriaValue: Id): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ criteriaValue }));
    if (isSaved) dispatch(setUserExtraInfoState({ prop: 'criteriaValue', value: criteriaValue }));
    return isSaved;
  };
