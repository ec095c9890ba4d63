import { openApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { apiGetFastPassBook } from './fastPass.actions';

const BOOKING = 'GET fastpass/book';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a booking is read again until it is gone', async () => {
  const answers: Record<string, [number, object]> = { [BOOKING]: [200, { id: 1 }] };
  const { store, names, pop } = openApp(answers, 'fastPassQR');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setAppState({ prop: 'fastPass', value: { check_time: 5000 } }));
  await store.dispatch(apiGetFastPassBook(true));
  await jest.advanceTimersByTimeAsync(10_000);
  expect(names()).toHaveLength(3);
  expect(store.getState().FastPassReducer.isActive).toBe(true);
  answers[BOOKING] = [400, {}];
  await jest.advanceTimersByTimeAsync(20_000);
  expect(names()).toHaveLength(4);
  expect(store.getState().FastPassReducer.isActive).toBe(false);
  expect(pop).toHaveBeenCalledTimes(1);
});
