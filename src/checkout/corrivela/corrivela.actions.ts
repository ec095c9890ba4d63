import { callApi } from '@/api/callApi';
import { getCorrivelaCheck } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { getCorrivelaCheckFailed, getCorrivelaCheckSuccess } from '@/checkout/corrivela/corrivela.state';

type Handlers = Pick<Parameters<typeof callApi>[1], 'busy' | 'onError' | 'onLost'>;

/** Resolves to whether the restricted delivery mode serves a postal code, or to nothing when that can't be told. */
export const checkPostalCode =
  (postalCode: string, handlers: Handlers): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    let isServed: boolean | undefined;
    await dispatch(
      callApi((onError, onSuccess) => getCorrivelaCheck(postalCode, onError, onSuccess), {
        ...handlers,
        onSuccess: ({ valid_postcode }) => void (isServed = valid_postcode),
      }),
    );
    dispatch(
      isServed === undefined ? getCorrivelaCheckFailed() : getCorrivelaCheckSuccess({ valid_postcode: isServed }),
    );
    return isServed;
  };

/** The same for where the customer buys. A failure says nothing, and nobody waits for the answer. */
export const apiGetCorrivelaCheck = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { postalCode } = getState().UserReducer;
  if (postalCode) await dispatch(checkPostalCode(postalCode, { onError: () => {} }));
};
