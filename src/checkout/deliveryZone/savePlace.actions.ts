import { isInAccount, savePreferences, extraInfoTopic } from '@/account/session/extraInfo.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  placeInZone,
  usualPostcode,
} from '@/account/session/place.rules';
import { getCustomerExtraInfo } from '@/api/account.endpoints';
import type { Id } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { getDeliveryZone, postCustomerDeliverZone } from '@/api/checkout.endpoints';
import { mutate } from '@/api/mutate';
import type { Outcome } from '@/api/outcome';
import type { MutationResult, Result } from '@/api/result';
import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';

type Saving = AppThunk<Promise<MutationResult<unknown>>>;

/** Who has changed their place says it to the customer. */
const untold = { showsError: false };

/** A place with its zone. One that came from an account has no more than its postal code. */
const withZone =
  (place: ShoppingPlace): AppThunk<Promise<Result<ShoppingPlace>>> =>
  async (dispatch) => {
    if (place.storeCodeId) return { is: 'done', data: place };
    const found = await dispatch(fetchQuery(getDeliveryZone(place), { topic: 'zone of the account' }));
    if (found.is !== 'done') return found;
    const [zone] = found.data.delivery_zones ?? [];
    return { is: 'done', data: zone ? placeInZone(zone, place.postalCode, place) : place };
  };

const saveZone =
  (change: PlaceChange): Saving =>
  async (dispatch, getState) => {
    const found = await dispatch(withZone(change.to));
    if (found.is !== 'done') return found;
    const { data: place } = found;
    const { defaultTaquillaShop } = getState().UserExtraInfoReducer;
    const account = { buying_for_postcode: place.postalCode, store_code: place.storeCode };
    return dispatch(
      mutate(postCustomerDeliverZone({ ...place, defaultTaquillaShop }), {
        ...untold,
        topic: extraInfoTopic,
        wasApplied: () => async (dispatch, getState) =>
          isCurrentChange(change, getState()) && dispatch(isInAccount(account)),
      }),
    );
  };

/** Tells the account where an order goes to. It answers with the store that serves the place. */
export const saveDestination =
  (place: ShoppingPlace, defaultTaquillaShop: Id): AppThunk<Promise<MutationResult<Outcome>>> =>
  (dispatch) => {
    const account = { buying_for_postcode: place.postalCode, default_pickup_shop: place.defaultPickupShop };
    const change = postCustomerDeliverZone({ ...place, defaultTaquillaShop });
    return dispatch(mutate(change, { topic: extraInfoTopic, wasApplied: () => isInAccount(account) }));
  };

/** In the zone that delivers, or at a shop: the account learns with the preferences that no zone does. */
const saveUsual =
  (change: PlaceChange): Saving =>
  async (dispatch) => {
    const { to, preferences } = change;
    if (!to.matched) {
      const pickup = { defaultPickupShop: to.defaultPickupShop, buyingForPostcode: '-' };
      return dispatch(savePreferences({ ...pickup, ...preferences }, untold));
    }
    const saved = await dispatch(saveZone(change));
    const isLast = saved.is !== 'done' || Object.keys(preferences).length === 0;
    return isLast ? saved : dispatch(savePreferences(preferences, untold));
  };

/** Where a customer of the sale buys otherwise: what is given, else what the account knows, else what the app knows. */
const findUsual =
  (shop: BlackFridayShop, { to, preferences }: PlaceChange): AppThunk<Promise<Result<string>>> =>
  async (dispatch, getState) => {
    const { corrivelaRealPostcode: given } = preferences;
    if (given) return { is: 'done', data: given };
    const known = await dispatch(
      fetchQuery(getCustomerExtraInfo(getState().UserReducer), { topic: 'usual postal code' }),
    );
    if (known.is !== 'done') return known;
    return { is: 'done', data: usualPostcode(known.data, shop) || to.corrivelaRealPostcode };
  };

/** No zone leads into the seasonal sale. Meanwhile the account keeps where its customer buys otherwise. */
const saveSale =
  (shop: BlackFridayShop, change: PlaceChange): Saving =>
  async (dispatch) => {
    const usual = await dispatch(findUsual(shop, change));
    if (usual.is !== 'done') return usual;
    const { defaultPickupShop } = change.to;
    const buyingForPostcode = shop.black_friday_postcode;
    return dispatch(
      savePreferences({ defaultPickupShop, corrivelaRealPostcode: usual.data, buyingForPostcode }, untold),
    );
  };

/** Tells the account where its customer buys now. Of several changes that wait only the newest goes out. */
export const savePlace =
  (change: PlaceChange): Saving =>
  async (dispatch, getState) => {
    const shop = saleShopOf(getState());
    const save = shop ? saveSale(shop, change) : saveUsual(change);
    const saved = await dispatch(
      runInQueue('place', async (dispatch, getState) =>
        isCurrentChange(change, getState()) ? dispatch(save) : undefined,
      ),
    );
    return saved ?? { is: 'stale' };
  };
