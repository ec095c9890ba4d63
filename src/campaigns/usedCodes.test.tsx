/*
 * Checks that both forms for entering a code, the scratch card's and the raffle's, show the
 * backend's refusal of a used code exactly once. Each case runs a real store against a fake
 * backend, signs a customer in, types a code and presses the form's button. The two forms may
 * report the refusal through the store or through an alert, so the test collects both before it
 * compares.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { getCustomerExtraInfoSuccess } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { AnniversaryScreen } from './anniversary/AnniversaryScreen';
import { RegisterCodeForRaffleScreen } from './raffle/RegisterCodeForRaffleScreen';

// The forms are rendered without a navigator, so the focus hook is replaced by one that reports a
// focused screen; the rest of the library stays real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

afterEach(() => jest.restoreAllMocks());

/**
 * Serves both as the backend's answer and as the state stored before rendering, so a reload during
 * the test can't change the customer's data.
 */
const account = {
  accept_politics: true,
  accept_anniversary2020: true,
  dni: '1',
  customer_telephone: '1',
  customer_island: 1,
};
/**
 * Body of the 400 answer to both POST requests. Its `message` is the text that the customer must
 * see.
 */
const used = { code: '-1', message: 'This code has been used already.' };

// The first column completes the test's name, and the last is the accessible name by which the
// button is found. The scratch card's label is upper-cased because the query compares
// case-sensitively.
test.each([
  ['for a scratch card', AnniversaryScreen, strings('anniversary.registerOtherScratch').toUpperCase()],
  ['for the raffle', RegisterCodeForRaffleScreen, strings('registerCodeForRaffle.buttonOptions.registerCode')],
])('refuses a code %s that was registered on another phone', async (_, Form, button) => {
  // The participations already contain CODE1, the code typed below, as the backend would list it
  // after a registration on another phone.
  const app = createTestApp(
    {
      'GET customer/extrainfo': [200, account],
      'GET anniversary2020/customer/participations': [
        200,
        { participations: [{ participation_id: 'CODE1', associated_raffle: true }] },
      ],
      'POST anniversary2020/rasca': [400, used],
      'POST anniversary2020/registerParticipation': [400, used],
    },
    'anniversary',
  );
  // Token and customer data must be in the store before the first render, so that the forms start
  // with a signed-in customer.
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(getCustomerExtraInfoSuccess(account));
  renderWithStore(app.store, <Form />);
  // Lets the requests started by the first render finish, so that their answers don't arrive in
  // the middle of the input below.
  await act(flushPromises);
  // The query throws unless exactly one input matches, so a second matching field in a form would
  // stop the test here.
  fireEvent.changeText(screen.getByDisplayValue(''), 'CODE1');
  // Press and flush share one `act`, so the state updates caused by the refused request are
  // applied before the assertions.
  await act(async () => {
    fireEvent.press(screen.getByRole('button', { name: button }));
    await flushPromises();
  });
  const { AnniversaryReducer, RegisterCodeReducer } = app.store.getState();
  // Gathers the store's first error and the titles of all alerts. A form that uses just one of
  // these ways leaves, for example, `[undefined, message]`, which the filter reduces to
  // `[message]`; a message shown twice stays twice and fails the comparison.
  const shown = [
    AnniversaryReducer.errorRasca[0]?.value,
    ...jest.mocked(Alert.alert).mock.calls.map(([title]) => title),
  ];
  expect(shown.filter(Boolean)).toEqual([used.message]);
  // A refused code must not also be recorded as a successful registration.
  expect(RegisterCodeReducer.success).toBeNull();
});
