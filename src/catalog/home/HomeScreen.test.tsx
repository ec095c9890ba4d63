/*
 * Renders the whole home screen against a fake backend and checks what the customer sees or which
 * requests leave. Each test fills the store through actions, renders, and flushes the promises
 * inside `act`, so that React has applied the responses before the assertions.
 */
import { act, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { getCustomerExtraInfoSuccess } from '@/account/session/extraInfo.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { HomeScreen } from './HomeScreen';

// The screen is rendered without a navigator, so the focus is faked; the rest of the module stays
// real.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

afterEach(() => jest.restoreAllMocks());

test('refetches the home and the categories if the login changes the store', async () => {
  const { store, sent } = createTestApp({}, 'home');
  renderWithStore(store, <HomeScreen />);
  await act(flushPromises);
  // Forget the requests of the first load; only those after the change of store count.
  sent.length = 0;
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await act(flushPromises);
  // Reduces each URL to store and endpoint: `rest/east/app/V1/home` becomes `['east', 'home']`.
  // `slice(1)` drops the full match.
  expect(sent.map(({ url }) => /rest\/(.*)\/app\/V1\/([a-z/]*)/.exec(url)?.slice(1))).toEqual([
    ['east', 'home'],
    ['east', 'catalog/categories'],
  ]);
});

it.each([
  ['is empty', { 'GET home': [200, { homes: [] }] }, "There aren't categories to show", false],
  ["can't be loaded", {}, /problem with the Internet connection/, true],
] as const)('shows a message if the home %s', async (_, responses, text, canRetry) => {
  const { store } = createTestApp(responses, 'home');
  renderWithStore(store, <HomeScreen />);
  await act(flushPromises);
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Retry' }) !== null).toBe(canRetry);
});

/**
 * Finds a picture by the end of its URL, whatever the host and folder are.
 */
const pictureOf = (name: string) =>
  screen.UNSAFE_queryAllByType(Image).find(({ props }) => props.source.uri?.endsWith(name));

test("shows a customer's code, even if the previous customer's code couldn't be loaded", async () => {
  const { store } = createTestApp({ 'GET home': [200, { homes: [{ block_type: 'qr_user' }] }] }, 'home');
  store.dispatch(setUserAccessToken('token'));
  const arrive = (name: string) =>
    act(() => void store.dispatch(getCustomerExtraInfoSuccess({ qr_id: name, offline_qr_id: '2900' })));
  renderWithStore(store, <HomeScreen />);
  await act(flushPromises);
  arrive('ana.png');
  // Report the picture as broken by hand, then let the lazily loaded module arrive within `act`.
  await act(async () => {
    pictureOf('ana.png')?.props.onError();
    await import('@/app/screens');
  });
  expect(pictureOf('ana.png')).toBeUndefined();
  arrive('airam.png');
  expect(pictureOf('airam.png')).toBeTruthy();
});
