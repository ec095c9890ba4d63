import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { type SlotKey, matchesSlot } from '@/ui/forms/rules/slot';
import { strings } from '@/ui/texts';
import type { TimeSlot, MethodTimeSlots } from './scheduleReservation.state';

/**
 * Returns the time slots of a delivery method, only those of a pickup point if its id is given. Returns `null` if the
 * method has no list of time slots.
 */
export function getTimeSlots(method?: MethodTimeSlots | '' | null, pointId: Id = 0): TimeSlot[] | null {
  const slots = (method || {}).timeslots;
  if (!slots) return null;
  return Number(pointId) === 0 ? slots : slots.filter(({ pickup_point }) => isSameId(pickup_point, pointId));
}

/** Finds a time slot by its id and date in either of two lists. */
export const getElementSelect = (
  listA: readonly TimeSlot[],
  listB: readonly TimeSlot[],
  id: SlotKey['id'],
  date: string,
): TimeSlot | undefined => [...listA, ...listB].find(matchesSlot({ id, date }));

/** True if a list contains the time slot. */
export const getFindElement = (slots: readonly TimeSlot[], slot: SlotKey): boolean => slots.some(matchesSlot(slot));

/** Returns the first available time slot of each day. */
export const getHeaderCalendar = (slots: readonly TimeSlot[]): TimeSlot[] => {
  const free = slots.filter(({ available }) => available);
  return free.filter(({ date }, index) => free.findIndex((slot) => slot.date === date) === index);
};

/** Returns the available time slots of a day. */
export const getHoursCell = (slots: readonly TimeSlot[], { date }: Pick<TimeSlot, 'date'>): TimeSlot[] =>
  slots.filter((slot) => slot.available && slot.date === date);

/** Returns the message for a delivery method without available time slots. */
export const getNoSlotsText = ({ AppReducer }: RootState): string =>
  AppReducer.checkoutNoTimeslotsMessage || strings('scheduleReservation.noneFree');
