/*
 * Runs the reservation's actions against a fake backend and a fake clock, and checks the
 * countdown, the offer to renew, refetching, and which time slot stays selected. `reserveFor`
 * derives the time left from the same clock that drives the countdown, so the backend and the app
 * age together. Where they should disagree, a test changes its `responses` object between two
 * requests, or deletes an entry to make requests fail. Time moves only when a test advances it,
 * and the async variant also lets requests started by a timer finish.
 */
import { type HostInstance, Keyboard, TextInput } from 'react-native';
import { createTestApp } from '@/api/backend.fake';
import { setUserLogout } from '@/account/session/user.actions';
import { setAppState } from '@/app/configuration/app.state';
import { getCartShippingSuccess } from '@/checkout/checkout/checkout.state';
import { loadCheckoutScreen } from '@/checkout/checkout/loadCheckoutScreen.actions';
import { saveOrder } from '@/checkout/checkout/order.actions';
import type { SentOrder } from '@/checkout/checkout/order.rules';
import {
  apiPostCancelScheduleReservation,
  apiPostStartScheduleReservation,
  loadReservationScreen,
} from './reservation.actions';
import { isReservationExpired } from './reservation.rules';
import { apiGetScheduleReservation } from './scheduleOffer.actions';
import { apiGetMyScheduleReservation, refetchReservation, applyReservation } from './scheduleReservation.actions';
import { setScheduleSelect } from './scheduleReservation.state';

const RESERVATION = 'GET timeslots/book';

// Months count from 0, so this is 31 December 2026. The extra 600 ms keep the clock off whole
// seconds.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 31, 10, 0, 0, 600) }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** A backend with a reservation that expires after this time. */
function reserveFor(milliseconds: number) {
  // The end is fixed once, here, while the time left is worked out later.
  const end = Date.now() + milliseconds;
  const booking = { id: '1', timeslot_id: 2, booked_for: '01/01/2027' };
  return {
    // A getter, so the answer depends on when it is read: `reserveFor(900_000)` read ten minutes
    // later has 300,000 ms left. From the end on it answers 400, as if nothing were reserved.
    get [RESERVATION](): [number, object] {
      return end > Date.now() ? [200, { ...booking, timeleft: end - Date.now() }] : [400, {}];
    },
  };
}

test('counts down until the reservation expires, and offers once to renew it', async () => {
  const { store, opened } = createTestApp(reserveFor(900_000));
  const state = () => store.getState().ScheduleReservationReducer;
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  await store.dispatch(apiGetMyScheduleReservation());
  // A refetch replaces the first countdown.
  await store.dispatch(apiGetMyScheduleReservation());
  jest.advanceTimersByTime(1000);
  expect(state()).toMatchObject({ time: '00:14:59', dateEndReservation: '31/12/2026 10:15:00' });
  // 1 s and 779 s have passed, which leaves 900 - 780 = 120 s.
  await jest.advanceTimersByTimeAsync(779_000);
  expect(state().time).toBe('00:02:00');
  await jest.advanceTimersByTimeAsync(120_000);
  // The reservation stays in the store after the countdown. `getReservationPhase` needs it,
  // together with the zero time and the missing interval, to return 'expired'.
  expect(state()).toMatchObject({ time: '00:00:00', idInterval: undefined, scheduleReservation: { id: '1' } });
  expect(opened.map(([key]) => key)).toEqual(['lightBoxScheduleReservationRenew']);
  // No timer may be left, neither from this countdown nor from the one that the refetch replaced.
  expect(jest.getTimerCount()).toBe(0);

  // The backend now answers 400, and only this clears the expired reservation.
  await store.dispatch(apiGetMyScheduleReservation());
  expect(state().scheduleReservation).toBeUndefined();
});

test('refetches the reservation until a request succeeds', async () => {
  const responses: Record<string, [number, object]> = { [RESERVATION]: [200, { id: '1', timeleft: 900_000 }] };
  const { store } = createTestApp(responses);
  await store.dispatch(apiGetMyScheduleReservation());
  delete responses[RESERVATION];
  // Not awaited, because the retries need the fake clock, which moves only in the steps below. The
  // first 15 s pass without an answer.
  void store.dispatch(refetchReservation());
  await jest.advanceTimersByTimeAsync(15_000);
  responses[RESERVATION] = [200, { id: '2', timeleft: 900_000 }];
  await jest.advanceTimersByTimeAsync(30_000);
  expect(store.getState().ScheduleReservationReducer.scheduleReservation?.id).toBe('2');
});

const sleep = async (minutes: number) => {
  // Moves the clock without firing timers, as when a phone suspends the app. The single second
  // afterwards lets the countdown tick and notice the jump.
  jest.setSystemTime(Date.now() + minutes * 60_000);
  await jest.advanceTimersByTimeAsync(1000);
};

test('shows the right time after the phone was asleep', async () => {
  const { store } = createTestApp(reserveFor(900_000));
  const state = () => store.getState().ScheduleReservationReducer;
  await store.dispatch(apiGetMyScheduleReservation());
  await sleep(10);
  // 10 min and 1 s have passed: 900 - 601 = 299 s.
  expect(state().time).toBe('00:04:59');
  // Now 20 min and 2 s have passed, more than the reservation lasted. The time must stop at zero
  // instead of turning negative.
  await sleep(10);
  expect(state()).toMatchObject({ time: '00:00:00', idInterval: undefined });
});

test('offers the renewal after the phone was asleep, and not again after a refetch', async () => {
  const { store, opened } = createTestApp(reserveFor(900_000));
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  await store.dispatch(apiGetMyScheduleReservation());
  // Jumps from 15 min to 59 s left, so the offer can't depend on a tick at exactly two minutes.
  await sleep(14);
  expect(opened.map(([key]) => key)).toEqual(['lightBoxScheduleReservationRenew']);
  await store.dispatch(apiGetMyScheduleReservation());
  await jest.advanceTimersByTimeAsync(10_000);
  expect(opened).toHaveLength(1);
});

// Only the fraction of a second varies. After 5 s, between 116,000 and 116,900 ms are left, so
// each row has passed the two-minute mark.
test.each([0, 300, 600, 900])('offers the renewal even if the countdown is %i ms ahead of the backend', async (ms) => {
  const { store, opened } = createTestApp(reserveFor(121_000 + ms));
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  await store.dispatch(apiGetMyScheduleReservation());
  await jest.advanceTimersByTimeAsync(5000);
  expect(opened).toHaveLength(1);
});

// The last value is the number of dialogs expected. The app's own countdown goes from 125 s to 115
// s in each row, so only the backend's new answer can prevent the offer.
test.each<[string, [number, object], number]>([
  ['has ordered with it', [400, {}], 0],
  ['has renewed it', [200, { id: '1', timeleft: 900_000 }], 0],
  ['has done nothing', [200, { id: '1', timeleft: 119_000 }], 1],
])('offers no renewal if another device %s', async (_, response, offers) => {
  const responses: Record<string, [number, object]> = { [RESERVATION]: [200, { id: '1', timeleft: 125_000 }] };
  const { store, opened } = createTestApp(responses);
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  await store.dispatch(apiGetMyScheduleReservation());
  responses[RESERVATION] = response;
  await jest.advanceTimersByTimeAsync(10_000);
  expect(opened).toHaveLength(offers);
});

test('delays the renewal dialog while the customer types, or while an order may use the time slot', async () => {
  const { store, opened } = createTestApp(reserveFor(122_000));
  store.dispatch(setAppState({ prop: 'timeScheduleReservation', value: 15 }));
  const keyboard = jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true);
  await store.dispatch(apiGetMyScheduleReservation());
  await jest.advanceTimersByTimeAsync(10_000);
  expect(opened).toEqual([]);
  const [customerId, sentAt] = [store.getState().AccessDataReducer.id, Date.now()];
  // An order that has just been sent and is still open: it may yet use the time slot.
  const order: SentOrder = { customerId, is: 'open', id: '', number: '', total: '', sentAt, waitingSince: sentAt };
  store.dispatch(saveOrder(order));
  // On Android, the field keeps the focus.
  keyboard.mockReturnValue(false);
  // A focused field without a visible keyboard doesn't count as typing, so from here on only the
  // order holds the dialog back.
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as HostInstance);
  await store.dispatch(apiGetMyScheduleReservation());
  await jest.advanceTimersByTimeAsync(10_000);
  expect(opened).toEqual([]);
  // An order that was left at the bank without paying.
  store.dispatch(saveOrder({ ...order, waitingSince: Date.now() - 600_000 }));
  // 30 s have passed in total, so 122 - 30 = 92 s are left. The offer was postponed, not dropped.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(opened).toHaveLength(1);
});

test('ignores a stale response after the reservation has changed', async () => {
  const responses: Record<string, [number, object]> = { [RESERVATION]: [400, {}] };
  const { store, hold } = createTestApp(responses);
  // Holds the answer back until `respond` is called, so the reservation can change while the
  // request is pending.
  const respond = hold(RESERVATION);
  const request = store.dispatch(apiGetMyScheduleReservation());
  // The pending 400 describes the time before this reservation. Applying it would clear the new
  // one.
  store.dispatch(applyReservation({ id: '2', timeslot_id: '1', booked_for: '01/01/2027', timeleft: 60_000 }));
  respond();
  await request;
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
/**
 * `timeslot_id` is a text while the slot's `id` is a number; they still have to match.
 */
const reservation = { id: '1', timeslot_id: '7', booked_for: slot.date, timeleft: 900_000 };
/**
 * Has the same date as `slot`, so only the id tells them apart.
 */
const other = { ...slot, id: 8 };

test('a reservation from another device replaces the selected time slot and delivery method', async () => {
  const { store } = createTestApp({
    [RESERVATION]: [200, reservation],
    'GET timeslots': [200, { pickup_point: points }],
  });
  const chosen = () => store.getState().ScheduleReservationReducer;
  store.dispatch(setScheduleSelect(other));
  await store.dispatch(apiGetMyScheduleReservation());
  // The reserved slot can't be found before the time slots are fetched, and the customer's earlier
  // choice no longer applies.
  expect(chosen().scheduleSelect).toBeUndefined();
  await store.dispatch(apiGetScheduleReservation());
  expect(chosen()).toMatchObject({ scheduleSelect: slot, shippingMethod: 'pickuppoint' });

  store.dispatch(setUserLogout());
  // This time the slot is offered through the cart's quote. Its `pickup_point` '3' becomes the
  // selected pickup point.
  store.dispatch(getCartShippingSuccess({ delivery: { active: true }, pickup_point: { active: true, ...points } }));
  store.dispatch(applyReservation(reservation));
  store.dispatch(loadCheckoutScreen());
  expect(store.getState().CheckoutReducer).toMatchObject({
    shippingMethod: 'pickuppoint',
    pickupPointsSelect: '3',
    scheduleHours: slot,
  });
});

test.each([
  ['the same time slot, reserved again', slot],
  ['another time slot', other],
])('after an expired reservation, ordering for %s shows no warning if the refetch fails', async (_, chosen) => {
  const responses: Record<string, [number, object]> = { [RESERVATION]: [200, { ...reservation, timeleft: 1000 }] };
  const { store } = createTestApp(responses);
  const isExpired = () => isReservationExpired(store.getState().ScheduleReservationReducer);
  store.dispatch(setScheduleSelect(slot));
  await store.dispatch(apiGetMyScheduleReservation());
  jest.advanceTimersByTime(2000);
  expect(isExpired()).toBe(true);
  delete responses[RESERVATION];
  const request = store.dispatch(apiGetMyScheduleReservation());
  // Selected while the refetch is pending. `other` doesn't match the old booking, so its phase is
  // 'selected'. `slot` does match it, so the state itself must stop counting as expired.
  store.dispatch(setScheduleSelect(chosen));
  await request;
  expect(isExpired()).toBe(false);
});

test('deselects a time slot that was selected days ago', async () => {
  const { store } = createTestApp({
    'GET timeslots': [200, { delivery: { carrier_title: 'At home', timeslots: [slot] } }],
  });
  const selected = () => store.getState().ScheduleReservationReducer.scheduleSelect;
  store.dispatch(setScheduleSelect(slot));
  // With a selected slot and no reservation, the screen doesn't fetch the reservation, so the fake
  // needs no answer for it.
  await store.dispatch(loadReservationScreen());
  expect(selected()).toBe(slot);
  // The id is still offered, but only for 24/12/2030. A slot is the same only if its date matches
  // too.
  store.dispatch(setScheduleSelect({ ...slot, date: '17/12/2030' }));
  await store.dispatch(loadReservationScreen());
  expect(selected()).toBeUndefined();
});

test.each([
  ['reservation', apiPostStartScheduleReservation, 'POST timeslots/book'],
  ['cancellation', apiPostCancelScheduleReservation, 'POST timeslots/release'],
])("a refused %s shows the backend's message, whatever its code", async (_, change, name) => {
  const { store, dialogs } = createTestApp({
    [RESERVATION]: [200, reservation],
    [name]: [400, { code: '-7', message: 'Too late' }],
  });
  // The stored reservation has the same id as the fetched one, so the start action sees no change
  // from another device and sends its request. The cancellation needs a stored reservation to do
  // anything.
  store.dispatch(applyReservation(reservation));
  store.dispatch(setScheduleSelect(other));
  await store.dispatch(change());
  // Exactly one message: `mutate` is told not to show the error, and `showErrorVerbatim` shows it.
  expect(dialogs()).toEqual(['Too late']);
});

test("opening the reservation's screen shows what another device has reserved meanwhile", async () => {
  const changed = { ...reservation, id: '2', timeslot_id: '8' };
  const delivery = { carrier_title: 'At home', timeslots: [slot, other] };
  const { store } = createTestApp({ [RESERVATION]: [200, changed], 'GET timeslots': [200, { delivery }] });
  store.dispatch(setScheduleSelect(slot));
  // The selected slot is reserved and its countdown is running, so `loadReservationScreen` doesn't
  // keep the selection but fetches the reservation alongside the time slots.
  store.dispatch(applyReservation(reservation));
  await store.dispatch(loadReservationScreen());
  expect(store.getState().ScheduleReservationReducer).toMatchObject({
    scheduleReservation: changed,
    scheduleSelect: other,
    shippingMethod: 'delivery',
  });
});
