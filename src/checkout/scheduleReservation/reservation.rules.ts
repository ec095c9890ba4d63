import type { RootState } from '@/app/store';
import type { NumberText } from '@/catalog/product/product.state';
import { isSlot } from '@/ui/forms/rules/slot';
import { type Shipping, type ShippingMethod, shippingMethods } from '../checkout/checkout.rules';
import type { ScheduleReservationState, TimeSlot, TimeSlotBooking } from './scheduleReservation.state';
import { getElementSelect, getTimeSlots } from './slots.rules';

const MINUTE = 60 * 1000;

/** "00:14:59", out of milliseconds. */
export const clock = (left: number): string => new Date(left).toISOString().slice(11, 19);

/** How long an hour is held, in milliseconds. */
export const holdLength = (minutes: NumberText | null | undefined): number => MINUTE * (Number(minutes) || 0);

type Hold = Pick<ScheduleReservationState, 'idInterval' | 'scheduleReservation' | 'scheduleSelect' | 'time'>;

export const isHeldBy = ({ timeslot_id: id, booked_for: date }: TimeSlotBooking) => isSlot({ id, date });

/** How far the chosen hour is: not held yet, held, or no longer held. */
export type Phase = 'chosen' | 'held' | 'over';

/** Nothing while the app doesn't know, since it was closed meanwhile. */
export function phaseOf({ idInterval, scheduleReservation, scheduleSelect, time }: Hold): Phase | undefined {
  if (!scheduleReservation || (scheduleSelect && !isHeldBy(scheduleReservation)(scheduleSelect))) return 'chosen';
  if (idInterval !== undefined) return 'held';
  return time === clock(0) ? 'over' : undefined;
}

/** The hour that was chosen for an order isn't the customer's any more: the backend will refuse the order. */
export const isReservationExpired = ({
  isLoading,
  ...hold
}: Hold & Pick<ScheduleReservationState, 'isLoading'>): boolean =>
  !isLoading && hold.idInterval === undefined && (hold.scheduleSelect === undefined || phaseOf(hold) === 'over');

export const canRenew = (hold: TimeSlotBooking | undefined, most: NumberText | null | undefined): boolean =>
  hold !== undefined && String(hold.renew_count ?? 0) !== String(most);

/** How the backend names a way that it doesn't offer. */
const NOT_OFFERED = 'No disponible';

type Offer = { method: ShippingMethod; title: string; slots: TimeSlot[] };

/** The ways of delivery on offer, with their hours. */
export function getOffers(offered: ScheduleReservationState): Offer[] {
  const { carrier_title = '', timeslots = [] } = offered.taquillas ?? {};
  const ways = {
    delivery: { title: offered.deliveryTitle, slots: offered.delivery },
    pickup: { title: offered.pickupTitle, slots: offered.pickup },
    pickuppoint: { title: offered.pickupPointsTitle, slots: offered.pickupPoints },
    taquillas: { title: carrier_title, slots: timeslots },
  };
  return shippingMethods
    .map((method) => ({ method, ...ways[method.method] }))
    .filter(({ title }) => title !== '' && title !== NOT_OFFERED);
}

/** The way that was tapped, unless there is only one that has hours. */
export function chooseOffer(offers: readonly Offer[], tapped: Shipping): Offer | undefined {
  const [first, ...others] = offers.filter(({ slots }) => slots.length > 0);
  if (others.length === 0) return first;
  return offers.find(({ method }) => method.method === tapped) ?? first;
}

type ChosenHour = Pick<ScheduleReservationState, 'scheduleSelect' | 'shippingMethod'>;

/** The chosen hour. What is held may have been chosen on another phone: it is one of those on offer, or unknown. */
export function findChosenHour({ CheckoutReducer, ScheduleReservationReducer }: RootState): ChosenHour {
  const { scheduleReservation: hold, scheduleSelect, shippingMethod } = ScheduleReservationReducer;
  if (!hold || (scheduleSelect && isHeldBy(hold)(scheduleSelect))) return { scheduleSelect, shippingMethod };
  const offers = getOffers(ScheduleReservationReducer);
  const found = shippingMethods.map(({ method, quote }) => {
    const { slots = [] } = offers.find((offer) => offer.method.method === method) ?? {};
    const quoted = getTimeSlots(CheckoutReducer[quote]) ?? [];
    return {
      scheduleSelect: getElementSelect(slots, quoted, hold.timeslot_id, hold.booked_for),
      shippingMethod: method,
    };
  });
  return found.find((hour) => hour.scheduleSelect) ?? { scheduleSelect: undefined, shippingMethod: '' };
}

/** The chosen hour as the customer reads it: when, and by which way. */
export function describeHold(hold: ScheduleReservationState): { time: string; way: string } {
  const { scheduleSelect: slot, shippingMethod } = hold;
  return {
    time: slot ? `${slot.date}, ${slot.start_time} - ${slot.end_time}` : '',
    way: getOffers(hold).find(({ method }) => method.method === shippingMethod)?.title ?? '',
  };
}
