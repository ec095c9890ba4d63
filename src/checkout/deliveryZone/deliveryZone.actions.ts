import { type QueryOptions, fetchQuery } from '@/api/fetchQuery';
import { type Result, isFailed } from '@/api/result';
import type { AppThunk } from '@/app/store';
import { getDeliveryZone } from '@/checkout/checkout.endpoints';
import { formPostalCode } from '@/ui/forms/rules/place.rules';
import {
  type DeliveryZoneResponse,
  getDeliveryZoneFailed,
  getDeliveryZoneStart,
  getDeliveryZoneSuccess,
  setLoadingState,
} from '../postalCode/postalCode.state';

/**
 * Fetches the zones that deliver to a postal code, or else shops for pickup, and stores them. The response is stale if
 * the customer types another postal code. Returns `undefined` for an invalid postal code.
 */
export const apiGetDeliveryZone =
  (
    postalCode: string,
    options?: Pick<QueryOptions, 'showsError'>,
  ): AppThunk<Promise<Result<DeliveryZoneResponse> | undefined>> =>
  async (dispatch) => {
    const errors = formPostalCode(postalCode);
    if (errors) {
      dispatch(getDeliveryZoneFailed(errors));
      return undefined;
    }
    dispatch(getDeliveryZoneStart());
    const result = await dispatch(
      fetchQuery(getDeliveryZone({ postalCode }), {
        ...options,
        staleIfChanged: ({ PostalCodeReducer }) => PostalCodeReducer.postalCode,
        busy: setLoadingState,
      }),
    );
    if (result.is === 'done') dispatch(getDeliveryZoneSuccess(result.data));
    if (isFailed(result)) dispatch(getDeliveryZoneFailed());
    return result;
  };
