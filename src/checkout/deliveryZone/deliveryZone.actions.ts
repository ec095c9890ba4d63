import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { moveTo } from '@/account/session/place.actions';
import { placeOf } from '@/account/session/place.rules';
import { setUserDataProps } from '@/account/session/user.state';
import type { OnFailed } from '@/api/answer';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { getDeliveryZone, postCustomerDeliverZone } from '@/api/checkout.endpoints';
import type { Outcome } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import { formPostalCode } from '@/ui/forms/rules/place.rules';
import {
  PostalCodeTypes,
  getDeliveryZoneFailed,
  getDeliveryZoneStart,
  getDeliveryZoneSuccess,
  setLoadingState,
} from '../postalCode/postalCode.state';
import { savingInTurn } from './savePlace.actions';

let lookups = 0;

/**
 * Asks which zones deliver to a postal code, or else which shops serve it. Resolves to true when the answer is in the
 * slice. An answer that comes after another lookup, or after the customer has typed something else, counts for nothing.
 * A screen that says itself that it has nothing to show gives `onFailed`.
 */
export const apiGetDeliveryZone =
  (postalCode: string, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const errors = formPostalCode(postalCode);
    if (errors) {
      dispatch(getDeliveryZoneFailed(errors));
      return false;
    }
    const lookup = ++lookups;
    const { postalCode: typed } = getState().PostalCodeReducer;
    const isAwaited = () => lookup === lookups && getState().PostalCodeReducer.postalCode === typed;

    dispatch(getDeliveryZoneStart());
    const isDone = await dispatch(
      callApi((onError, onSuccess) => getDeliveryZone({ postalCode }, onError, onSuccess), {
        busy: (on) => () => isAwaited() && dispatch(setLoadingState(on)),
        onSuccess: (answer) => {
          if (isAwaited()) dispatch(getDeliveryZoneSuccess(answer));
        },
        onError: (failure) => {
          if (!isAwaited()) return;
          dispatch(getDeliveryZoneFailed());
          if (!onFailed) showFailure(failure);
        },
        onLost: () => {
          if (isAwaited() && !onFailed) showLost();
        },
        onFailed,
      }),
    );
    return isDone && isAwaited();
  };

/** A refusal's message is no store code. */
const givenStore = ({ code = '0', message }: Outcome) => (String(code) === '0' ? message : undefined);

/**
 * Saves the zone that the session holds in the customer's account. With `onStoreCode`, the session then moves to the
 * store that the backend gives for it.
 */
export const apiPostDeliveryZone =
  (onStoreCode?: (storeCode: string) => void, onFailed?: OnFailed): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { UserReducer: user, UserExtraInfoReducer: info } = getState();

    const moveToStore = (storeCode: string, next: (storeCode: string) => void) => {
      dispatch(setUserDataProps({ prop: 'oldStoreCode', value: user.storeCode }));
      dispatch(moveTo({ ...placeOf(getState()), storeCode }));
      next(storeCode);
    };

    const save = callApi((onError, onSuccess) => postCustomerDeliverZone({ ...user, ...info }, onError, onSuccess), {
      busy: setLoadingState,
      onSuccess: (answer) => {
        const storeCode = givenStore(answer);
        if (onStoreCode && storeCode) moveToStore(storeCode, onStoreCode);
      },
      onError: () => void dispatch({ type: PostalCodeTypes.POST_DELIVERY_ZONE_FAILED }),
      onFailed,
    });
    const isSaved = await savingInTurn(() => dispatch(save));
    if (isSaved) void dispatch(apiGetCustomerExtraInfo(user));
    return isSaved;
  };
