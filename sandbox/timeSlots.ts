import type { Shipping } from '@/checkout/checkout/checkout.rules';
import type { TimeSlot, TimeSlotBooking } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { HOLD_MINUTES } from './configuration/checkout';
import type { Customer } from './customers';
import { euros } from './money';
import { kept } from './state';

const DAY = 24 * 60 * 60 * 1000;
const MINUTE = 60 * 1000;
const hours = ['09:00', '12:00', '15:00', '18:00', '21:00'];

/** The evening costs a euro more than the way itself, the early afternoon a euro less. In cents. */
const extras = [0, -100, 0, 100];

/** Of the next days, from tomorrow. Of each day, one time is taken already. */
export const timeSlots = (cents: number): TimeSlot[] =>
  [1, 2, 3, 4].flatMap((day) => {
    const date = new Date(Date.now() + day * DAY).toLocaleDateString('es-ES', {
      day: '2-digit',
      month: '2-digit',
      year: 'numeric',
    });
    return hours.slice(1).map((end, index) => ({
      id: String(index + 1),
      date,
      start_time: hours[index] ?? '',
      end_time: end,
      available: index !== day % 4,
      special_price: extras[index] ? euros(Math.max(0, cents + (extras[index] ?? 0))) : '',
    }));
  });

/** What an hour costs more than its way of delivery. */
export const extraOf = (id: string): number => extras[Number(id) - 1] ?? 0;

type Hold = { id: string; slot: Pick<TimeSlot, 'date' | 'id'>; method: Shipping; end: number; renewals: number };

const holds = kept(() => new Map<string, Hold>());
const numbers = kept(() => 300);

/** The hour that is held for a customer, unless its time is over. */
export function holdOf({ id }: Pick<Customer, 'id'>): Hold | undefined {
  const hold = holds.now.get(id);
  return hold && hold.end > Date.now() ? hold : undefined;
}

/** Holds an hour for a customer, in place of the one before. The same one goes on as it was. */
export function holdSlot(customer: Pick<Customer, 'id'>, slot: Hold['slot'], method: Shipping): Hold {
  const before = holdOf(customer);
  if (before && before.slot.id === slot.id && before.slot.date === slot.date && before.method === method) return before;
  numbers.now += 1;
  const hold = { id: String(numbers.now), slot, method, end: Date.now() + HOLD_MINUTES * MINUTE, renewals: 0 };
  holds.now.set(customer.id, hold);
  return hold;
}

export const releaseSlot = ({ id }: Pick<Customer, 'id'>): void => void holds.now.delete(id);

export const bookingOf = ({ id, slot, end, renewals }: Hold): TimeSlotBooking => ({
  id,
  timeslot_id: slot.id,
  booked_for: slot.date,
  timeleft: end - Date.now(),
  renew_count: renewals,
});
