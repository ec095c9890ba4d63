import { isCorrivela } from '@/account/session/session.rules';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { type ShippingMethod, tick } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, type PlaceId, setCheckoutState } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';

/** The address in the form, in the place of one that the customer has saved. */
export const NEW_ADDRESS = '0';

const change = setFields<CheckoutState>(setCheckoutState);

const noTime = { scheduleDays: '', scheduleHours: '' } as const;

/** Each way has hours of its own. */
export const chooseMethod = (method: ShippingMethod) => change({ ...noTime, ...tick(method) });

export const chooseDay = (day: TimeSlot) => change({ scheduleDays: day, scheduleHours: '' });

export const chooseHours = (hours: TimeSlot) => change({ scheduleHours: hours });

export const chooseAddress =
  (addressSelected: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(change({ addressSelected, safeAddress: false }));
    // There, an order can only go to where the customer really lives.
    if (addressSelected === NEW_ADDRESS && isCorrivela(getState())) {
      dispatch(change({ postalCode: getState().UserExtraInfoReducer.corrivelaRealPostcode }));
    }
  };

/** An hour is chosen for one shop. */
export const setShop =
  (shop: PlaceId): AppThunk =>
  (dispatch, getState) => {
    const isOther = String(shop) !== String(getState().CheckoutReducer.shop);
    dispatch(change({ shop, ...(isOther ? noTime : undefined) }));
  };

/** A shop of another island would stay chosen unseen. */
export const chooseIsland = (idIslandSelect: PlaceId) => change({ ...noTime, idIslandSelect, shop: 0 });

/** An hour belongs to the point that offers it. */
export const choosePickupPoint =
  (point: PlaceId): AppThunk =>
  (dispatch, getState) => {
    const { scheduleHours } = getState().CheckoutReducer;
    const isOfPoint = scheduleHours && String(scheduleHours.pickup_point) === String(point);
    dispatch(change({ pickupPointsSelect: point, ...(isOfPoint ? undefined : noTime) }));
  };

export const chooseLocker = (locker: PlaceId) => change({ dataTaquillaSelect: locker });
