import { fetchAndCheckExtraInfo, sendExtraInfo, extraInfoTopic } from '@/account/session/extraInfo.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  getPlaceInZone,
  getOwnPostcodeInAccount,
} from '@/account/session/place.rules';
import { getCustomerExtraInfo } from '@/api/account.endpoints';
import type { Id } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { getDeliveryZone, postCustomerDeliverZone } from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import type { StatusBody } from '@/api/statusBody';
import type { MutationResult, Result } from '@/api/result';
import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';

type SaveAction = AppThunk<Promise<MutationResult<unknown>>>;

/** The callers decide whether to show an error. */
const silentOptions = { showsError: false };

/** Fetches the delivery zone of a place if it is missing: the account's data doesn't contain it. */
const fetchPlaceWithZone =
  (place: ShoppingPlace): AppThunk<Promise<Result<ShoppingPlace>>> =>
  async (dispatch) => {
    if (place.storeCodeId) return { is: 'done', data: place };
    const found = await dispatch(fetchQuery(getDeliveryZone(place), { topic: 'zone of the account' }));
    if (found.is !== 'done') return found;
    const [zone] = found.data.delivery_zones ?? [];
    return { is: 'done', data: zone ? getPlaceInZone(zone, place.postalCode, place) : place };
  };

const saveDeliveryZone =
  (change: PlaceChange): SaveAction =>
  async (dispatch, getState) => {
    const found = await dispatch(fetchPlaceWithZone(change.to));
    if (found.is !== 'done') return found;
    const { data: place } = found;
    const { defaultTaquillaShop } = getState().UserExtraInfoReducer;
    const account = { buying_for_postcode: place.postalCode, store_code: place.storeCode };
    return dispatch(
      mutate(postCustomerDeliverZone({ ...place, defaultTaquillaShop }), {
        ...silentOptions,
        topic: extraInfoTopic,
        wasApplied: () => async (dispatch, getState) =>
          isCurrentChange(change, getState()) && dispatch(fetchAndCheckExtraInfo(account)),
      }),
    );
  };

/** Saves the destination of an order in the account. The response names the store that serves it. */
export const saveOrderDestination =
  (place: ShoppingPlace, defaultTaquillaShop: Id): AppThunk<Promise<MutationResult<StatusBody>>> =>
  (dispatch) => {
    const account = { buying_for_postcode: place.postalCode, default_pickup_shop: place.defaultPickupShop };
    const change = postCustomerDeliverZone({ ...place, defaultTaquillaShop });
    return dispatch(mutate(change, { topic: extraInfoTopic, wasApplied: () => fetchAndCheckExtraInfo(account) }));
  };

/**
 * Saves the selected delivery zone or shop in the account. With a shop, the postal code "-" tells the backend that no
 * zone applies.
 */
const saveZoneOrShop =
  (change: PlaceChange): SaveAction =>
  async (dispatch) => {
    const { to, preferences } = change;
    if (!to.matched) {
      const pickup = { defaultPickupShop: to.defaultPickupShop, buyingForPostcode: '-' };
      return dispatch(sendExtraInfo({ ...pickup, ...preferences }, silentOptions));
    }
    const saved = await dispatch(saveDeliveryZone(change));
    const isLast = saved.is !== 'done' || Object.keys(preferences).length === 0;
    return isLast ? saved : dispatch(sendExtraInfo(preferences, silentOptions));
  };

/** Returns the postal code to restore after the seasonal sale: from `preferences`, the account, or else the app. */
const fetchOwnPostcode =
  (shop: BlackFridayShop, { to, preferences }: PlaceChange): AppThunk<Promise<Result<string>>> =>
  async (dispatch, getState) => {
    const { corrivelaRealPostcode: given } = preferences;
    if (given) return { is: 'done', data: given };
    const known = await dispatch(
      fetchQuery(getCustomerExtraInfo(getState().UserReducer), { topic: 'usual postal code' }),
    );
    if (known.is !== 'done') return known;
    return { is: 'done', data: getOwnPostcodeInAccount(known.data, shop) || to.corrivelaRealPostcode };
  };

/** Saves the seasonal sale's shop. The account also keeps the customer's own postal code. */
const saveSaleShop =
  (shop: BlackFridayShop, change: PlaceChange): SaveAction =>
  async (dispatch) => {
    const usual = await dispatch(fetchOwnPostcode(shop, change));
    if (usual.is !== 'done') return usual;
    const { defaultPickupShop } = change.to;
    const buyingForPostcode = shop.black_friday_postcode;
    return dispatch(
      sendExtraInfo({ defaultPickupShop, corrivelaRealPostcode: usual.data, buyingForPostcode }, silentOptions),
    );
  };

/** Saves in the account where the customer buys. Of several queued changes only the latest is sent. */
export const saveShoppingPlace =
  (change: PlaceChange): SaveAction =>
  async (dispatch, getState) => {
    const shop = selectSaleShop(getState());
    const save = shop ? saveSaleShop(shop, change) : saveZoneOrShop(change);
    const saved = await dispatch(
      runInQueue('place', async (dispatch, getState) =>
        isCurrentChange(change, getState()) ? dispatch(save) : undefined,
      ),
    );
    return saved ?? { is: 'stale' };
  };
