import { selectOnlyDeliveryPostcode } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { type ShippingMethod, createMethodSelection } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';

/** Value of `addressSelected` for a new address. */
export const NEW_ADDRESS_ID = '0';

export const setCheckoutFields = createFieldsSetter<CheckoutState>(setCheckoutState);

const noTimeSlot = { scheduleDays: '', scheduleHours: '' } as const;

/** Also deselects the time slot: each delivery method has its own time slots. */
export const chooseDeliveryMethod = (method: ShippingMethod) =>
  setCheckoutFields({ ...noTimeSlot, ...createMethodSelection(method), tappedMethod: method.method });

export const chooseDay = (day: TimeSlot) => setCheckoutFields({ scheduleDays: day, scheduleHours: '' });

/** Also selects its day: the slot in `scheduleDays` may no longer be offered, and the calendar would show no day. */
export const chooseTimeSlot = (slot: TimeSlot) => setCheckoutFields({ scheduleDays: slot, scheduleHours: slot });

export const chooseAddress =
  (addressSelected: Id): AppThunk =>
  (dispatch, getState) => {
    dispatch(setCheckoutFields({ addressSelected, safeAddress: false }));
    const only = selectOnlyDeliveryPostcode(getState());
    if (addressSelected === NEW_ADDRESS_ID && only) dispatch(setCheckoutFields({ postalCode: only }));
  };

/** Keeps the selected time slot: all shops of a store offer the same time slots. */
export const setPickupShop = (shop: Id) => setCheckoutFields({ shop });

/** Also deselects the shop: it may be on another island. */
export const choosePickupIsland = (idIslandSelect: Id) => setCheckoutFields({ idIslandSelect, shop: 0 });

/** Also deselects the time slot, unless this pickup point offers it. */
export const choosePickupPoint =
  (point: Id): AppThunk =>
  (dispatch, getState) => {
    const { scheduleHours } = getState().CheckoutReducer;
    const belongsToPoint = scheduleHours && isSameId(scheduleHours.pickup_point, point);
    dispatch(setCheckoutFields({ pickupPointsSelect: point, ...(belongsToPoint ? undefined : noTimeSlot) }));
  };

export const chooseLocker = (locker: Id) => setCheckoutFields({ dataTaquillaSelect: locker });
