/*
 * Renders the light box with a test store, presses one of its buttons twice, and checks how often
 * the callback ran and which password is left after closing.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { PasswordLightBox } from './PasswordLightBox';

afterEach(() => jest.restoreAllMocks());

// "short" has 5 characters and fails the length rule. "secret" has 6 and passes.
test.each([
  ['Continue', 'secret', 1, 'secret'],
  ['Continue', 'short', 0, ''],
  ['Close', 'secret', 0, ''],
])('"%s" with the password "%s" calls back %d times, and leaves the password "%s"', (button, typed, calls, kept) => {
  const { store } = createTestApp({});
  const onContinue = jest.fn();
  renderWithStore(store, <PasswordLightBox callBackSuccess={onContinue} />);
  fireEvent.changeText(screen.getByLabelText('Password'), typed);
  fireEvent.press(screen.getByRole('button', { name: button }));
  // The light box is still mounted here, so a second press must not run the callback again.
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(onContinue).toHaveBeenCalledTimes(calls);
  // The password is cleared on unmount, so the store can't be checked earlier.
  screen.unmount();
  expect(store.getState().CheckoutReducer.password).toBe(kept);
});
