import { act, screen } from '@testing-library/react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { PaperlessTicketBanner } from './PaperlessTicketBanner';
import { answerConsent } from './consent.actions';

afterEach(() => jest.restoreAllMocks());

const invitation = () => screen.queryByText(strings('digitalTicket.textTicketDigital'));

test('is hidden for customers who have just answered the question about paper tickets', async () => {
  const { store } = createTestApp({ 'PUT customer/extrainfo': [200, { code: '0' }] });
  store.dispatch(setUserExtraInfoState({ prop: 'onlyDigitalTicket', value: false }));
  renderWithStore(store, <PaperlessTicketBanner />);
  expect(invitation()).not.toBeNull();
  screen.unmount();

  store.dispatch(answerConsent(false));
  renderWithStore(store, <PaperlessTicketBanner />);
  expect(invitation()).toBeNull();
  await act(flushPromises);
  expect(invitation()).toBeNull();
});
