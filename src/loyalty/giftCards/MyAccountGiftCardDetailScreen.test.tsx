/*
 * Renders the detail screen for a card whose stored balance is out of date and checks that the
 * balance from the fetched list replaces it.
 */
import { act, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { setStateGiftCard } from './giftCards.state';
import { MyAccountGiftCardDetailScreen } from './MyAccountGiftCardDetailScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Focus is fixed to true, so that the load on focus doesn't depend on a navigator.
  useIsFocused: () => true,
}));

afterEach(() => jest.restoreAllMocks());

test('shows the balance after a payment at the till', async () => {
  const card = { card_number: '5010004100018', balance: '25,50 €' };
  const app = createTestApp({ 'GET customer/giftcards': [200, { gift_cards: [{ ...card, balance: '5,50 €' }] }] });
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setStateGiftCard({ prop: 'giftCardSelected', value: card }));
  renderWithStore(app.store, <MyAccountGiftCardDetailScreen />);
  // `getByText` throws if nothing matches, so it serves as the assertion here.
  screen.getByText('25,50 €');
  await act(flushPromises);
  screen.getByText('5,50 €');
});
