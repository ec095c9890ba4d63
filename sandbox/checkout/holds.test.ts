/*
 * Follows one reservation from booking through expiry and renewal to release, with each step
 * relying on the state that the previous one left.
 */
import type { TimeSlot, TimeSlotMethod } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { ownSandbox } from '../asked';

const { ask: request, client } = ownSandbox();

const ask = (method: string, path: string, body?: object) => request(method, `timeslots${path}`, { as: 'ana', body });
/**
 * If no slot fits, the empty id and date let the booking request fail instead of this helper.
 */
const findSlot = ({ timeslots = [] }: TimeSlotMethod, isFree: boolean) =>
  timeslots.find(({ available }) => available === isFree) ?? { id: '', date: '' };
const book = ({ id, date }: Pick<TimeSlot, 'date' | 'id'>) =>
  ask('POST', '/book', { timeslotBookRequest: { timeslot_id: id, book_date: date } });

test('a time slot can be reserved, renewed after it has expired but only twice, and released', async () => {
  const { delivery, pickup } = await ask('GET', '');
  const [first, second] = [findSlot(delivery, true), findSlot(pickup, true)];
  expect(await book(findSlot(delivery, false))).toMatchObject({ code: '-1' });
  expect(await book(first)).toMatchObject({ timeslot_id: first.id, renew_count: 0 });
  // The second booking replaces the first, although it is for another shipping method: the next
  // request finds only this one.
  const hold = await book(second);
  expect(await ask('GET', '/book')).toMatchObject({ id: hold.id, timeslot_id: second.id });

  // With a holding time of 0 the reservation has expired at once. The time is set back to 60 so
  // that the renewals below last.
  await client.holdFor(0);
  expect(await ask('GET', '/book')).toMatchObject({ code: '-1' });
  await client.holdFor(60);
  const renewal = `/renew?booking_id=${hold.id}`;
  // Renewing keeps the id and raises the count from 0 to 1, then 2; the third attempt is refused.
  expect(await ask('PUT', renewal, {})).toMatchObject({ id: hold.id, renew_count: 1 });
  expect(await ask('PUT', renewal, {})).toMatchObject({ renew_count: 2 });
  expect(await ask('PUT', renewal, {})).toMatchObject({ code: '-1' });

  expect(await ask('POST', `/release?booking_id=${hold.id}`, {})).toMatchObject({ code: '0' });
  expect(await ask('GET', '/book')).toMatchObject({ code: '-1' });
  expect(await client.faults()).toEqual([]);
});
