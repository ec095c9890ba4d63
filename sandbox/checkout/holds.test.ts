import type { TimeSlot, TimeSlotMethod } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { sandboxClient } from '../client';
import { startSandbox } from '../server';

const port = 4660;
const address = `http://127.0.0.1:${port}`;
const sandbox = sandboxClient(address);
const headers = { Authorization: 'Bearer sandbox-ana', 'Content-Type': 'application/json', 'Accept-Language': 'en' };

let running: Awaited<ReturnType<typeof startSandbox>>;
beforeAll(async () => {
  running = await startSandbox({ port, quiet: true });
});
afterAll(() => running.stop());

async function ask(method: string, path: string, body?: object) {
  const [name, query = ''] = path.split('?');
  const url = `${address}/rest/velmarket_gc/app/V1/timeslots${name}?apiVersion=12&${query}`;
  const response = await fetch(url, { method, headers, body: JSON.stringify(body) });
  return response.json();
}
const findSlot = ({ timeslots = [] }: TimeSlotMethod, isFree: boolean) =>
  timeslots.find(({ available }) => available === isFree) ?? { id: '', date: '' };
const book = ({ id, date }: Pick<TimeSlot, 'date' | 'id'>) =>
  ask('POST', '/book', { timeslotBookRequest: { timeslot_id: id, book_date: date } });

test('an hour is held, renewed as often as allowed, had again when its time was over, and let go', async () => {
  const { delivery, pickup } = await ask('GET', '');
  const [first, second] = [findSlot(delivery, true), findSlot(pickup, true)];
  expect(await book(findSlot(delivery, false))).toMatchObject({ code: '-1' });
  expect(await book(first)).toMatchObject({ timeslot_id: first.id, renew_count: 0 });
  const hold = await book(second);
  expect(await ask('GET', '/book')).toMatchObject({ id: hold.id, timeslot_id: second.id });

  await sandbox.holdFor(0);
  expect(await ask('GET', '/book')).toMatchObject({ code: '-1' });
  await sandbox.holdFor(60);
  const renewal = `/renew?booking_id=${hold.id}`;
  expect(await ask('PUT', renewal, {})).toMatchObject({ id: hold.id, renew_count: 1 });
  expect(await ask('PUT', renewal, {})).toMatchObject({ renew_count: 2 });
  expect(await ask('PUT', renewal, {})).toMatchObject({ code: '-1' });

  expect(await ask('POST', `/release?booking_id=${hold.id}`, {})).toMatchObject({ code: '0' });
  expect(await ask('GET', '/book')).toMatchObject({ code: '-1' });
  expect(await sandbox.faults()).toEqual([]);
});
