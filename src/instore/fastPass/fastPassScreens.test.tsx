/*
 * Renders the fast pass screens with a test store and faked backend responses, then checks the
 * requests sent, the scenes opened and the texts shown. `open` fills the store before it renders,
 * so a screen's first render already sees the shops, the settings and whatever `prepare` adds.
 * From there a test presses controls or dispatches actions, and lets pending promises settle
 * before it looks at the outcome. The mocked modules share two variables with the tests:
 * `mockIsFocused` goes in, `mockGraph` comes out.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { AppState } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { selectShopAndOpenServices } from '../shops/currentShop.actions';
import { setCurrentShop } from '../shops/shopHome.state';
import { getShopSuccess } from '../shops/shop.state';
import { FastPassAffluenceScreen } from './FastPassAffluenceScreen';
import { FastPassQRScreen } from './FastPassQRScreen';
import { FastPassReservationScreen } from './FastPassReservationScreen';
import { FastPassShopScreen } from './FastPassShopScreen';
import {
  delFastPassBookSuccess,
  getFastPassBookFailed,
  getFastPassBookSuccess,
  setFastPassState,
} from './fastPass.state';

/**
 * Read at each call of `useIsFocused`, so a new value counts from the next render on. Nothing
 * resets it between tests: a test that sets it to false must set it back. The "mock" prefix is
 * required, because Jest hoists `jest.mock` above the imports and rejects other outside variables
 * in its factory.
 */
let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

/**
 * The address last given to `SiteView`, which renders nothing here.
 */
let mockGraph: string;
jest.mock('@/platform/webView', () => ({
  SiteView: ({ url }: { url: string }) => {
    mockGraph = url;
    return null;
  },
}));

const harbour = { id: '101', name: 'Harbour', store_code: 'west', offline_store_code: '4101', address: 'Quay 1' };
const old = { id: '102', name: 'Old town', store_code: 'east' };

/**
 * Passes `responses` on as the same object, so a test can add an answer after rendering. `prepare`
 * runs last before the render, and can therefore override the shops and settings set here.
 */
async function open(
  element: ReactElement,
  responses: FakeResponses,
  prepare?: (app: ReturnType<typeof createTestApp>) => void,
) {
  const app = createTestApp(responses, 'fastPassReservation');
  app.store.dispatch(getShopSuccess([harbour, old]));
  app.store.dispatch(setCurrentShop(harbour));
  const fastPass = { max_people: '4', graphic_url: 'https://graph.test/' };
  app.store.dispatch(setAppState({ prop: 'fastPass', value: fastPass }));
  prepare?.(app);
  const { unmount } = renderWithStore(app.store, element);
  // The first render starts requests. Settling them inside `act` makes sure that the answers have
  // reached the screen before the test goes on.
  await act(flushPromises);
  return { ...app, unmount };
}

const press = async (role: 'radio' | 'button', name: string) => {
  fireEvent.press(screen.getByRole(role, { name }));
  await act(flushPromises);
};

// Undoes the spy on `AppState`, which would otherwise carry over into later tests.
afterEach(() => jest.restoreAllMocks());

/**
 * `slot(15, 9, '1')` runs from "9:00" to "10:00", so its radio button is named "9:00 - 10:00".
 * `is_pickable` may be text as well, to cover a backend flag sent as '1'.
 */
const slot = (id: number, hour: number, is_pickable: boolean | string) => ({
  id,
  start_time: `${hour}:00`,
  end_time: `${hour + 1}:00`,
  is_pickable,
});
const SLOTS = 'GET fastpass/timeslots/101';
const slots = { [SLOTS]: [200, { timeslots: [slot(15, 9, '1'), slot(16, 10, false)] }] } as const;

test('sends the chosen time slot and number of people, and refetches the time slots after a failure', async () => {
  const { sent, names } = await open(
    <FastPassReservationScreen />,
    { ...slots, 'POST fastpass/book': [400, {}] },
    (app) => app.store.dispatch(setUserAccessToken('token')),
  );
  // Four radio buttons for the number of people, up to `max_people`, and two for the time slots.
  expect(screen.getAllByRole('radio')).toHaveLength(6);
  await press('radio', '2');
  await press('radio', '10:00 - 11:00');
  await press('radio', '9:00 - 10:00');
  await press('button', 'Reservation');
  // `sent[0]` is the request for the time slots that the form makes when it opens.
  expect(sent[1]?.body).toEqual({ timeslotBookRequest: { timeslot_id: 15, people: 2 } });
  // The booking is fetched after the failed POST because `apiPostFastPassBook` passes
  // `checkBooking` as `wasApplied`, to find out whether the booking exists in spite of the error.
  expect(names()).toEqual([SLOTS, 'POST fastpass/book', 'GET fastpass/book', SLOTS]);
  // Slot 15 is still pickable in the refetched list, so the reducer keeps it as the choice. It
  // would drop a slot that has filled up.
  expect(screen.getByRole('radio', { name: '9:00 - 10:00' })).toBeChecked();
});

test("keeps the chosen time slot's shop until the customer chooses another shop", async () => {
  const { store } = await open(<FastPassReservationScreen />, {
    ...slots,
    'GET fastpass/timeslots/102': [200, { timeslots: [slot(25, 11, true)] }],
  });
  await press('radio', '9:00 - 10:00');
  // Changing the current shop alone must not discard a choice already made in the form. Only the
  // explicit selection below does.
  act(() => void store.dispatch(setCurrentShop(old)));
  await act(flushPromises);
  expect(screen.getByRole('radio', { name: '9:00 - 10:00' })).toBeChecked();
  act(() => store.dispatch(selectShopAndOpenServices(old)));
  await act(flushPromises);
  expect(screen.getByRole('radio', { name: '11:00 - 12:00' })).not.toBeChecked();
  // The check of the radio button isn't enough: slot 15 is no longer listed, so a leftover choice
  // would show only in the store.
  expect(store.getState().FastPassReducer.scheduleHours).toBeNull();
});

test('shows a booking that was created while another scene covered the form, after Back', async () => {
  mockIsFocused = false;
  const { opened, store } = await open(<FastPassReservationScreen />, slots);
  const setBusy = (value: boolean) =>
    act(() => void store.dispatch(setFastPassState({ prop: 'isLoadingPostFastPassBook', value })));
  setBusy(true);
  // The booking arrives while the form is out of focus, so no scene may open yet.
  act(() => void store.dispatch(getFastPassBookSuccess({ id: 1, people: 2 })));
  expect(opened).toEqual([]);
  mockIsFocused = true;
  // Changing `mockIsFocused` doesn't render anything by itself. This dispatch makes the form
  // render again and read the new focus.
  setBusy(false);
  expect(opened.map(([key]) => key)).toEqual(['fastPassQR']);
});

test('asks guests to log in', async () => {
  const { opened } = await open(<FastPassReservationScreen />, slots);
  // No access token is set and nothing is chosen: the login comes before any complaint about
  // missing choices.
  await press('button', 'Reservation');
  expect(opened).toEqual([['authScene', expect.objectContaining({ postFastPassBook: true })]]);
});

// The parent store '101' is Harbour, from the list that `open` stores. No shop has the id 999, so
// the screen must do without a name.
test.each([
  [1, '101', '1 people', true],
  [3, 999, '3 people', false],
])('a booking for %i people shows its day, and its shop if known', async (people, parent_store, text, isKnown) => {
  const timeslot = { start_time: '9:00', end_time: '10:00', parent_store };
  const { pop, store } = await open(<FastPassQRScreen />, {}, (app) =>
    app.store.dispatch(getFastPassBookSuccess({ id: 1, people, booked_at: '2021-03-05 10:00:00', timeslot })),
  );
  // `getByText` throws if there is no match, so these calls are checks in themselves.
  for (const line of ['Friday 05 March 2021', text, '9:00 - 10:00']) screen.getByText(line);
  expect(screen.queryByText('Harbour') !== null).toBe(isKnown);
  expect(pop).not.toHaveBeenCalled();
  // Clearing the booking while the screen is open must close it, and exactly once.
  act(() => void store.dispatch(getFastPassBookFailed()));
  expect(pop).toHaveBeenCalledTimes(1);
});

test("shows the backend's message instead of a booking that is over", async () => {
  const none = { 'GET fastpass/book': [400, { code: '-1', message: 'You have no booking' }] } as const;
  await open(<FastPassQRScreen />, none, ({ store }) => {
    store.dispatch(setUserAccessToken('token'));
    store.dispatch(getFastPassBookSuccess({ id: 1, people: 2 }));
    store.dispatch(delFastPassBookSuccess());
  });
  screen.getByText('You have no booking');
  // The store still holds 2 people, since `delFastPassBookSuccess` keeps that detail and
  // `clearBooking` does nothing once `isActive` is false. The screen must therefore go by
  // `isActive`.
  expect(screen.queryByText('2 people')).toBeNull();
});

test('fetches the booking again after a network error, when the customer returns to the app', async () => {
  // Empty at first, so the first fetch fails and the screen offers a retry. The answer added
  // further down serves the second fetch.
  const responses: Record<string, FakeResponse> = {};
  // Must be in place before `open`, or listeners added during the render would be missed.
  const listen = jest.spyOn(AppState, 'addEventListener');
  await open(<FastPassQRScreen />, responses, ({ store }) => store.dispatch(setUserAccessToken('token')));
  screen.getByRole('button', { name: 'Retry' });
  responses['GET fastpass/book'] = [200, { id: 1, people: 2 }];
  // Goes through the background first, so that "active" counts as a return to the app.
  // `currentState` changes too, for code that reads it instead of the event's argument.
  for (const state of ['background', 'active'] as const) {
    AppState.currentState = state;
    await act(async () => {
      for (const [, onChange] of listen.mock.calls) onChange(state);
      await flushPromises();
    });
  }
  screen.getByText('2 people');
});

test('shows how crowded another shop is without changing the booking', async () => {
  const responses = {
    'GET fastpass/affluence/101': [200, { affluence_message: 'Full' }],
    'GET fastpass/affluence/102': [200, { affluence_message: 'Empty' }],
  } as const;
  const { hold, store } = await open(<FastPassAffluenceScreen />, responses, (app) =>
    app.store.dispatch(getFastPassBookSuccess({ id: 1 })),
  );
  screen.getByText('Full');
  expect(mockGraph).toBe('https://graph.test/west');
  // Holds back the answer for shop 101 until the one for shop 102 has arrived. The late "Full"
  // must not replace "Empty" on the other shop's page.
  const respondLate = hold('GET fastpass/affluence/101');
  const page = (element: ReactElement) => renderWithStore(store, element);
  page(<FastPassAffluenceScreen />);
  page(<FastPassAffluenceScreen loadOtherShop otherShop={old} />);
  await act(flushPromises);
  respondLate();
  await act(flushPromises);
  screen.getByText('Empty');
  expect(screen.queryByRole('button')).toBeNull();
  expect(mockGraph).toBe('https://graph.test/east');
  expect(store.getState().FastPassReducer.isActive).toBe(true);
});

test('searches for shops near the customer, or on the chosen island', async () => {
  const { opened } = await open(<FastPassShopScreen />, {});
  await press('button', 'Near you');
  await press('button', 'Search');
  // Each entry of `opened` is a pair of scene key and parameters, merged here into one object. The
  // order is that of the two presses.
  const [near, chosen] = opened.map(([key, params]) => ({ key, ...params }));
  expect(near).toMatchObject({ key: 'shopMapDetail', isFastPass: true, isCurrentPosition: true });
  expect(chosen).toMatchObject({ key: 'shopMapDetail', isFastPass: true, isCurrentPosition: false });
});
