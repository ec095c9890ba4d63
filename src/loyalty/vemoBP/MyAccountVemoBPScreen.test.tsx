/*
 * Renders the screen with a store and a fake backend, and checks what a customer can press without
 * a card and what a removal leaves. `open` logs in, renders and lets the first requests finish, so
 * the tests start from a settled screen. It returns the `responses` that the backend answers from,
 * so a test can change them later.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { MyAccountVemoBPScreen } from './MyAccountVemoBPScreen';

// There is no navigator around the screen, so focus is faked: it counts as focused, and its load
// on focus can start.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const CARDS = 'GET customer/bpcard';
const REMOVE = 'POST customer/removebpcard';

/**
 * The ids count from 1 in the order of the numbers: '70569000' gets 1, '70569111' gets 2.
 */
const cards = (...numbers: string[]) =>
  [200, { bp_cards: numbers.map((number, index) => ({ bp_card_id: index + 1, number })) }] as const;

async function open(given: FakeResponses) {
  const responses: Record<string, FakeResponse> = { ...given };
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken('token'));
  renderWithStore(app.store, <MyAccountVemoBPScreen />);
  await act(flushPromises);
  return { ...app, responses };
}

const button = (name: string) => screen.queryByRole('button', { name });

afterEach(() => jest.restoreAllMocks());

test.each<[string, FakeResponses, string]>([
  ['can add one', { [CARDS]: cards() }, 'Add card'],
  ['can add one, also if the list is missing', { [CARDS]: [200, {}] }, 'Add card'],
  ['can retry if the request fails', {}, 'Retry'],
])('a customer without a card %s', async (_, responses, shown) => {
  await open(responses);
  // Looks for both buttons, so the test also fails if they appear together.
  expect(['Add card', 'Retry'].filter(button)).toEqual([shown]);
});

test('a double tap removes only one card, and the next one appears', async () => {
  const { responses, names } = await open({ [CARDS]: cards('70569000', '70569111'), [REMOVE]: [200, { code: '0' }] });
  expect(screen.getByText('Card *9000')).toBeTruthy();
  // Set after the first load: the reload that follows the removal finds just the second card.
  responses[CARDS] = [200, { bp_cards: [{ bp_card_id: 2, number: '70569111' }] }];
  const remove = screen.getByRole('button', { name: 'Remove' });
  fireEvent.press(remove);
  fireEvent.press(remove);
  await act(flushPromises);
  expect(screen.getByText('Card *9111')).toBeTruthy();
  expect(names().filter((name) => name === REMOVE)).toHaveLength(1);
});
