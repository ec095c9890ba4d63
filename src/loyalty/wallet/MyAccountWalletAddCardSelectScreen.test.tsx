/*
 * Plays both ways of entering a card number against a fake app. The photo button opens the scan
 * scene, whose callback the test calls by hand in place of a camera; the store and the opened
 * scenes then show the result. Typing afterwards uses the same store, so it shows that nothing of
 * the scan is left over.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import type { ScanParams } from '@/instore/scenes';
import { MyAccountWalletAddCardSelectScreen } from './MyAccountWalletAddCardSelectScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Reports the screen as focused, whatever the navigation state is.
  useIsFocused: () => true,
}));

afterEach(() => jest.restoreAllMocks());

test('a scanned number fills the form, and closes the scanner', async () => {
  const app = createTestApp({});
  renderWithStore(app.store, <MyAccountWalletAddCardSelectScreen />);
  // Wait for an icon that is drawn asynchronously.
  await act(flushPromises);
  fireEvent.press(screen.getByRole('button', { name: 'Take a photo' }));
  const [scene, params] = app.opened[0] ?? [];
  expect(scene).toBe('scan');
  act(() => (params as ScanParams).callback?.('2810004100044'));
  // Exactly one pop: the scanner closes, and this screen stays below the form.
  expect(app.pop).toHaveBeenCalledTimes(1);
  expect(app.opened.at(-1)?.[0]).toBe('myAccountWalletAddCardData');
  expect(app.store.getState().WalletReducer).toMatchObject({
    cardNumber: '2810004100044',
    isCardNumberFromScanning: true,
  });

  // The scanned number must not be in the next form.
  fireEvent.press(screen.getByRole('button', { name: 'Enter number' }));
  expect(app.store.getState().WalletReducer).toMatchObject({ cardNumber: '', isCardNumberFromScanning: false });
});
