import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openApp } from '@/api/backend.fake';
import { PasswordLightBox } from './PasswordLightBox';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['Continue', 'secret', 1, 'secret'],
  ['Continue', 'short', 0, ''],
  ['Close', 'secret', 0, ''],
])('%s with %s', (button, typed, calls, kept) => {
  const { store } = openApp({});
  const goOn = jest.fn();
  render(
    <Provider store={store}>
      <PasswordLightBox callBackSuccess={goOn} />
    </Provider>,
  );
  fireEvent.changeText(screen.getByLabelText('Password'), typed);
  fireEvent.press(screen.getByRole('button', { name: button }));
  fireEvent.press(screen.getByRole('button', { name: button }));
  expect(goOn).toHaveBeenCalledTimes(calls);
  screen.unmount();
  expect(store.getState().CheckoutReducer.password).toBe(kept);
});
