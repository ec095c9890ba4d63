/*
 * Walks a single customer through the life of a reservation, in an order that matters: expiry has
 * to precede the renewals, and the release needs a reservation that a renewal has revived.
 */
import type { TimeSlot, MethodTimeSlots } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { setUpSandbox } from '../setUpSandbox';

const { request, client } = setUpSandbox();

const callTimeSlots = (method: string, path: string, body?: object) =>
  request(method, `timeslots${path}`, { as: 'ana', body });
/**
 * Returns an empty id and date if there is no such slot, so the failure shows up in the booking
 * that follows.
 */
const findSlot = ({ timeslots = [] }: MethodTimeSlots, isFree: boolean) =>
  timeslots.find(({ available }) => available === isFree) ?? { id: '', date: '' };
const book = ({ id, date }: Pick<TimeSlot, 'date' | 'id'>) =>
  callTimeSlots('POST', '/book', { timeslotBookRequest: { timeslot_id: id, book_date: date } });

test('a time slot can be reserved, renewed after it has expired but only twice, and released', async () => {
  const { delivery, pickup } = await callTimeSlots('GET', '');
  const [first, second] = [findSlot(delivery, true), findSlot(pickup, true)];
  // A slot shown as unavailable must also be refused when it is booked directly.
  expect(await book(findSlot(delivery, false))).toMatchObject({ code: '-1' });
  expect(await book(first)).toMatchObject({ timeslot_id: first.id, renew_count: 0 });
  // Booking a pickup slot replaces the delivery slot booked before; the customer has one
  // reservation at a time.
  const reservation = await book(second);
  expect(await callTimeSlots('GET', '/book')).toMatchObject({ id: reservation.id, timeslot_id: second.id });

  // A time of 0 makes the reservation expire without waiting. The 60 set afterwards keeps the
  // renewed one alive until the release.
  await client.setReservationTime(0);
  expect(await callTimeSlots('GET', '/book')).toMatchObject({ code: '-1' });
  await client.setReservationTime(60);
  const renewal = `/renew?booking_id=${reservation.id}`;
  expect(await callTimeSlots('PUT', renewal, {})).toMatchObject({ id: reservation.id, renew_count: 1 });
  expect(await callTimeSlots('PUT', renewal, {})).toMatchObject({ renew_count: 2 });
  // The count is already 2, so a third renewal is refused even though the reservation is still
  // active.
  expect(await callTimeSlots('PUT', renewal, {})).toMatchObject({ code: '-1' });

  expect(await callTimeSlots('POST', `/release?booking_id=${reservation.id}`, {})).toMatchObject({ code: '0' });
  expect(await callTimeSlots('GET', '/book')).toMatchObject({ code: '-1' });
  expect(await client.rejectedRequests()).toEqual([]);
});
