import { type HostInstance, TextInput } from 'react-native';
import { openApp } from '@/api/backend.fake';
import { setUserLogout } from '@/account/session/user.actions';
import { setAppState } from '@/app/configuration/app.state';
import { getCartShippingSuccess } from '@/checkout/checkout/checkout.state';
import { openCheckout } from '@/checkout/checkout/openCheckout.actions';
import { setOrder } from '@/checkout/checkout/order.actions';
import { openSchedules } from './reservation.actions';
import { isReservationExpired } from './reservation.rules';
import { apiGetScheduleReservation } from './scheduleOffer.actions';
import { apiGetMyScheduleReservation, refetchReservation, storeReservation } from './scheduleReservation.actions';
import { setScheduleSelect } from './scheduleReservation.state';

const HELD = 'GET timeslots/book';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 31, 10, 0, 0, 600) }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the time left of a held slot counts down, warns once, and ends', async () => {
  const booking = { id: '1', timeslot_id: 2, booked_for: '01/01/2027', timeleft: 900_000 };
  const answers: Record<string, [number, object]> = { [HELD]: [200, booking] };
  const { store, opened } = openApp(answers);
  const held = () => store.getState().ScheduleReservationReducer;
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  await store.dispatch(apiGetMyScheduleReservation());
  // A second reading takes the place of the first.
  await store.dispatch(apiGetMyScheduleReservation());
  jest.advanceTimersByTime(1000);
  expect(held()).toMatchObject({ time: '00:14:59', dateEndReservation: '31/12/2026 10:15:00' });
  jest.advanceTimersByTime(779_000);
  expect(held().time).toBe('00:02:00');
  jest.advanceTimersByTime(120_000);
  expect(held()).toMatchObject({ time: '00:00:00', idInterval: undefined, scheduleReservation: booking });
  expect(opened.map(([key]) => key)).toEqual(['lightBoxScheduleReservationRenew']);
  expect(jest.getTimerCount()).toBe(0);

  answers[HELD] = [400, {}];
  await store.dispatch(apiGetMyScheduleReservation());
  expect(held().scheduleReservation).toBeUndefined();
});

test('the hour that is held now is known in the end, however bad the line', async () => {
  const answers: Record<string, [number, object]> = { [HELD]: [200, { id: '1', timeleft: 900_000 }] };
  const { store } = openApp(answers);
  await store.dispatch(apiGetMyScheduleReservation());
  delete answers[HELD];
  void store.dispatch(refetchReservation());
  await jest.advanceTimersByTimeAsync(15_000);
  answers[HELD] = [200, { id: '2', timeleft: 900_000 }];
  await jest.advanceTimersByTimeAsync(20_000);
  expect(store.getState().ScheduleReservationReducer.scheduleReservation?.id).toBe('2');
});

const sleep = (minutes: number) => {
  jest.setSystemTime(Date.now() + minutes * 60_000);
  jest.advanceTimersByTime(1000);
};

test('a phone that has slept shows the right time again, and the end', async () => {
  const { store } = openApp({ [HELD]: [200, { id: '1', timeleft: 900_000 }] });
  const held = () => store.getState().ScheduleReservationReducer;
  await store.dispatch(apiGetMyScheduleReservation());
  sleep(10);
  expect(held().time).toBe('00:04:59');
  sleep(10);
  expect(held()).toMatchObject({ time: '00:00:00', idInterval: undefined });
});

test('the warning waits for who types, from whom it would take letters, and for an order, which may have the hour', async () => {
  const { store, opened } = openApp({ [HELD]: [200, { id: '1', timeleft: 122_000 }] });
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  const field = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as HostInstance);
  await store.dispatch(apiGetMyScheduleReservation());
  jest.advanceTimersByTime(10_000);
  expect(opened).toEqual([]);
  store.dispatch(setOrder({ is: 'sent', total: '' }));
  field.mockReturnValue(undefined);
  jest.advanceTimersByTime(10_000);
  expect(opened).toEqual([]);
  // Left at the bank without paying.
  store.dispatch(setOrder({ is: 'unknown', number: '1', total: '', sentAt: Date.now() - 600_000 }));
  jest.advanceTimersByTime(10_000);
  expect(opened).toHaveLength(1);
});

test('a reading of the hold says nothing once the hold has changed', async () => {
  const answers: Record<string, [number, object]> = { [HELD]: [400, {}] };
  const { store, hold } = openApp(answers);
  const answer = hold(HELD);
  const reading = store.dispatch(apiGetMyScheduleReservation());
  store.dispatch(storeReservation({ id: '2', timeslot_id: '1', booked_for: '01/01/2027', timeleft: 60_000 }));
  answer();
  await reading;
  expect(store.getState().ScheduleReservationReducer.scheduleReservation?.id).toBe('2');
});

const slot = {
  id: 7,
  date: '24/12/2030',
  start_time: '10:00',
  end_time: '12:00',
  available: true,
  pickup_point: '3',
};
const points = { carrier_title: 'Point', timeslots: [slot] };
const hold = { id: '1', timeslot_id: '7', booked_for: slot.date, timeleft: 900_000 };
const other = { ...slot, id: 8 };

test('an hour that was chosen on another phone is known with its way, and takes the place of what was chosen here', async () => {
  const { store } = openApp({ [HELD]: [200, hold], 'GET timeslots': [200, { pickup_point: points }] });
  const chosen = () => store.getState().ScheduleReservationReducer;
  store.dispatch(setScheduleSelect(other));
  await store.dispatch(apiGetMyScheduleReservation());
  expect(chosen().scheduleSelect).toBeUndefined();
  await store.dispatch(apiGetScheduleReservation());
  expect(chosen()).toMatchObject({ scheduleSelect: slot, shippingMethod: 'pickuppoint' });

  store.dispatch(setUserLogout());
  store.dispatch(getCartShippingSuccess({ delivery: { active: true }, pickup_point: { active: true, ...points } }));
  store.dispatch(storeReservation(hold));
  store.dispatch(openCheckout());
  expect(store.getState().CheckoutReducer).toMatchObject({
    shippingMethod: 'pickuppoint',
    pickupPointsSelect: '3',
    scheduleHours: slot,
  });
});

test.each([
  ['the same hour, held anew', slot],
  ['another one', other],
])('who orders for %s after a hold ran out is not told that it is over when the line drops', async (_, chosen) => {
  const answers: Record<string, [number, object]> = { [HELD]: [200, { ...hold, timeleft: 1000 }] };
  const { store } = openApp(answers);
  const isGone = () => isReservationExpired(store.getState().ScheduleReservationReducer);
  store.dispatch(setScheduleSelect(slot));
  await store.dispatch(apiGetMyScheduleReservation());
  jest.advanceTimersByTime(2000);
  expect(isGone()).toBe(true);
  delete answers[HELD];
  const reading = store.dispatch(apiGetMyScheduleReservation());
  store.dispatch(setScheduleSelect(chosen));
  await reading;
  expect(isGone()).toBe(false);
});

test('the page of held hours shows what another phone has had held meanwhile', async () => {
  const changed = { ...hold, id: '2', timeslot_id: '8' };
  const delivery = { carrier_title: 'At home', timeslots: [slot, other] };
  const { store } = openApp({ [HELD]: [200, changed], 'GET timeslots': [200, { delivery }] });
  store.dispatch(setScheduleSelect(slot));
  store.dispatch(storeReservation(hold));
  await store.dispatch(openSchedules());
  expect(store.getState().ScheduleReservationReducer).toMatchObject({
    scheduleReservation: changed,
    scheduleSelect: other,
    shippingMethod: 'delivery',
  });
});
