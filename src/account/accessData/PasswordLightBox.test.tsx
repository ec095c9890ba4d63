import { fireEvent, screen } from '@testing-library/react-native';
import { openApp } from '@/api/backend.fake';
import { renderWith } from '@/app/store/renderWith';
import { PasswordLightBox } from './PasswordLightBox';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['Continue', 'secret', 1, 'secret'],
  ['Continue', 'short', 0, ''],
  ['Close', 'secret', 0, ''],
])('%s with %s', (button, typed, calls, kept) => {
  const { store } = openApp({});
  const goOn = jest.fn();
  renderWith(store, <PasswordLightBox callBackSuccess={goOn} />);
  fireEvent.changeText(screen.getByLabelText('Password'), typed);
  fireEvent.press(screen.getByRole('button', { name: button }));
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(goOn).toHaveBeenCalledTimes(calls);
  screen.unmount();
  expect(store.getState().CheckoutReducer.password).toBe(kept);
});
