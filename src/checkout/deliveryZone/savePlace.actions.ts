import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import type { CustomerExtraInfo } from '@/account/session/extraInfo.state';
import { holdPlace } from '@/account/session/place.actions';
import { type Place, placeOf } from '@/account/session/place.rules';
import { type ExtraInfoChange, getCustomerExtraInfo, putCustomerExtraInfo } from '@/api/account.endpoints';
import type { LoadFailure } from '@/api/answer';
import { callApi, wordsOf } from '@/api/callApi';
import { getDeliveryZone, postCustomerDeliverZone } from '@/api/checkout.endpoints';
import { isSessionExpired } from '@/api/onResponse';
import type { AppThunk } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';
import { strings } from '@/ui/texts';
import type { DeliveryZone, DeliveryZoneAnswer } from '../postalCode/postalCode.state';

/** What went wrong, in the customer's words; nothing when it was done. */
export type Problem = string | undefined;

export const problemOf = (why: LoadFailure): Problem =>
  isSessionExpired() ? undefined : strings(why === 'lost' ? 'error.networkError' : 'error.server400');

/** Sends a request, and keeps what went wrong for one dialog of the caller's. */
const problemIn =
  <Answer>(
    send: Parameters<typeof callApi<Answer>>[0],
    onSuccess?: (answer: Answer) => void,
  ): AppThunk<Promise<Problem>> =>
  async (dispatch) => {
    let problem: Problem;
    await dispatch(
      callApi(send, {
        onSuccess,
        onError: (failure) => void (problem = wordsOf(failure)),
        onFailed: (why) => void (problem ||= problemOf(why)),
      }),
    );
    return problem;
  };

export const placeInZone = (zone: DeliveryZone, postalCode: string, known: Place): Place => ({
  ...known,
  shopCodeId: '',
  storeDescription: zone.description,
  storeCodeId: zone.id,
  storeCode: zone.store_code,
  postalCode,
  matched: true,
  defaultPickupShop: zone.pickup_shop_id,
});

const saveZone =
  (place: Place): AppThunk<Promise<Problem>> =>
  async (dispatch, getState) => {
    let whole = place;
    // One that came from an account has no more than its postal code.
    if (!place.storeCodeId) {
      const problem = await dispatch(
        problemIn<DeliveryZoneAnswer>(
          (onError, onSuccess) => getDeliveryZone(place, onError, onSuccess),
          ({ delivery_zones: [zone] = [] }) => {
            if (zone) whole = placeInZone(zone, place.postalCode, place);
          },
        ),
      );
      if (problem) return problem;
    }
    const { defaultTaquillaShop } = getState().UserExtraInfoReducer;
    return dispatch(
      problemIn((onError, onSuccess) => postCustomerDeliverZone({ ...whole, defaultTaquillaShop }, onError, onSuccess)),
    );
  };

/** Where an account buys outside of the seasonal sale, as far as it knows. */
const usualPostcode = (
  { corrivela_real_postcode: real, buying_for_postcode: current }: CustomerExtraInfo,
  { black_friday_postcode: sale }: BlackFridayShop,
) => real || (current === sale ? undefined : current);

/**
 * No zone leads into the seasonal sale. Meanwhile the account keeps where its customer buys otherwise: what is given, else
 * what it knows itself, else what the app knows.
 */
const saveSale =
  (
    shop: BlackFridayShop,
    { defaultPickupShop, corrivelaRealPostcode: known }: Place,
    { corrivelaRealPostcode: given }: ExtraInfoChange,
  ): AppThunk<Promise<Problem>> =>
  async (dispatch, getState) => {
    let own = given;
    if (!own) {
      const problem = await dispatch(
        problemIn<CustomerExtraInfo>(
          (onError, onSuccess) => getCustomerExtraInfo(getState().UserReducer, onError, onSuccess),
          (info) => void (own = usualPostcode(info, shop) || known),
        ),
      );
      if (problem) return problem;
    }
    const change = { defaultPickupShop, corrivelaRealPostcode: own, buyingForPostcode: shop.black_friday_postcode };
    return dispatch(problemIn((onError, onSuccess) => putCustomerExtraInfo(change, onError, onSuccess)));
  };

/** Tells the account that no zone delivers to the customer. */
const pickupAt = (defaultPickupShop: string): ExtraInfoChange => ({ defaultPickupShop, buyingForPostcode: '-' });

let saving: Promise<unknown> = Promise.resolve();

/** Changes of the place in the account go out one after the other, and meanwhile it says nothing that counts. */
export async function savingInTurn<Result>(save: () => Promise<Result>): Promise<Result> {
  const release = holdPlace();
  const saved = saving.then(save);
  saving = saved.catch(() => undefined);
  return saved.finally(() => void release());
}

let saves = 0;

/**
 * Saves in the account where the customer buys, with the preferences that change with it. Of several changes that wait
 * only the last one goes out, and it alone can fail.
 */
export const savePlace =
  (preferences: ExtraInfoChange = {}): AppThunk<Promise<Problem>> =>
  async (dispatch, getState) => {
    const place = placeOf(getState());
    const saleShop = saleShopOf(getState());
    const change = place.matched ? preferences : { ...pickupAt(place.defaultPickupShop), ...preferences };
    const { accessToken } = getState().UserReducer;
    const number = ++saves;
    const isLast = () => number === saves && getState().UserReducer.accessToken === accessToken;
    const save = async () => {
      if (!isLast()) return undefined;
      if (saleShop) return dispatch(saveSale(saleShop, place, preferences));
      const problem = place.matched ? await dispatch(saveZone(place)) : undefined;
      if (problem || Object.keys(change).length === 0) return problem;
      return dispatch(problemIn((onError, onSuccess) => putCustomerExtraInfo(change, onError, onSuccess)));
    };

    const problem = await savingInTurn(save);
    if (!isLast()) return undefined;
    if (!problem) void dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
    return problem;
  };
