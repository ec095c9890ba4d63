import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { getCorrivelaCheck } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { getCorrivelaCheckFailed, getCorrivelaCheckSuccess } from '@/checkout/corrivela/corrivela.state';

/** Resolves to whether the restricted delivery mode serves a postal code, or to nothing when that can't be told. */
export const checkPostalCode =
  (postalCode: string, asking: QueryOptions): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCorrivelaCheck(postalCode), asking));
    if (result.is === 'stale') return undefined;
    const answer = result.is === 'done' ? result.data : undefined;
    dispatch(answer ? getCorrivelaCheckSuccess(answer) : getCorrivelaCheckFailed());
    return answer?.valid_postcode;
  };

/** The same for where the customer buys. A failure says nothing, and nobody waits for the answer. */
export const apiGetCorrivelaCheck = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { postalCode } = getState().UserReducer;
  if (postalCode) await dispatch(checkPostalCode(postalCode, { topic: 'the mode where the customer buys' }));
};
