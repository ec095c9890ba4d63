import { apiGetAddresses } from '@/account/addresses/addresses.actions';
import { type Id, isSameId } from '@/api/parser';
import type { Result } from '@/api/result';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { refetchQuote } from '@/checkout/checkout/cartShipping.actions';
import {
  MISSING_CHOICE_KEY,
  type Shipping,
  type ShippingMethod,
  getSelectedMethod,
} from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getFindElement, getHoursCell } from '@/checkout/scheduleReservation/slots.rules';
import { apiGetShop } from '@/instore/shops/shop.actions';
import { getPickupShops } from '@/instore/shops/shops.rules';
import { isChosen } from '@/ui/forms/rules/collectErrors';
import { strings } from '@/ui/texts';
import { apiGetPickupPoint, apiGetTaquilla } from './pickupPlaces.actions';
import { NEW_ADDRESS_ID } from './shipping.actions';

type Destinations = {
  refetch: () => AppThunk<Promise<Result<unknown>>>;
  getIds: (state: RootState) => readonly Id[];
};

const idsOf = (places: readonly { id: Id }[] | '') => (places || []).map(({ id }) => id);

/** The destinations of each delivery method that customers can select. */
const destinations: Readonly<Record<Shipping, Destinations>> = {
  delivery: {
    refetch: apiGetAddresses,
    getIds: ({ AddressesReducer }) => [NEW_ADDRESS_ID, ...AddressesReducer.data.map(({ address_id }) => address_id)],
  },
  pickup: {
    refetch: apiGetShop,
    getIds: ({ AppReducer, ShopReducer }) => idsOf(getPickupShops(ShopReducer.data, AppReducer.blackFridayStore)),
  },
  pickuppoint: {
    refetch: apiGetPickupPoint,
    getIds: ({ CheckoutReducer }) => idsOf(CheckoutReducer.pickupPointsShops),
  },
  taquillas: { refetch: apiGetTaquilla, getIds: ({ CheckoutReducer }) => idsOf(CheckoutReducer.dataTaquilla) },
};

const isDestinationRemoved = (
  { method, destinationField }: ShippingMethod,
  { [destinationField]: chosen }: CheckoutState,
  state: RootState,
): boolean => isChosen(chosen) && !destinations[method].getIds(state).some((id) => isSameId(id, chosen));

/** Returns the message if the backend no longer offers the delivery method or the time slot. */
function findOfferProblem(
  { quoteField }: ShippingMethod,
  { scheduleHours: slot }: CheckoutState,
  { CheckoutReducer: now }: RootState,
): string | undefined {
  const { active, timeslots = [] } = now[quoteField] || {};
  if (!active) return strings('checkout.removed.method');
  const isOffered = !slot || getFindElement(getHoursCell(timeslots, slot), slot);
  return isOffered ? undefined : strings('checkout.removed.timeSlot');
}

/** Deselects a choice of the refused step. The form may have stayed usable: keeps what was selected since. */
const deselect =
  (prop: 'scheduleHours' | ShippingMethod['destinationField'], refused: CheckoutState): AppThunk =>
  (dispatch, getState) => {
    if (getState().CheckoutReducer[prop] === refused[prop]) dispatch(setCheckoutState({ prop, value: '' }));
  };

/** Shows which choice was removed. Closing the dialog scrolls to the time slots, or to the other choices. */
const showMissingChoice =
  (value: string, key: 'scheduleHours' | typeof MISSING_CHOICE_KEY): AppThunk =>
  (dispatch) => {
    const scrollToChoice = () => void dispatch(setCheckoutState({ prop: 'error', value: [{ key, value }] }));
    AlertManager.singleAlertOneButton('', value, scrollToChoice);
  };

/**
 * Refetches the destinations and time slots after a refused shipping step. Another device may have removed the selected
 * address, or somebody else has taken the time slot. Deselects what was removed and shows a message. Returns false
 * if nothing was: the refusal has another reason.
 */
export const explainRefusedShipping = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { CheckoutReducer: refused } = getState();
  const method = getSelectedMethod(refused);
  if (!method) return false;
  const [places, isQuoteKnown] = await Promise.all([
    dispatch(destinations[method.method].refetch()),
    dispatch(refetchQuote()),
  ]);
  const problem = isQuoteKnown ? findOfferProblem(method, refused, getState()) : undefined;
  if (problem) dispatch(deselect('scheduleHours', refused));
  if (places.is === 'done' && isDestinationRemoved(method, refused, getState())) {
    dispatch(deselect(method.destinationField, refused));
    const text = strings(method.method === 'delivery' ? 'checkout.removed.address' : 'checkout.removed.place');
    dispatch(showMissingChoice(text, MISSING_CHOICE_KEY));
    return true;
  }
  if (problem) dispatch(showMissingChoice(problem, 'scheduleHours'));
  return problem !== undefined;
};
