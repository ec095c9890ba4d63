/*
 * Tests the deletion from the screen down to the requests, with a real store and a fake backend.
 * `open` prepares a logged-in customer, a configuration and the response to the deletion, then
 * renders the screen; `press` taps a button and lets the pending work finish. The tests then
 * compare the dialogs, the names of the requests, the access token and the calls of `pop`. Where
 * timing matters, `hold` keeps a request unanswered until the test has changed the session or the
 * responses.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { fetchQuery } from '@/api/fetchQuery';
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import type { AccountDeletionConfig } from '@/app/configuration/globalConfig';
import { renderWithStore } from '@/app/store/renderWithStore';
import { links } from '@/platform/links';
import { getCustomerInfoSuccess } from '../accessData/accessData.state';
import { getAlerts } from '../account.endpoints';
import { rememberPassword } from '../login/loginRemember.actions';
import { setLoginRememberState } from '../login/loginRemember.state';
import { setUserLogout } from '../session/user.actions';
import { setUserAccessToken } from '../session/user.state';
import { DeleteAccountScreen } from './DeleteAccountScreen';

/**
 * Without a `response`, 'DELETE customer' is left out of the fake's table, which stands for a
 * request without a connection. The token and the configuration are stored before rendering, so
 * the screen has them from its first render.
 */
function open(response: FakeResponse | undefined, config: AccountDeletionConfig) {
  const app = createTestApp(response ? { 'DELETE customer': response } : {});
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setAppState({ prop: 'removeCustomer', value: config }));
  renderWithStore(app.store, <DeleteAccountScreen />);
  return app;
}

/**
 * The flush is inside `act`, so the thunk's promises and the renders they cause are finished
 * before the test goes on. Questions are headers with the role of a button, so this opens them,
 * too.
 */
const press = (name: string) =>
  act(async () => {
    fireEvent.press(screen.getByRole('button', { name }));
    await flushPromises();
  });

// Removes the spy on `links.open`, which would otherwise keep rejecting in later tests.
afterEach(() => jest.restoreAllMocks());

const WAIT = 'You have an order on its way';
/**
 * Expected when the deletion isn't done and the response has no message of its own.
 */
const FAILED = 'Wow!, something has not gone as expected, please try again.';
const done = [200, { code: '0', message: 'Goodbye' }] as const;

// Columns: title, response, configuration, expected dialog, and where the customer ends up. The
// status 200 alone doesn't mean success: with the code '-2' or '-3', the account counts as not
// deleted.
test.each([
  ['done', done, { logout: true }, 'Goodbye', 'logged out'],
  ['done', done, { logout: false }, 'Goodbye', 'on the previous screen'],
  ['done without a message', [200, { code: '0' }], { logout: true }, 'Your account has been deleted', 'logged out'],
  ['still to be confirmed', [200, { code: '-2' }], { logout: true }, FAILED, 'on the same screen'],
  ['refused', [400, { code: '-1', message: WAIT }], { logout: true }, WAIT, 'on the same screen'],
  ['refused with the status 200', [200, { code: '-3', message: WAIT }], { logout: true }, WAIT, 'on the same screen'],
  ['refused without a message', [400], { logout: true }, FAILED, 'on the same screen'],
  [
    'sent without a connection',
    undefined,
    { logout: true },
    expect.stringContaining('Internet connection'),
    'on the same screen',
  ],
] as const)(
  'after a deletion that is %s (%j, %j), the app shows "%s", and the customer is %s',
  async (_, response, config, message, place) => {
    // The dialog is closed before the check because `close` runs as its callback. A deletion with
    // `logout: false` gives [false, 1], one with `logout: true` gives [true, 0], and a refusal
    // gives [false, 0].
    const app = open(response, config);
    await press('Delete account');
    expect(app.dialogs()).toEqual([message]);
    app.pressButton();
    const isLoggedOut = app.store.getState().UserReducer.accessToken === '';
    expect([isLoggedOut, app.pop.mock.calls.length]).toEqual([
      place === 'logged out',
      place === 'on the previous screen' ? 1 : 0,
    ]);
  },
);

const unauthorized = [401, { code: '-1', message: 'Unauthorized' }] as const;

test.each([
  ["phone's automatic retry is refused", unauthorized, 'Your account has been deleted'],
  ['response gets lost', undefined, 'Your account has been deleted'],
] as const)('if the %s, the ended session proves that the account was deleted', async (_, response, message) => {
  // Kept in a variable because the test replaces entries later, while the app is already using the
  // object.
  const responses: Record<string, FakeResponse> = {
    'GET customer/info': [200, { id: 7 }],
    'GET alerts': unauthorized,
  };
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken('token'));
  renderWithStore(app.store, <DeleteAccountScreen />);
  // Holding the deletion separates the two session checks. The first gets the status 200, so the
  // session was valid. Then the entry becomes 401, so the second check finds the session ended,
  // and both together prove the deletion.
  const respond = app.hold('DELETE customer');
  await press('Delete account');
  responses['GET customer/info'] = unauthorized;
  if (response) responses['DELETE customer'] = response;
  await act(async () => {
    // Other requests get the status 401 by now, too.
    await app.store.dispatch(fetchQuery(getAlerts()));
    respond();
    await flushPromises();
  });
  // The refused or lost response brings no data, so the default text appears, and the session ends
  // although no `logout` is configured.
  expect(app.dialogs()).toEqual([message]);
  expect(app.store.getState().UserReducer.accessToken).toBe('');
});

test("doesn't delete the next customer's account if somebody else logs in while the session is being checked", async () => {
  const app = open(done, {});
  // Stops `sendDeletion` in its first session check. The customer changes during the wait, so the
  // result is 'stale': no DELETE is sent, no dialog appears, and the new token stays.
  const respond = app.hold('GET customer/info');
  await press('Delete account');
  await act(async () => {
    app.store.dispatch(setUserLogout());
    app.store.dispatch(setUserAccessToken('of the next customer'));
    respond();
    await flushPromises();
  });
  expect(app.names()).not.toContain('DELETE customer');
  expect([app.dialogs(), app.store.getState().UserReducer.accessToken]).toEqual([[], 'of the next customer']);
});

test.each([
  ['ana@example.com', ''],
  ['eva@example.com', 'eva@example.com'],
])('forgets the password, and changes the remembered login from "%s" to "%s"', async (name, left) => {
  const { store } = open(done, {});
  // The remembered login is compared with this customer. It is removed if it is theirs and kept if
  // it is Eva's; the password is removed in both cases.
  store.dispatch(getCustomerInfoSuccess({ id: '7', email: 'ana@example.com' }));
  store.dispatch(rememberPassword('secret', 'ana@example.com'));
  // Set after `rememberPassword`, so that the name from the table is the one that counts.
  store.dispatch(setLoginRememberState({ prop: 'usernameRememberLogin', value: name }));
  await press('Delete account');
  expect(store.getState().LoginRememberReducer).toMatchObject({
    passwordRememberLogin: '',
    usernameRememberLogin: left,
  });
});

// An empty configured text falls back to the title 'Delete account'.
test.each([
  ['Sure?', 'Sure?'],
  ['', 'Delete account'],
])('with the configured question "%s", deletes nothing before it is confirmed', async (text, asked) => {
  const app = open(done, { show_confirm: true, confirm_text: text });
  await press('Delete account');
  expect([app.dialogs(), app.names()]).toEqual([[asked], []]);
  // The third argument of `Alert.alert` is the list of buttons: here, cancel comes first and
  // accept second.
  const [cancel, accept] = jest.mocked(Alert.alert).mock.lastCall?.[2] ?? [];
  const pressButton = (button: typeof accept) =>
    act(async () => {
      button?.onPress?.();
      await flushPromises();
    });
  // Cancel must send nothing at all, not even the session check. Accepting afterwards uses the
  // same captured buttons.
  await pressButton(cancel);
  expect(app.names()).toEqual([]);
  await pressButton(accept);
  expect(app.names()).toContain('DELETE customer');
});

test('shows one answer at a time, with links to the phone app and to the password', async () => {
  // `#@` and `@#` enclose a highlighted passage. The second answer has two, a phone number and a
  // plain word, of which only the number is a link.
  const app = open(done, {
    questions: [
      { question: 'Forgotten?', answer: 'Change your #@contraseña@#.' },
      { question: 'Doubts?', answer: 'Call #@900 100 200@# #@today@#.' },
    ],
  });
  // The rejection leads into the `catch` of `openPhoneCallLog`, so one press covers both the URL
  // and the error dialog.
  const call = jest.spyOn(links, 'open').mockRejectedValue(new Error('No app opens it'));
  await press('Forgotten?');
  fireEvent.press(screen.getByText('contraseña'));
  expect(app.pop).toHaveBeenCalledTimes(1);
  await press('Doubts?');
  expect(screen.queryByText('contraseña')).toBeNull();
  await act(async () => fireEvent.press(screen.getByText('900 100 200')));
  expect(call).toHaveBeenCalledWith('tel:900%20100%20200');
  expect(app.dialogs()).toEqual(["Can't open the phone app,long press the text to copy it."]);
  // Pressing the open question again closes it without opening another.
  await press('Doubts?');
  expect(screen.queryByText('900 100 200')).toBeNull();
});
