import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { getDeliveryZone } from '@/api/checkout.endpoints';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { formPostalCode } from '@/ui/forms/rules/place.rules';
import {
  type DeliveryZoneAnswer,
  getDeliveryZoneFailed,
  getDeliveryZoneStart,
  getDeliveryZoneSuccess,
  setLoadingState,
} from '../postalCode/postalCode.state';

/**
 * Asks which zones deliver to a postal code, or else which shops serve it: what is found is in the slice. It counts while
 * the customer types no other one. Nobody is asked for what is no postal code.
 */
export const apiGetDeliveryZone =
  (
    postalCode: string,
    asking?: Pick<QueryOptions, 'showsError'>,
  ): AppThunk<Promise<Result<DeliveryZoneAnswer> | undefined>> =>
  async (dispatch) => {
    const errors = formPostalCode(postalCode);
    if (errors) {
      dispatch(getDeliveryZoneFailed(errors));
      return undefined;
    }
    dispatch(getDeliveryZoneStart());
    const result = await dispatch(
      fetchQuery(getDeliveryZone({ postalCode }), {
        ...asking,
        staleIfChanged: ({ PostalCodeReducer }) => PostalCodeReducer.postalCode,
        busy: setLoadingState,
      }),
    );
    if (result.is === 'done') dispatch(getDeliveryZoneSuccess(result.data));
    if (isFailed(result)) dispatch(getDeliveryZoneFailed());
    return result;
  };
