import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { type SlotKey, isSlot } from '@/ui/forms/rules/slot';
import { strings } from '@/ui/texts';
import type { TimeSlot, TimeSlotMethod } from './scheduleReservation.state';

/** The slots of a method, those of a pickup point if one is chosen; `null` when the method offers none at all. */
export function getTimeSlots(method?: TimeSlotMethod | '' | null, pointId: Id = 0): TimeSlot[] | null {
  const slots = (method || {}).timeslots;
  if (!slots) return null;
  return Number(pointId) === 0 ? slots : slots.filter(({ pickup_point }) => isSameId(pickup_point, pointId));
}

export const getElementSelect = (
  listA: readonly TimeSlot[],
  listB: readonly TimeSlot[],
  id: SlotKey['id'],
  date: string,
): TimeSlot | undefined => [...listA, ...listB].find(isSlot({ id, date }));

export const getFindElement = (slots: readonly TimeSlot[], slot: SlotKey): boolean => slots.some(isSlot(slot));

/** The days on which something is free, each as its first free slot. */
export const getHeaderCalendar = (slots: readonly TimeSlot[]): TimeSlot[] => {
  const free = slots.filter(({ available }) => available);
  return free.filter(({ date }, index) => free.findIndex((slot) => slot.date === date) === index);
};

/** The free slots of a day. */
export const getHoursCell = (slots: readonly TimeSlot[], { date }: Pick<TimeSlot, 'date'>): TimeSlot[] =>
  slots.filter((slot) => slot.available && slot.date === date);

/** What stands in the place of a calendar in which nothing is free. */
export const noneFree = ({ AppReducer }: RootState): string =>
  AppReducer.checkoutNoTimeslotsMessage || strings('scheduleReservation.noneFree');
