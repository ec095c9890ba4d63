import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { isLoggedIn } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';

/** Value of the list's first entry, which is only a placeholder. */
export const NO_CRITERION = '0';

/** Saves what the shop does if a product is out of stock. With `hideAlert`, shows no success message. */
export const saveReplacementCriterion =
  (criteriaValue: Id, hideAlert = false): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ criteriaValue, hideAlert }));
    if (isSaved) dispatch(setUserExtraInfoState({ prop: 'criteriaValue', value: criteriaValue }));
    return isSaved;
  };

/** Saves a criterion that the customer has selected without pressing "Update". */
export const saveSelectedCriterion =
  (selected?: Id): AppThunk =>
  (dispatch, getState) => {
    const isSaved = isSameId(selected, getState().UserExtraInfoReducer.criteriaValue);
    if (selected === undefined || selected === NO_CRITERION || isSaved || !isLoggedIn(getState())) return;
    void dispatch(saveReplacementCriterion(selected, true));
  };
