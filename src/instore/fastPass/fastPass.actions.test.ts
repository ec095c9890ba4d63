import { type Answers, openApp } from '@/api/backend.fake';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import type { SceneKey } from '@/app/router/sceneKeys';
import { apiGetFastPassBook } from './fastPass.actions';
import { setFastPassState } from './fastPass.state';
import { apiDetFastPassBook, apiPostFastPassBook } from './fastPassBooking.actions';

const READ = 'GET fastpass/book';
const BOOK = 'POST fastpass/book';
const CANCEL = 'DELETE fastpass/book';
const booking = { id: 1, people: 2, qr: 'a.png', timeslot_id: '15' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

function open(given: Answers, scene?: SceneKey) {
  const answers: Record<string, readonly [number, unknown?]> = { ...given };
  const app = openApp(answers, scene);
  app.store.dispatch(setUserAccessToken('token'));
  const fastPass = { check_time: 5000, cant_book_message: 'That time is full' };
  app.store.dispatch(setAppState({ prop: 'fastPass', value: fastPass }));
  const state = () => app.store.getState().FastPassReducer;
  const reads = () => app.names().filter((name) => name === READ).length;
  return { ...app, answers, state, reads };
}

test.each<[SceneKey, string | null]>([
  ['home', null],
  // The scene shows it until it has closed.
  ['fastPassQR', ''],
])('on the %s, a booking is read again until it is gone', async (scene, qr) => {
  const { store, answers, state, reads } = open({ [READ]: [200, booking] }, scene);
  await store.dispatch(apiGetFastPassBook(true));
  await store.dispatch(apiGetFastPassBook(true));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(reads()).toBe(4);
  answers[READ] = [400, {}];
  await jest.advanceTimersByTimeAsync(20_000);
  expect(reads()).toBe(5);
  expect(state()).toMatchObject({ isActive: false, idInterval: 0, qr });
});

test('at logout the booking goes, and nothing is asked any more', async () => {
  const { store, state, reads } = open({ [READ]: [200, booking] });
  await store.dispatch(apiGetFastPassBook(true));
  store.dispatch(setUserLogout());
  store.dispatch(setUserAccessToken('next'));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(reads()).toBe(1);
  expect(state()).toMatchObject({ isActive: false, id: null, idInterval: 0 });
});

test('a booking that was asked about before it was cancelled stays cancelled', async () => {
  const { store, hold, state, told } = open({ [READ]: [200, booking], [CANCEL]: [200, { message: 'Canceled' }] });
  await store.dispatch(apiGetFastPassBook(true));
  const answer = hold(READ);
  const reading = store.dispatch(apiGetFastPassBook(true));
  await store.dispatch(apiDetFastPassBook());
  answer();
  await reading;
  expect(state()).toMatchObject({ isActive: false, idInterval: 0 });
  expect(told()).toEqual(['Canceled']);
});

const chosen = { schedulePeople: 2, scheduleHours: { id: 15, start_time: '9:00', end_time: '10:00' } };

test.each<[string, SceneKey, Answers, object, string[], string[], boolean]>([
  ['done', 'fastPassReservation', { [BOOK]: [200, booking] }, chosen, ['fastPassQR'], [], true],
  ['done after the customer has gone on', 'home', { [BOOK]: [200, booking] }, chosen, [], [], true],
  ['refused', 'fastPassReservation', { [BOOK]: [400, {}] }, chosen, [], ['That time is full'], false],
  [
    'refused with a success',
    'fastPassReservation',
    { [BOOK]: [200, { code: '-1', message: 'Full' }] },
    chosen,
    [],
    ['That time is full'],
    false,
  ],
  ['done, but its answer lost', 'fastPassReservation', { [READ]: [200, booking] }, chosen, ['fastPassQR'], [], true],
  [
    'done, but refused when the phone sent it again',
    'fastPassReservation',
    { [BOOK]: [400, {}], [READ]: [200, booking] },
    chosen,
    ['fastPassQR'],
    [],
    true,
  ],
  ['lost', 'fastPassReservation', {}, chosen, [], [expect.stringContaining('connection')], false],
  [
    'refused, since there is another one',
    'fastPassReservation',
    { [BOOK]: [400, {}], [READ]: [200, { ...booking, timeslot_id: '14' }] },
    chosen,
    [],
    ['That time is full'],
    true,
  ],
  ['not complete', 'home', {}, { schedulePeople: 2 }, [], ['You have not selected the required fields'], false],
])('a booking that is %s', async (_, scene, answers, choice, opened, told, isActive) => {
  const app = open(answers, scene);
  for (const [prop, value] of Object.entries(choice)) {
    app.store.dispatch(setFastPassState({ prop: prop as 'schedulePeople', value }));
  }
  await app.store.dispatch(apiPostFastPassBook());
  await jest.advanceTimersByTimeAsync(0);
  expect(app.opened.map(([key]) => key)).toEqual(opened);
  expect(app.told()).toEqual(told);
  expect(app.state().isActive).toBe(isActive);
});
