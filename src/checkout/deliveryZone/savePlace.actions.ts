import { isInAccount, savePreferences, topic } from '@/account/session/extraInfo.actions';
import { type Place, type PlaceChange, isOpen, placeInZone, usualPostcode } from '@/account/session/place.rules';
import { getCustomerExtraInfo } from '@/api/account.endpoints';
import type { Id } from '@/api/answer';
import { ask } from '@/api/ask';
import { getDeliveryZone, postCustomerDeliverZone } from '@/api/checkout.endpoints';
import { ensure } from '@/api/ensure';
import type { Outcome } from '@/api/outcome';
import type { ChangeResult } from '@/api/result';
import { inTurn } from '@/api/turns';
import type { AppThunk } from '@/app/store';
import type { BlackFridayShop } from '@/campaigns/blackFriday/blackFriday.state';
import { saleShopOf } from '@/campaigns/blackFriday/saleShopOf';

type Saving = AppThunk<Promise<ChangeResult<unknown>>>;

/** Who has changed their place says it to the customer. */
const untold = { tells: false };

const saveZone =
  (change: PlaceChange): Saving =>
  async (dispatch, getState) => {
    let place: Place = change.to;
    // One that came from an account has no more than its postal code.
    if (!place.storeCodeId) {
      const found = await dispatch(ask(getDeliveryZone(place), { topic: 'zone of the account' }));
      if (found.is !== 'done') return found;
      const [zone] = found.answer.delivery_zones ?? [];
      if (zone) place = placeInZone(zone, place.postalCode, place);
    }
    const { defaultTaquillaShop } = getState().UserExtraInfoReducer;
    const account = { buying_for_postcode: place.postalCode, store_code: place.storeCode };
    return dispatch(
      ensure(postCustomerDeliverZone({ ...place, defaultTaquillaShop }), {
        ...untold,
        topic,
        isDone: () => async (dispatch, getState) => isOpen(change, getState()) && dispatch(isInAccount(account)),
      }),
    );
  };

/** Tells the account where an order goes to. It answers with the store that serves the place. */
export const saveDestination =
  (place: Place, defaultTaquillaShop: Id): AppThunk<Promise<ChangeResult<Outcome>>> =>
  (dispatch) => {
    const account = { buying_for_postcode: place.postalCode, default_pickup_shop: place.defaultPickupShop };
    const change = postCustomerDeliverZone({ ...place, defaultTaquillaShop });
    return dispatch(ensure(change, { topic, isDone: () => isInAccount(account) }));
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

/**
 * No zone leads into the seasonal sale. Meanwhile the account keeps where its customer buys otherwise: what is given, else
 * what it knows itself, else what the app knows.
 */
const saveSale =
  (shop: BlackFridayShop, { to, preferences }: PlaceChange): Saving =>
  async (dispatch, getState) => {
    let { corrivelaRealPostcode } = preferences;
    if (!corrivelaRealPostcode) {
      const known = await dispatch(ask(getCustomerExtraInfo(getState().UserReducer), { topic: 'usual postal code' }));
      if (known.is !== 'done') return known;
      corrivelaRealPostcode = usualPostcode(known.answer, shop) || to.corrivelaRealPostcode;
    }
    const { defaultPickupShop } = to;
    const buyingForPostcode = shop.black_friday_postcode;
    return dispatch(savePreferences({ defaultPickupShop, corrivelaRealPostcode, buyingForPostcode }, untold));
  };

/** Tells the account where its customer buys now. Of several changes that wait only the newest goes out. */
export const savePlace =
  (change: PlaceChange): Saving =>
  async (dispatch, getState) => {
    const shop = saleShopOf(getState());
    const save = shop ? saveSale(shop, change) : saveUsual(change);
    const saved = await dispatch(
      inTurn('place', async (dispatch, getState) => (isOpen(change, getState()) ? dispatch(save) : undefined)),
    );
    return saved ?? { is: 'late' };
  };
