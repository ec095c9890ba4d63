import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { strings } from '@/ui/texts';
import { VemoBPForm } from './VemoBPForm';

afterEach(() => jest.restoreAllMocks());

test("doesn't undo what another device has changed while the form was open", async () => {
  const { store, names } = createTestApp({}, 'myAccountWalletAssignCardForm');
  store.dispatch(setUserAccessToken('token'));
  const setBurn = (burn_bp_card: boolean) =>
    act(() => void store.dispatch(setCartInfo({ items: [], use_bp_card: true, can_burn_bp_card: true, burn_bp_card })));
  setBurn(false);
  const onDone = jest.fn();
  renderWithStore(store, <VemoBPForm onDone={onDone} />);
  setBurn(true);
  expect(screen.getByRole('checkbox')).toBeChecked();
  fireEvent.press(screen.getByRole('button', { name: strings('button.continue') }));
  await act(flushPromises);
  expect([names(), onDone.mock.calls.length]).toEqual([[], 1]);
});
