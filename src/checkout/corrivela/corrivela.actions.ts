import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import type { AppThunk } from '@/app/store';
import { getCorrivelaCheck } from '@/checkout/checkout.endpoints';
import { isValidPostalCode } from '@/ui/forms/validators';
import { getCorrivelaCheckFailed, getCorrivelaCheckSuccess } from '@/checkout/corrivela/corrivela.state';

/** Returns whether the restricted delivery mode serves a postal code, or `undefined` if that is unknown. */
export const checkCorrivelaPostalCode =
  (postalCode: string, options: QueryOptions): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(fetchQuery(getCorrivelaCheck(postalCode), options));
    if (result.is === 'stale') return undefined;
    const data = result.is === 'done' ? result.data : undefined;
    dispatch(data ? getCorrivelaCheckSuccess(data) : getCorrivelaCheckFailed());
    return data?.valid_postcode;
  };

/** Checks whether restricted delivery serves the postal code where the customer buys. Shows no errors. */
export const apiGetCorrivelaCheck = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { postalCode } = getState().UserReducer;
  if (isValidPostalCode(postalCode))
    await dispatch(checkCorrivelaPostalCode(postalCode, { topic: 'restricted delivery' }));
};
