import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import type { SceneKey } from '@/app/router/sceneKeys';
import { apiGetFastPassBook } from './fastPass.actions';
import { getFastPassBookSuccess, setFastPassState } from './fastPass.state';
import { apiDetFastPassBook, apiPostFastPassBook } from './fastPassBooking.actions';

const READ = 'GET fastpass/book';
const BOOK = 'POST fastpass/book';
const CANCEL = 'DELETE fastpass/book';
const booking = { id: 1, people: 2, qr: 'a.png', timeslot_id: '15' };
const NONE = [400, { code: '-1', message: 'You have no booking' }] as const;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

function open(responses: FakeResponses, scene?: SceneKey) {
  const app = createTestApp(responses, scene);
  app.store.dispatch(setUserAccessToken('token'));
  const fastPass = { cant_book_message: 'That time is full' };
  app.store.dispatch(setAppState({ prop: 'fastPass', value: fastPass }));
  const state = () => app.store.getState().FastPassReducer;
  return { ...app, state };
}

test("a stale response doesn't restore a cancelled booking", async () => {
  const { store, hold, state, dialogs } = open({ [READ]: [200, booking], [CANCEL]: [200, { message: 'Canceled' }] });
  await store.dispatch(apiGetFastPassBook(true));
  const respond = hold(READ);
  const reading = store.dispatch(apiGetFastPassBook(true));
  await store.dispatch(apiDetFastPassBook());
  respond();
  await reading;
  expect(state().isActive).toBe(false);
  expect(dialogs()).toEqual(['Canceled']);
});

test('an expired session keeps the booking', async () => {
  const { pressButton, state, store } = open({ [READ]: [401] });
  store.dispatch(getFastPassBookSuccess(booking));
  await store.dispatch(apiGetFastPassBook(true));
  expect(state().isActive).toBe(true);
  pressButton();
});

test.each<[string, FakeResponses, string[], boolean]>([
  ['got lost', { [READ]: NONE }, ['Canceled'], false],
  ['refuses an automatic retry of the phone', { [CANCEL]: NONE, [READ]: NONE }, ['Canceled'], false],
  [
    'is a refusal',
    { [CANCEL]: [400, { code: '-1', message: 'Too late' }], [READ]: [200, booking] },
    ['Too late'],
    true,
  ],
  ['got lost, and the booking can’t be fetched', {}, [expect.stringContaining('connection')], true],
])('cancelling a booking shows the right message if the response %s', async (_, responses, dialogs, isActive) => {
  const app = open(responses, 'fastPassQR');
  app.store.dispatch(getFastPassBookSuccess(booking));
  await app.store.dispatch(apiDetFastPassBook());
  expect([app.dialogs(), app.state().isActive]).toEqual([dialogs, isActive]);
});

const chosen = { schedulePeople: 2, scheduleHours: { id: 15, start_time: '9:00', end_time: '10:00' } };

test.each<[string, SceneKey, FakeResponses, object, string[], string[], boolean]>([
  ['done', 'fastPassReservation', { [BOOK]: [200, booking] }, chosen, ['fastPassQR'], [], true],
  ['done after the customer has opened another screen', 'home', { [BOOK]: [200, booking] }, chosen, [], [], true],
  ['refused', 'fastPassReservation', { [BOOK]: [400, {}], [READ]: NONE }, chosen, [], ['That time is full'], false],
  [
    'refused with status 200',
    'fastPassReservation',
    { [BOOK]: [200, { code: '-1', message: 'Full' }], [READ]: NONE },
    chosen,
    [],
    ['That time is full'],
    false,
  ],
  [
    'done, though the response got lost',
    'fastPassReservation',
    { [READ]: [200, booking] },
    chosen,
    ['fastPassQR'],
    [],
    true,
  ],
  [
    'done, but refused when the phone sent it again',
    'fastPassReservation',
    { [BOOK]: [400, {}], [READ]: [200, booking] },
    chosen,
    ['fastPassQR'],
    [],
    true,
  ],
  [
    'not done after a network error',
    'fastPassReservation',
    {},
    chosen,
    [],
    [expect.stringContaining('connection')],
    false,
  ],
  [
    'refused, since there is another one',
    'fastPassReservation',
    { [BOOK]: [400, {}], [READ]: [200, { ...booking, timeslot_id: '14' }] },
    chosen,
    [],
    ['That time is full'],
    true,
  ],
  ['incomplete', 'home', {}, { schedulePeople: 2 }, [], ['You have not selected the required fields'], false],
])('reports a booking that is %s', async (_, scene, responses, choice, opened, dialogs, isActive) => {
  const app = open(responses, scene);
  for (const [prop, value] of Object.entries(choice)) {
    app.store.dispatch(setFastPassState({ prop: prop as 'schedulePeople', value }));
  }
  await app.store.dispatch(apiPostFastPassBook());
  await jest.advanceTimersByTimeAsync(0);
  expect(app.opened.map(([key]) => key)).toEqual(opened);
  expect(app.dialogs()).toEqual(dialogs);
  expect(app.state().isActive).toBe(isActive);
});
