import type { Id } from '@/api/parser';
import { Shipping } from '@/checkout/checkout/checkout.rules';
import type { TimeSlot, TimeSlotBooking } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { matchesSlot } from '@/ui/forms/rules/slot';
import { RESERVATION_MINUTES } from '../configuration/checkout';
import { number, record } from '../contract';
import type { Customer } from '../customers';
import { formatDay, timeInDays } from '../days';
import { formatEuros } from '../money';
import { createResettableState } from '../state';

const SECOND = 1000;
const slotTimes = ['09:00', '12:00', '15:00', '18:00', '21:00'];

/** Surcharges by time of day, in cents. A negative one is a discount. */
const surcharges = [0, -100, 0, 100];

/** Shipping methods. A time slot's id begins with the method's position in this list, from 1. */
const methods = Object.values(Shipping);

/** Time slots of the next four days. One of each day is full. */
export const createTimeSlots = (method: Shipping, cents: number, point: Id = ''): TimeSlot[] =>
  [1, 2, 3, 4].flatMap((day) => {
    const date = formatDay(timeInDays(day));
    return slotTimes.slice(1).map((end, index) => ({
      id: Number(`${methods.indexOf(method) + 1}${point}${index + 1}`),
      date,
      start_time: slotTimes[index] ?? '',
      end_time: end,
      available: index !== day % 4,
      special_price: surcharges[index] ? formatEuros(Math.max(0, cents + (surcharges[index] ?? 0))) : '',
      pickup_point: point,
    }));
  });

type SlotKey = { id: number; date: string };

/** Surcharge of a time slot, in cents. */
export const getSurcharge = (id: number): number => surcharges[(id % 10) - 1] ?? 0;

const getSlotMethod = ({ id }: SlotKey): Shipping | undefined => methods[Number(String(id)[0]) - 1];

/** Time slot with this id and date. */
export function findSlot(slot: SlotKey): TimeSlot | undefined {
  const method = getSlotMethod(slot);
  return method && createTimeSlots(method, 0, String(slot.id).slice(1, -1)).find(matchesSlot(slot));
}

/** Shipping method of a time slot, or `undefined` if the time slot isn't available. */
export const getAvailableSlotMethod = (slot: SlotKey): Shipping | undefined =>
  findSlot(slot)?.available ? getSlotMethod(slot) : undefined;

type Reservation = { id: string; slot: SlotKey; end: number; renewals: number };

const reservations = createResettableState(() => new Map<string, Reservation>());
const lastReservationId = createResettableState(() => 300);
const reservationSeconds = createResettableState(() => RESERVATION_MINUTES * 60);

const getNewReservationEnd = () => Date.now() + reservationSeconds.now * SECOND;

/** The customer's reservation, even if it has expired. */
export const getLastReservation = ({ id }: Pick<Customer, 'id'>): Reservation | undefined => reservations.now.get(id);

/** The customer's reservation, unless it has expired. */
export function getActiveReservation(customer: Pick<Customer, 'id'>): Reservation | undefined {
  const reservation = getLastReservation(customer);
  return reservation && reservation.end > Date.now() ? reservation : undefined;
}

/** Reserves a time slot in place of the previous one. An active reservation for the same time slot stays unchanged. */
export function reserveSlot(customer: Pick<Customer, 'id'>, slot: SlotKey): Reservation {
  const before = getActiveReservation(customer);
  if (before && matchesSlot(slot)(before.slot)) return before;
  lastReservationId.now += 1;
  const reservation = { id: String(lastReservationId.now), slot, end: getNewReservationEnd(), renewals: 0 };
  reservations.now.set(customer.id, reservation);
  return reservation;
}

export function renewReservation(customer: Pick<Customer, 'id'>, reservation: Reservation): Reservation {
  const renewed = { ...reservation, end: getNewReservationEnd(), renewals: reservation.renewals + 1 };
  reservations.now.set(customer.id, renewed);
  return renewed;
}

export const releaseSlot = ({ id }: Pick<Customer, 'id'>): void => void reservations.now.delete(id);

/** Sets how long reservations last, in seconds. Active reservations restart with this duration. */
export function setReservationDuration(body: unknown): void {
  reservationSeconds.now = record({ seconds: number })(body, 'body').seconds;
  for (const reservation of reservations.now.values())
    if (reservation.end > Date.now()) reservation.end = getNewReservationEnd();
}

export const toTimeSlotBooking = ({ id, slot, end, renewals }: Reservation): TimeSlotBooking => ({
  id,
  timeslot_id: slot.id,
  booked_for: slot.date,
  timeleft: end - Date.now(),
  renew_count: renewals,
});
