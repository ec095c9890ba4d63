import type { RootState } from '@/app/store';
import type { NumberLike } from '@/catalog/product/product.state';
import { matchesSlot } from '@/ui/forms/rules/slot';
import { Shipping, type ShippingMethod, shippingMethods } from '../checkout/checkout.rules';
import type { ScheduleReservationState, TimeSlot, TimeSlotBooking } from './scheduleReservation.state';
import { getElementSelect, getTimeSlots } from './slots.rules';

const MINUTE = 60 * 1000;

/** Formats milliseconds as "00:14:59". */
export const formatCountdown = (left: number): string => new Date(left).toISOString().slice(11, 19);

/** Returns how long a time slot is reserved, in milliseconds. */
export const getReservationDuration = (minutes: NumberLike | null | undefined): number =>
  MINUTE * (Number(minutes) || 0);

type ReservationFields = Pick<
  ScheduleReservationState,
  'idInterval' | 'scheduleReservation' | 'scheduleSelect' | 'time'
>;

/** Returns a predicate that finds the reserved time slot. */
export const matchesReservedSlot = ({ timeslot_id: id, booked_for: date }: TimeSlotBooking) =>
  matchesSlot({ id, date });

/** State of the selected time slot. */
export type ReservationPhase = 'selected' | 'reserved' | 'expired';

/** Returns `undefined` if the phase is unknown, for example because the app was closed during the countdown. */
export function getReservationPhase({
  idInterval,
  scheduleReservation,
  scheduleSelect,
  time,
}: ReservationFields): ReservationPhase | undefined {
  if (!scheduleReservation || (scheduleSelect && !matchesReservedSlot(scheduleReservation)(scheduleSelect)))
    return 'selected';
  if (idInterval !== undefined) return 'reserved';
  return time === formatCountdown(0) ? 'expired' : undefined;
}

/**
 * True if no time slot is reserved for the order in the checkout, or not any more. The backend would refuse the order.
 */
export const isReservationExpired = ({
  isLoading,
  ...reservation
}: ReservationFields & Pick<ScheduleReservationState, 'isLoading'>): boolean =>
  !isLoading &&
  reservation.idInterval === undefined &&
  (reservation.scheduleSelect === undefined || getReservationPhase(reservation) === 'expired');

export const canRenew = (reservation: TimeSlotBooking | undefined, max: NumberLike | null | undefined): boolean =>
  reservation !== undefined && String(reservation.renew_count ?? 0) !== String(max);

/** The backend's title of a delivery method that isn't offered. */
const NOT_OFFERED_TITLE = 'No disponible';

type DeliveryMethodOffer = { method: ShippingMethod; title: string; slots: TimeSlot[] };

/** Returns the offered delivery methods with their time slots. */
export function getOffers(offered: ScheduleReservationState): DeliveryMethodOffer[] {
  const { carrier_title = '', timeslots = [] } = offered.taquillas ?? {};
  const details = {
    delivery: { title: offered.deliveryTitle, slots: offered.delivery },
    pickup: { title: offered.pickupTitle, slots: offered.pickup },
    pickuppoint: { title: offered.pickupPointsTitle, slots: offered.pickupPoints },
    taquillas: { title: carrier_title, slots: timeslots },
  };
  return shippingMethods
    .map((method) => ({ method, ...details[method.method] }))
    .filter(({ title }) => title !== NOT_OFFERED_TITLE)
    .filter(({ method, title, slots }) => title !== '' || (slots.length > 0 && method.method !== Shipping.TAQUILLAS));
}

/**
 * Returns the delivery method `tapped` if it is offered, or else the first one with time slots. If at most one method
 * has time slots, returns that one or `undefined`.
 */
export function getSelectedOffer(
  offers: readonly DeliveryMethodOffer[],
  tapped: Shipping,
): DeliveryMethodOffer | undefined {
  const [first, ...others] = offers.filter(({ slots }) => slots.length > 0);
  if (others.length === 0) return first;
  return offers.find(({ method }) => method.method === tapped) ?? first;
}

type SelectedSlot = Pick<ScheduleReservationState, 'scheduleSelect' | 'shippingMethod'>;

/** Returns the selected time slot. If it was reserved on another device, looks for it among the offered ones. */
export function findSelectedSlot({ CheckoutReducer, ScheduleReservationReducer }: RootState): SelectedSlot {
  const { scheduleReservation: reservation, scheduleSelect, shippingMethod } = ScheduleReservationReducer;
  if (!reservation || (scheduleSelect && matchesReservedSlot(reservation)(scheduleSelect)))
    return { scheduleSelect, shippingMethod };
  const offers = getOffers(ScheduleReservationReducer);
  const found = shippingMethods.map(({ method, quoteField }) => {
    const { slots = [] } = offers.find((offer) => offer.method.method === method) ?? {};
    const quoted = getTimeSlots(CheckoutReducer[quoteField]) ?? [];
    return {
      scheduleSelect: getElementSelect(slots, quoted, reservation.timeslot_id, reservation.booked_for),
      shippingMethod: method,
    };
  });
  return found.find(({ scheduleSelect }) => scheduleSelect) ?? { scheduleSelect: undefined, shippingMethod: '' };
}

/** Returns the selected time slot and its delivery method as texts. */
export function describeSelectedSlot(reservation: ScheduleReservationState): { time: string; method: string } {
  const { scheduleSelect: slot, shippingMethod } = reservation;
  return {
    time: slot ? `${slot.date}, ${slot.start_time} - ${slot.end_time}` : '',
    method: getOffers(reservation).find(({ method }) => method.method === shippingMethod)?.title ?? '',
  };
}
