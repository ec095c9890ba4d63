/*
 * Checks how the notification settings behave between a tap, a save and the responses of a fake
 * backend. `open` logs a customer in and renders the screen, `press` taps and lets pending work
 * finish, and `isChecked` reads a box as the customer sees it. The tests compare the box with the
 * Redux store, because an unsaved choice lives on the screen alone. Permission, app state and the
 * phone's settings are replaced by spies.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert, AppState, Linking } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import * as push from '@/platform/push';
import { apiGetCustomerExtraInfo } from '../session/extraInfo.actions';
import { setUserAccessToken, setUserDataProps } from '../session/user.state';
import { NotificationsScreen } from './NotificationsScreen';

const FETCH = 'GET customer/extrainfo';
const SAVE = 'PUT customer/extrainfo';
/**
 * Has no `receive_newsletter`, so that box starts unticked and the first tap turns it on.
 */
const account = { accept_politics: true, store_code: 'west', receive_offers: '1', receive_notifications: '1' };

/**
 * `first` is spread last, so a test can also replace the default fetch response. The same
 * `responses` object is returned, which lets a test change a response after opening.
 */
async function open(first: FakeResponses) {
  const responses: Record<string, FakeResponse> = { [FETCH]: [200, account], ...first };
  const app = createTestApp(responses);
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  app.store.dispatch(setUserAccessToken('token'));
  renderWithStore(app.store, <NotificationsScreen />);
  await act(flushPromises);
  return { ...app, responses };
}

const NEWS = 'I agree to receive commercial communications.';
const PUSH = 'I wish to receive notifications';
/**
 * Also false if no such box exists, because the query then returns null too.
 */
const isChecked = (name: string) => screen.queryByRole('checkbox', { name, checked: true }) !== null;
/**
 * Flushes inside `act`, so a response that isn't held back has been handled and rendered when the
 * next line runs.
 */
const press = (role: 'button' | 'checkbox', name: string) =>
  act(async () => {
    fireEvent.press(screen.getByRole(role, { name }));
    await flushPromises();
  });

afterEach(() => jest.restoreAllMocks());

test.each([
  ['is refused', [400, { code: '-1', message: 'Not now' }], true, false],
  ['gets no response', undefined, true, false],
  ['is saved', [200, { code: '0', message: 'Saved' }], true, true],
] as const)(
  'a choice that %s stays on the screen, but the app uses it only once it is saved',
  async (_, response, shown, counts) => {
    // Without an entry for the save, the fake backend gives no response.
    const { store, sent } = await open(response ? { [SAVE]: response } : {});
    await press('checkbox', NEWS);
    // The tap alone leaves the store as it was; the new value waits in the screen's own state.
    expect(store.getState().UserExtraInfoReducer.newsletters).toBe(false);
    await press('button', 'Save');
    // Just the newsletter differs from the account, so the other preferences go out as null
    // instead of repeating their saved values.
    expect(sent.find(({ name }) => name === SAVE)?.body).toMatchObject({
      customerInfo: {
        receive_newsletter: '1',
        receive_offers: null,
        receive_notifications: null,
        accept_location: null,
      },
    });
    expect([isChecked(NEWS), store.getState().UserExtraInfoReducer.newsletters]).toEqual([shown, counts]);
  },
);

test('keeps a saved choice if a stale response arrives afterwards', async () => {
  const { store, responses, hold } = await open({ [SAVE]: [200, { code: '0' }] });
  // Both responses are held back, so the test decides their order: first the save, then the fetch
  // that started while the save was pending.
  const [respondToSave, respondToFetch] = [hold(SAVE), hold(FETCH)];
  await press('checkbox', NEWS);
  await press('button', 'Save');
  // The app returns from the background.
  await act(async () => void store.dispatch(apiGetCustomerExtraInfo()));
  responses[FETCH] = [200, { ...account, receive_newsletter: '1' }];
  for (const respond of [respondToSave, respondToFetch]) {
    await act(async () => {
      respond();
      await flushPromises();
    });
  }
  expect(isChecked(NEWS)).toBe(true);
});

test('shows push messages as off until the phone allows them, and opens its settings after a tap', async () => {
  const isAllowed = jest.spyOn(push, 'isPushAllowed').mockResolvedValue(false);
  // Has to be in place before the screen opens, because the hook registers its listener on mount.
  const listen = jest.spyOn(AppState, 'addEventListener');
  await open({});
  expect(isChecked(PUSH)).toBe(false);
  await press('checkbox', PUSH);
  const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
  // The third argument of `Alert.alert` is the list of buttons; the last one is the button that
  // opens the settings.
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect([isChecked(PUSH), openSettings.mock.calls.length]).toEqual([false, 1]);
  isAllowed.mockResolvedValue(true);
  // Calls the registered listener with "active", as if the customer came back from the phone's
  // settings. This repeats the permission check, which now succeeds, and the box turns on without
  // another tap.
  await act(async () => listen.mock.lastCall?.[1]('active'));
  expect(isChecked(PUSH)).toBe(true);
});
