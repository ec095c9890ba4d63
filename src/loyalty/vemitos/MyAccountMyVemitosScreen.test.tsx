/*
 * Renders the whole screen on a test store with faked responses and checks what the customer can
 * see and press. `open` prepares the store before it renders, because the screen asks for its data
 * as soon as it has focus, and then lets the pending promises settle. Responses are keyed by
 * method and path, and one of them can be held back to imitate a slow request.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { MyAccountMyVemitosScreen } from './MyAccountMyVemitosScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  // The screen is rendered without a navigator here, so focus is faked; the rest of the module
  // stays real.
  useIsFocused: () => true,
}));

const BALANCE = 'GET vemitos/customer/totalvemitos';
const HISTORY = 'GET vemitos/customer/history';

/**
 * The two entries mix strings and numbers in type and quantity, so both forms run through the
 * filter and the row.
 */
const bread = { transaction_type: '0', concept: 'Bread', created_at: '2026-05-09 10:00:00', vemitos_quantity: 25 };
const bags = { transaction_type: 1, concept: 'Bags', created_at: '2026-05-08 10:00:00', vemitos_quantity: '10' };

/** Opens the screen. Returns a function that releases the response to the `slow` request. */
async function open(responses: FakeResponses, slow?: string) {
  const { store, hold } = createTestApp(responses);
  // The hold has to be in place before the screen renders, or the response could arrive first.
  const release = slow && hold(slow);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(
    getGlobalConfigSuccess({
      text_vemitos_history: { empty_history_text: 'Nothing yet' },
      filter_vemitos_history: [{ title_native: 'redeemed', title_custom: 'Spent' }],
    }),
  );
  renderWithStore(store, <MyAccountMyVemitosScreen />);
  await act(flushPromises);
  return release || undefined;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// With real timers, the list would update outside of act().
jest.useFakeTimers();
afterEach(() => jest.restoreAllMocks());

test.each<[string, FakeResponse | undefined, string | undefined]>([
  ['shown', [200, { vemitos: 60 }], 'Balance: 60'],
  ['0 if the field is missing', [200, {}], 'Balance: 0'],
  ['hidden if the request fails', undefined, undefined],
])('the balance is %s', async (_, response, shown) => {
  // A history of null counts as empty, so the empty text appears. If the balance request fails,
  // the failure takes the place of that text.
  await open({ [HISTORY]: [200, { items: null }], ...(response && { [BALANCE]: response }) });
  expect(screen.queryByText(/Balance/)?.props.children).toBe(shown);
  expect(screen.queryByText('Nothing yet') === null).toBe(shown === undefined);
});

test('filters the history by type until the filter is deleted', async () => {
  await open({ [BALANCE]: [200, { vemitos: 15 }], [HISTORY]: [200, { items: [bread, bags] }] });
  press('Filter by');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Spent' }));
  // Ticking an option only stores the choice: the list stays whole until "Continuar" is pressed.
  expect(screen.getByText('Bread')).toBeTruthy();
  press('Continuar');
  // Type 1 is a redeemed movement, so its quantity of '10' is shown with the sign, as "- 10".
  expect([screen.queryByText('Bread'), screen.getByText('- 10')]).toEqual([null, expect.anything()]);
  press('Delete filters');
  expect(screen.getByText('Bread')).toBeTruthy();
});

test('shows the history while the balance is still loading', async () => {
  const release = await open({ [BALANCE]: [200, { vemitos: 15 }], [HISTORY]: [200, { items: [bread] }] }, BALANCE);
  expect([screen.queryByText('Bread') !== null, screen.queryByText('Balance: 15')]).toEqual([true, null]);
  release?.();
  await act(flushPromises);
  expect(screen.getByText('Balance: 15')).toBeTruthy();
});
