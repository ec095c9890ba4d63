import { isCorrivela } from '@/account/session/session.rules';
import type { AppThunk, RootState } from '@/app/store';
import type { Field } from '@/app/store/slice';
import { type ShippingMethod, getTicked, tick } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, type PlaceId, setCheckoutState } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { priceOfChoice } from './slotPrice.rules';

/** The address in the form, in the place of one that the customer has saved. */
export const NEW_ADDRESS = '0';

const change =
  (changes: Partial<CheckoutState>): AppThunk =>
  (dispatch) => {
    for (const [prop, value] of Object.entries(changes)) {
      dispatch(setCheckoutState({ prop, value } as Field<CheckoutState>));
    }
  };

export const showsMethodPrice = ({ AppReducer }: RootState): boolean =>
  Boolean(AppReducer.timeslotRateExceptionConfig?.show_shipping_method_price);

/** What the chosen way and hour cost, as the head of the page says it. */
const showPrice = (): AppThunk => (dispatch, getState) => {
  const checkout = getState().CheckoutReducer;
  const ticked = getTicked(checkout);
  const price = priceOfChoice(
    (ticked && checkout[ticked.quote]) || {},
    checkout.scheduleHours,
    showsMethodPrice(getState()),
  );
  dispatch(change({ currentShippingMethodPrice: price }));
};

/** Each way has hours of its own. */
export const chooseMethod =
  (method: ShippingMethod): AppThunk =>
  (dispatch) => {
    dispatch(change({ scheduleHours: '', scheduleDays: '', ...tick(method) }));
    dispatch(showPrice());
  };

export const chooseDay =
  (day: TimeSlot): AppThunk =>
  (dispatch) => {
    dispatch(change({ scheduleDays: day, scheduleHours: '' }));
    dispatch(showPrice());
  };

export const chooseHours =
  (hours: TimeSlot): AppThunk =>
  (dispatch) => {
    dispatch(change({ scheduleHours: hours }));
    dispatch(showPrice());
  };

export const chooseAddress =
  (addressSelected: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(change({ addressSelected, safeAddress: false }));
    // There, an order can only go to where the customer really lives.
    if (addressSelected === NEW_ADDRESS && isCorrivela(getState())) {
      dispatch(change({ postalCode: getState().UserExtraInfoReducer.corrivelaRealPostcode }));
    }
  };

/** Hours belong to the point at which they were offered. */
export const choosePickupPoint =
  (point: PlaceId): AppThunk =>
  (dispatch, getState) => {
    const { scheduleHours } = getState().CheckoutReducer;
    dispatch(change({ pickupPointsSelect: point }));
    if (scheduleHours && String(scheduleHours.pickup_point) === String(point)) return;
    dispatch(change({ scheduleDays: '', scheduleHours: '' }));
    dispatch(showPrice());
  };

/** A shop of another island would stay chosen unseen. */
export const chooseIsland =
  (idIslandSelect: PlaceId): AppThunk =>
  (dispatch) =>
    dispatch(change({ idIslandSelect, shop: 0 }));
