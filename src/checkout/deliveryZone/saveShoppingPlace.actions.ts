import { fetchAndCheckExtraInfo, sendExtraInfo, extraInfoTopic } from '@/account/session/extraInfo.actions';
import type { ExtraInfoChange } from '@/account/session/extraInfo.rules';
import { type ShoppingPlace, type PlaceChange, isCurrentChange, getPlaceInZone } from '@/account/session/place.rules';
import type { Id } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import type { StatusBody } from '@/api/statusBody';
import type { MutationResult, Result } from '@/api/result';
import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import { selectSaleShop } from '@/campaigns/blackFriday/selectSaleShop';
import { getDeliveryZone, postCustomerDeliverZone } from '@/checkout/checkout.endpoints';
import { isValidPostalCode } from '@/ui/forms/validators';

type SaveAction = AppThunk<Promise<MutationResult<unknown>>>;

/** The callers decide whether to show an error. */
const silentOptions = { showsError: false };

const savePreferences = (change: ExtraInfoChange) => sendExtraInfo(change, silentOptions);

/** Fetches the delivery zone of a place if it is missing: the account's data doesn't contain it. */
export const fetchPlaceWithZone =
  (place: ShoppingPlace): AppThunk<Promise<Result<ShoppingPlace>>> =>
  async (dispatch) => {
    if (place.storeCodeId || !isValidPostalCode(place.postalCode)) return { is: 'done', data: place };
    const found = await dispatch(fetchQuery(getDeliveryZone(place), { topic: 'zone of the account' }));
    if (found.is !== 'done') return found;
    const [zone] = found.data.delivery_zones ?? [];
    return { is: 'done', data: zone ? getPlaceInZone(zone, place.postalCode, place.corrivelaRealPostcode) : place };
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
 * Returns the way back from a special store, as the account saves it: a hyphen clears it. Returns `undefined` if the
 * account contains it already, or doesn't need it.
 */
function getChangedWayBack({ from, to }: PlaceChange): ExtraInfoChange | undefined {
  const { corrivelaRealPostcode: wayBack } = to;
  // If the customer has returned to this place, the account may contain that of the rejected place.
  const isRestored = from === to && wayBack !== '';
  if (from.corrivelaRealPostcode === wayBack && !isRestored) return undefined;
  // Customers who collect their orders may have the name of a shop in place of a postal code.
  return { corrivelaRealPostcode: isValidPostalCode(wayBack) ? wayBack : '-' };
}

const saveWholePlace =
  (change: PlaceChange): SaveAction =>
  async (dispatch, getState) => {
    const { defaultPickupShop, matched, island: idIslandSelect } = change.to;
    const wayBack = getChangedWayBack(change);
    const sale = selectSaleShop(getState());
    if (sale)
      return dispatch(
        savePreferences({ defaultPickupShop, buyingForPostcode: sale.black_friday_postcode, ...wayBack }),
      );
    // The postal code "-" tells the backend that no delivery zone applies.
    if (!matched)
      return dispatch(savePreferences({ defaultPickupShop, buyingForPostcode: '-', idIslandSelect, ...wayBack }));
    const saved = await dispatch(saveDeliveryZone(change));
    return saved.is === 'done' && wayBack ? dispatch(savePreferences(wayBack)) : saved;
  };

/** Saves in the account where the customer buys. Of several queued changes only the latest is sent. */
export const saveShoppingPlace =
  (change: PlaceChange): SaveAction =>
  async (dispatch) => {
    const saved = await dispatch(
      runInQueue('place', async (dispatch, getState) =>
        isCurrentChange(change, getState()) ? dispatch(saveWholePlace(change)) : undefined,
      ),
    );
    return saved ?? { is: 'stale' };
  };
