import { isCorrivela } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { type ShippingMethod, selectMethod } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import type { TimeSlot } from '@/checkout/scheduleReservation/scheduleReservation.state';

/** The address in the form, in the place of one that the customer has saved. */
export const NEW_ADDRESS = '0';

const change = setFields<CheckoutState>(setCheckoutState);

const noTime = { scheduleDays: '', scheduleHours: '' } as const;

/** Each way has hours of its own. */
export const chooseMethod = (method: ShippingMethod) => change({ ...noTime, ...selectMethod(method) });

export const chooseDay = (day: TimeSlot) => change({ scheduleDays: day, scheduleHours: '' });

export const chooseHours = (hours: TimeSlot) => change({ scheduleHours: hours });

export const chooseAddress =
  (addressSelected: Id): AppThunk =>
  (dispatch, getState) => {
    dispatch(change({ addressSelected, safeAddress: false }));
    // There, an order can only go to where the customer really lives.
    if (addressSelected === NEW_ADDRESS && isCorrivela(getState())) {
      dispatch(change({ postalCode: getState().UserExtraInfoReducer.corrivelaRealPostcode }));
    }
  };

/** The chosen hour stays: all shops share them. */
export const setShop = (shop: Id) => change({ shop });

/** A shop of another island would stay chosen unseen. */
export const chooseIsland = (idIslandSelect: Id) => change({ idIslandSelect, shop: 0 });

/** An hour belongs to the point that offers it. */
export const choosePickupPoint =
  (point: Id): AppThunk =>
  (dispatch, getState) => {
    const { scheduleHours } = getState().CheckoutReducer;
    const isOfPoint = scheduleHours && isSameId(scheduleHours.pickup_point, point);
    dispatch(change({ pickupPointsSelect: point, ...(isOfPoint ? undefined : noTime) }));
  };

export const chooseLocker = (locker: Id) => change({ dataTaquillaSelect: locker });
