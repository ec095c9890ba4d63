/*
 * Exercises the password step against a fake backend and a mocked biometric sensor, with the real
 * store and actions in between. `open` prepares the store, renders the screen and returns the test
 * app, whose `sent` and `names` show which requests went out and whose `hold` keeps an answer back
 * until the test releases it. The state must be dispatched before rendering, because the screen
 * looks for a fingerprint login as soon as it appears.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { biometrics } from '@/platform/biometrics';
import { loginSuccessCheck, setLoginState } from './login.state';
import { rememberPassword } from './loginRemember.actions';
import { setLoginRememberState } from './loginRemember.state';
import { LoginPasswordScreen } from './LoginPasswordScreen';

// Both functions return `undefined` until a test gives them a result.
jest.mock('@/platform/biometrics', () => ({ biometrics: { getSensorType: jest.fn(), confirm: jest.fn() } }));

/**
 * Changes only the type: this is the same mocked object that the screen uses.
 */
const sensor = jest.mocked(biometrics);
const FINGER = 'Finger print or Face Id';

/**
 * The password is remembered for Ana whatever `username` is, so passing another address tests a
 * customer without a remembered password. The empty `act` lets the sensor's promise settle, so
 * that the tests see the screen after the automatic prompt.
 */
async function open(username: string) {
  const app = createTestApp({}, 'loginPassword');
  app.store.dispatch(setLoginState({ prop: 'username', value: username }));
  app.store.dispatch(rememberPassword('remembered password', 'ana@example.com'));
  renderWithStore(app.store, <LoginPasswordScreen />);
  await act(async () => undefined);
  return app;
}

// Resets the recorded calls, which the tests count, but not the results set with
// `mockResolvedValue`. A test that depends on the sensor therefore sets its own.
beforeEach(() => jest.clearAllMocks());

test('asks for the fingerprint once automatically and again at its button, then logs in with the remembered password', async () => {
  sensor.getSensorType.mockResolvedValue('finger');
  sensor.confirm.mockResolvedValue(false);
  const { sent } = await open('ana@example.com');
  fireEvent.changeText(screen.getByLabelText('Password'), 'typed');
  expect([sensor.confirm.mock.calls.length, sent]).toEqual([1, []]);

  // The automatic prompt was refused, so nothing has been sent yet. Now the confirmation succeeds,
  // and the request must carry the remembered password while the field keeps what was typed.
  sensor.confirm.mockResolvedValue(true);
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: FINGER })));
  expect(sent[0]?.body).toMatchObject({
    customerLoginRequest: { username: 'ana@example.com', password: 'remembered password' },
  });
  expect(screen.getByLabelText('Password').props.value).toBe('typed');
});

// Each row breaks one condition: Bob has a sensor but the remembered password isn't his, and Ana
// has the password but no sensor.
test.each([
  ['another customer', 'bob@example.com', 'finger'],
  ['a phone without a sensor', 'ana@example.com', undefined],
] as const)('offers no fingerprint login for %s', async (_, username, kind) => {
  sensor.getSensorType.mockResolvedValue(kind);
  await open(username);
  expect(screen.queryByRole('button', { name: FINGER })).toBeNull();
  expect(sensor.confirm).not.toHaveBeenCalled();
});

test('shows an error if the password is empty', async () => {
  const { sent } = await open('ana@example.com');
  fireEvent.press(screen.getByRole('button', { name: 'Login' }));
  expect(screen.getByText('Password must have at least 6 characters')).toBeTruthy();
  expect(sent).toEqual([]);
});

/**
 * A function, not a constant, so that each use reads the link as last rendered.
 */
const link = () => screen.getByRole('link', { name: 'Have you forgotten the password?' });

test("requests one code at a time, but after a change of the e-mail address, the next request needn't wait", async () => {
  sensor.getSensorType.mockResolvedValue(undefined);
  const { store, hold, names } = await open('ana@example.com');
  // Without a validated phone, the screen has no button for the SMS code to press.
  const validated = { security_info: { security_info_validated_phone: true } };
  act(() => void store.dispatch(loginSuccessCheck(validated)));
  const respond = hold('POST customer/recoverpassword');
  await act(async () => void fireEvent.press(link()));
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Request SMS code' })));
  // The SMS button was pressed while the recovery request was still unanswered, so its request
  // must be missing from the list.
  expect([names(), link().props.accessibilityState]).toEqual([
    ['POST customer/recoverpassword'],
    expect.objectContaining({ disabled: true }),
  ]);

  // Ana's answer is still held back here, so only the change of address can have enabled the link
  // again.
  act(() => void store.dispatch(setLoginState({ prop: 'username', value: 'bob@example.com' })));
  expect(link().props.accessibilityState).toMatchObject({ disabled: false });
  await act(async () => respond());
});

const logIn = async () => {
  fireEvent.changeText(screen.getByLabelText('Password'), 'secret');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Login' })));
};

// Both attempts use the same address and password. What separates them is the unmounting, so two
// recorded requests show that the second didn't wait for the first answer.
test('after leaving the screen during a request, the customer can try again at once', async () => {
  sensor.getSensorType.mockResolvedValue(undefined);
  const { store, hold, names } = await open('ana@example.com');
  const respond = hold('POST customer/login');
  await logIn();
  screen.unmount();
  renderWithStore(store, <LoginPasswordScreen />);
  await logIn();
  expect(names()).toEqual(['POST customer/login', 'POST customer/login']);
  await act(async () => respond());
});

test("a remembered customer whose name isn't loaded can switch to another account", async () => {
  const { store, opened } = await open('ana@example.com');
  // With the address as the only remembered detail, the text has to fall back to it.
  act(() => void store.dispatch(setLoginRememberState({ prop: 'usernameRememberLogin', value: 'ana@example.com' })));
  expect(screen.getByText(/not ana@example.com/)).toBeTruthy();
  fireEvent.press(screen.getByRole('link', { name: 'click here' }));
  expect(store.getState().LoginRememberReducer.usernameRememberLogin).toBe('');
  expect(opened).toEqual([['login', expect.objectContaining({ type: 'replace' })]]);
});
