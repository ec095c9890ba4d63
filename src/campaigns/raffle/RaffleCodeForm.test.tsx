/*
 * Checks what happens to the raffle form's shared state when a card form changes or closes. Both
 * tests render against a store with a fake backend and then look at the dialogs or at
 * `RegisterCodeReducer`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { PendingScratchesScreen } from '../scratches/PendingScratchesScreen';
import { RaffleCodeForm } from './RaffleCodeForm';
import { setCodeForm } from './registerCode.state';

const REGISTER = 'POST anniversary2020/registerParticipation';

afterEach(() => jest.restoreAllMocks());

test('asks for personal data in a dialog if the customer has swiped on to another card', async () => {
  const app = createTestApp({ [REGISTER]: [200, { code: '-9' }] });
  app.store.dispatch(setUserAccessToken('token'));
  const { rerender } = renderWithStore(app.store, <RaffleCodeForm codeFromParams="A1" />);
  // Holds back the response, so that the card can change while the request for A1 is under way.
  const respond = app.hold(REGISTER);
  fireEvent.press(screen.getByRole('button'));
  await act(flushPromises);
  // The new code runs the cleanup of the form's effect for A1, as if that form had closed. The
  // late answer must then not open the modal in the form for A2, which is why a dialog is expected
  // and `isRgpdModalOpen` stays false.
  rerender(<RaffleCodeForm codeFromParams="A2" />);
  respond();
  await act(flushPromises);
  expect(jest.mocked(Alert.alert).mock.calls.map(([title]) => title)).toEqual([strings('rgpdForm.title')]);
  expect(app.store.getState().RegisterCodeReducer.isRgpdModalOpen).toBe(false);
});

// The code is typed before the scratch cards mount. Both use the same state, so clearing it
// without a check on unmount would lose the customer's input.
test('keeps the typed code of a paper card when the scratch cards close', async () => {
  const { store } = createTestApp({});
  store.dispatch(setCodeForm({ prop: 'formCode', value: 'PAPEL0001' }));
  const { unmount } = renderWithStore(store, <PendingScratchesScreen />);
  await act(flushPromises);
  unmount();
  expect(store.getState().RegisterCodeReducer.formCode).toBe('PAPEL0001');
});
