/*
 * Drives the reservation screen and the renewal dialog by pressing what a customer sees, against a
 * fake backend, and checks alerts, requests, navigation and the store. Each test starts with open,
 * which logs in, sets 10 minutes and one renewal as configuration, renders the scene and lets the
 * first load finish. The responses it returns can be replaced during a test to change the next
 * answer. The clock is fake, so nothing proceeds until a test advances it; press does so after
 * each tap.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { ScheduleReservationRenewLightBox } from './ScheduleReservationRenewLightBox';
import { ScheduleReservationScreen } from './ScheduleReservationScreen';
import { timeCancel } from './reservation.timer';
import { applyReservation } from './scheduleReservation.actions';

/**
 * Keys of the fake responses, each a request method and a path. RESERVATION and BOOK share a path
 * and differ only in the method.
 */
const OFFER = 'GET timeslots';
const RESERVATION = 'GET timeslots/book';
const BOOK = 'POST timeslots/book';
const RENEW = 'PUT timeslots/renew';
const RELEASE = 'POST timeslots/release';

/**
 * The id is also the hour: slot('10') runs from 10:00 to 10:30, and the tests find it by the label
 * "10:00 - 10:30". An id that isn't an hour would give a broken time.
 */
const slot = (id: string, pickup_point = '') => ({
  id,
  date: '24/12/2030',
  start_time: `${id}:00`,
  end_time: `${id}:30`,
  available: true,
  pickup_point,
});
const home = { carrier_title: 'At home', timeslots: [slot('10'), slot('11')] };
/**
 * The '7' ties this slot to the pickup point that one test returns with the numeric id 7.
 */
const points = { carrier_title: 'Point', timeslots: [slot('15', '7')] };
const none = { carrier_title: 'No disponible', timeslots: [] };
/**
 * Its timeslot_id is that of slot('11') in the home offer, so the screen can describe it as 11:00
 * - 11:30. The timeleft is in milliseconds: 600,000 are 10 minutes.
 */
const booking = { id: '5', timeslot_id: '11', booked_for: '24/12/2030', timeleft: 600_000, renew_count: 0 };

/**
 * The async variant also lets promises settle between timers, which the fake answers need, and act
 * applies the resulting renders.
 */
const advance = (time = 50) => act(() => jest.advanceTimersByTimeAsync(time));
const insets = { top: 0, bottom: 0, left: 0, right: 0 };

/**
 * Drops readonly, so that a test can replace a response after open has returned.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

async function open(given: FakeResponses, Scene = ScheduleReservationScreen, reservation?: typeof booking) {
  // The defaults come first, so a test can override them. Refusing to read the reservation is the
  // default for a customer without one: it leads to the picker and raises no alert.
  const responses: Changing = { [RESERVATION]: [400, {}], 'GET points': [200, {}], ...given };
  const app = createTestApp(responses, 'scheduleReservation');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(
    getGlobalConfigSuccess({
      timeslot_booking_max: 10,
      timeslot_renew_max: '1',
      checkout_no_timeslots_message: 'Full',
    }),
  );
  // Comes before the render, so that the scene starts with a reservation. Without one, the renewal
  // dialog would close itself at once.
  if (reservation) dispatch(applyReservation(reservation));
  renderWithStore(
    app.store,
    <SafeAreaInsetsContext.Provider value={insets}>
      <Scene />
    </SafeAreaInsetsContext.Provider>,
  );
  await advance();
  // A function, so that each call reads the current state and not the one at the time of opening.
  return { ...app, responses, schedule: () => getState().ScheduleReservationReducer };
}

const press = async (name: string | RegExp, role: 'button' | 'radio' = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }));
  await advance();
};
/**
 * The day comes before the time. Its radio begins with the 24 of 24/12/2030.
 */
const chooseSlot = async (time: string) => {
  await press(/^24 /, 'radio');
  await press(time, 'radio');
};
const isThere = (text: string | RegExp) => screen.queryByText(text) !== null;

// Months count from zero, so this is 31 December 2026 at 10:00, well before the slots of 2030.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 31, 10) }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a time slot is selected, reserved, counted down, and released', async () => {
  const { dialogs, sent, schedule } = await open({
    [OFFER]: [200, { delivery: home, pickup: none, pickup_point: none }],
    [BOOK]: [200, booking],
    [RELEASE]: [200, { message: 'Let go' }],
  });
  // The two methods without slots must not show up by their title.
  expect(isThere('No disponible')).toBe(false);
  await press('Book schedules for 10 min');
  expect(dialogs()).toEqual([strings('scheduleReservation.error.nullReservation')]);
  await chooseSlot('11:00 - 11:30');
  await press('Book schedules for 10 min');
  // The second tap of a double tap. The app must ignore it.
  fireEvent.press(screen.getByRole('button', { name: 'Back' }), { nativeEvent: { pageX: 1, pageY: 1 } });
  await advance();
  expect(isThere('00:10:00') && isThere('24/12/2030, 11:00 - 11:30') && isThere('At home')).toBe(true);

  // Waits until the new buttons react again, since they ignore taps that come right after they
  // appear.
  await advance(1000);
  await press('Book schedule');
  expect(sent.at(-1)?.body).toEqual({ timeslotBookRequest: { timeslot_id: '11', book_date: '24/12/2030' } });
  // 600 seconds less 61 leave 539, which is 00:08:59.
  await advance(61_000);
  expect(isThere('00:08:59')).toBe(true);
  await press('Cancel');
  expect(dialogs().at(-1)).toBe('Let go');
  expect(schedule()).toMatchObject({
    scheduleReservation: undefined,
    idInterval: undefined,
    scheduleSelect: undefined,
  });
  expect(isThere('00:08:59')).toBe(false);
  expect(screen.getByRole('radio', { name: 'At home' })).toBeTruthy();
});

test('shows a reservation from another device, and offers to renew it once it has expired', async () => {
  const { dialogs, opened } = await open({
    [OFFER]: [200, { delivery: home }],
    [RESERVATION]: [200, { ...booking, timeleft: 2000 }],
    [RENEW]: [200, { ...booking, renew_count: 1 }],
  });
  expect(isThere('24/12/2030, 11:00 - 11:30')).toBe(true);
  // The reservation had 2 seconds left, so after 3 it is over.
  await advance(3000);
  expect(isThere('00:00:00') && isThere(strings('scheduleReservation.over'))).toBe(true);
  await press('Renew now');
  // The first entry is the prompt to renew, the second the notice that follows the renewal. The
  // renewed reservation has used the one renewal allowed, so the button is disabled next.
  expect(opened.map(([key]) => key)).toEqual(['lightBoxScheduleReservationRenew', 'lightBoxScheduleReservationInfo']);
  expect(screen.getByRole('button', { name: 'Renew now' })).toBeDisabled();
  // Outlasts the 600 seconds of the renewed reservation. Back is only offered again once it has
  // expired.
  await advance(601_000);
  await press('Back');
  expect(isThere('00:00:00')).toBe(false);
  expect(dialogs()).toEqual([]);
});

test("doesn't replace a time slot that another device has reserved in the meantime", async () => {
  const { dialogs, responses, schedule } = await open({ [OFFER]: [200, { delivery: home }] });
  await chooseSlot('10:00 - 10:30');
  await press('Book schedules for 10 min');
  // Replaced after the screen has loaded, so the app first learns of the other reservation when
  // the customer tries to book. It holds slot 11, while slot 10 is selected here.
  responses[RESERVATION] = [200, booking];
  await advance(1000);
  await press('Book schedule');
  expect(dialogs()).toEqual([strings('scheduleReservation.movedTo', { slot: '24/12/2030, 11:00 - 11:30' })]);
  expect(schedule()).toMatchObject({ scheduleReservation: booking, scheduleSelect: { id: '11' } });
});

test("doesn't reserve a time slot of a pickup point before the point is selected", async () => {
  const { dialogs, schedule } = await open({
    [OFFER]: [200, { delivery: home, pickup_point: points }],
    'GET points': [200, { pickup_points: [{ id: 7, name: 'Harbour' }] }],
  });
  await press('Point', 'radio');
  // The slot can be picked without a point; the check comes with the confirmation, which also
  // clears the slot.
  await chooseSlot('15:00 - 15:30');
  await press('Book schedules for 10 min');
  expect(dialogs()).toEqual([strings('checkout.error.selectShop')]);
  expect(schedule()).toMatchObject({ scheduleHours: '', scheduleSelect: undefined });
});

test('offers a retry if there are no time slots, and selects the only delivery method that has some', async () => {
  const { responses, schedule } = await open({ [OFFER]: [200, { delivery: { ...home, timeslots: [] } }] });
  expect(isThere('Full')).toBe(true);
  // Now only shop pickup has slots. It must be checked after the retry without a tap, and its
  // method stored on confirmation.
  responses[OFFER] = [200, { delivery: { ...home, timeslots: [] }, pickup: { ...home, carrier_title: 'Shop' } }];
  await press('Try again');
  expect(screen.getByRole('radio', { name: 'Shop' })).toBeChecked();
  await chooseSlot('10:00 - 10:30');
  await press('Book schedules for 10 min');
  expect(schedule().shippingMethod).toBe('pickup');
});

// Each row gives the answer to the renewal, the alert expected and whether the dialog closes. An
// undefined answer leaves the request without a response, which the app reports as a network
// error.
test.each<[string, FakeResponse | undefined, string | undefined, boolean]>([
  ['closes before the notice opens', [200, { ...booking, renew_count: 1 }], undefined, true],
  ['closes if the renewal is refused', [400, { code: '-7', message: 'Full' }], 'Full', true],
  ['stays open for a retry after a network error', undefined, strings('error.networkError'), false],
])('the renewal dialog %s', async (_, response, message, isClosed) => {
  const responses = { [RESERVATION]: [200, booking], ...(response && { [RENEW]: response }) } as const;
  const { dialogs, pop, opened } = await open(responses, ScheduleReservationRenewLightBox, booking);
  // Notes how many scenes had been opened at each closing. [0] means one closing, before the
  // notice; [1] would mean that the notice was closed instead of the dialog.
  const above: number[] = [];
  pop.mockImplementation(() => above.push(opened.length));
  // Stops just short of the moment when the dialog closes by itself, so that a closing can only
  // come from the renewal.
  await advance(4900);
  await press('Renew');
  expect(dialogs()).toEqual(message ? [message] : []);
  expect(above).toEqual(isClosed ? [0] : []);
  expect(opened).toHaveLength(message ? 0 : 1);
});

test('the renewal dialog closes itself after some seconds, or as soon as an order uses the time slot', async () => {
  const { pop, store } = await open({}, ScheduleReservationRenewLightBox, booking);
  await advance(4900);
  expect(pop).not.toHaveBeenCalled();
  // The dialog is now open for about 5.5 seconds, after 4.95 at the previous check, so the
  // automatic closing lies in between.
  await advance(600);
  expect(pop).toHaveBeenCalledTimes(1);
  // The mocked pop leaves the dialog mounted, so clearing the reservation has to cause a second
  // closing.
  act(() => store.dispatch(timeCancel()));
  expect(pop).toHaveBeenCalledTimes(2);
});

// Each offer has one incomplete part next to a usable slot at 10:00, which must remain selectable.
// The slot without a date must not appear, hence the search for 9:00.
test.each<[string, object]>([
  ['a delivery method without a title', { delivery: { timeslots: [slot('10')] } }],
  ['a slot without a date', { delivery: { ...home, timeslots: [{ ...slot('9'), date: undefined }, slot('10')] } }],
  [
    'lockers without a list of slots',
    { delivery: home, taquillas_taquillas: { carrier_title: 'Locker', timeslots: null } },
  ],
])("%s doesn't hide the other time slots", async (_, offer) => {
  await open({ [OFFER]: [200, offer] });
  await chooseSlot('10:00 - 10:30');
  expect(screen.queryByText(/^9:00/)).toBeNull();
});

test.each([{}, { code: '0', message: '' }])(
  'the response %j means that there is no reservation, and shows no error',
  async (none) => {
    // The undefined scene falls back to the screen. The booking is in the store beforehand, so the
    // test proves that such an answer removes it.
    const { dialogs, schedule } = await open(
      { [OFFER]: [200, { delivery: home }], [RESERVATION]: [200, none] },
      undefined,
      booking,
    );
    expect(dialogs()).toEqual([]);
    expect(schedule()).toMatchObject({ scheduleReservation: undefined, idInterval: undefined });
    expect(screen.getByRole('radio', { name: 'At home' })).toBeTruthy();
  },
);
