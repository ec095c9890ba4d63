/*
 * Checks the time slot rules against one small list whose entries differ in just the property that
 * each rule looks at: date, availability or pickup point.
 */
import type { TimeSlot } from './scheduleReservation.state';
import { getElementSelect, getFindElement, getHeaderCalendar, getHoursCell, getTimeSlots } from './slots.rules';

const slot = (id: string, date: string, available = true, pickup_point = ''): TimeSlot => ({
  id,
  date,
  available,
  pickup_point,
  start_time: '9:00',
  end_time: '12:00',
});
const full = slot('1', '12/05/2030', false, '7');
/**
 * Shares its id with `full` but not its date. Its point '77' contains the digit of '7', so a
 * partial match of ids would show up.
 */
const next = slot('1', '13/05/2030', true, '77');
const late = slot('2', '12/05/2030', true, '7');
const later = slot('3', '12/05/2030');
const slots = [full, next, late, later];

test('a calendar shows the available days and time slots in the order of the list', () => {
  expect(getHeaderCalendar(slots)).toEqual([next, late]);
  // `full` only supplies the day here: it is itself unavailable, so it's missing from the result.
  expect(getHoursCell(slots, full)).toEqual([late, later]);
  expect(getHeaderCalendar([full])).toEqual([]);
});

test('identifies a time slot by its id and date together', () => {
  expect(getElementSelect([late], [next], '1', '13/05/2030')).toBe(next);
  expect(getElementSelect([late], [next], '1', '12/05/2030')).toBeUndefined();
  expect(getFindElement(slots, { id: '2', date: '13/05/2030' })).toBe(false);
});

test('returns the time slots of the selected pickup point, or of all points if none is selected', () => {
  const method = { timeslots: slots };
  // The number 7 has to match the string '7'.
  expect(getTimeSlots(method, 7)).toEqual([full, late]);
  expect(getTimeSlots(method, 0)).toEqual(slots);
  expect(getTimeSlots({}, 7)).toBeNull();
  expect(getTimeSlots('')).toBeNull();
});
