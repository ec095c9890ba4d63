import { act, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { openApp, flushPromises } from '@/api/backend.fake';
import { getCustomerExtraInfoSuccess } from '@/account/session/extraInfo.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { renderWith } from '@/app/store/renderWith';
import { HomeScreen } from './HomeScreen';

afterEach(() => jest.restoreAllMocks());

test('a customer whom the login moves to another store sees its offers', async () => {
  const { store, sent } = openApp({}, 'home');
  renderWith(store, <HomeScreen />);
  await act(flushPromises);
  sent.length = 0;
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await act(flushPromises);
  expect(sent.map(({ address }) => /rest\/(.*)\/app\/V1\/([a-z/]*)/.exec(address)?.slice(1))).toEqual([
    ['east', 'home'],
    ['east', 'catalog/categories'],
  ]);
});

it.each([
  ['has nothing to show', { 'GET home': [200, { homes: [] }] }, "There aren't categories to show", false],
  ['did not come', {}, /problem with the Internet connection/, true],
] as const)('a home that %s says so', async (_, answers, text, canRetry) => {
  const { store } = openApp(answers, 'home');
  renderWith(store, <HomeScreen />);
  await act(flushPromises);
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Retry' }) !== null).toBe(canRetry);
});

const pictureOf = (name: string) =>
  screen.UNSAFE_queryAllByType(Image).find(({ props }) => props.source.uri?.endsWith(name));

test("a customer's code is shown, though that of the one before them could not be", async () => {
  const { store } = openApp({ 'GET home': [200, { homes: [{ block_type: 'qr_user' }] }] }, 'home');
  store.dispatch(setUserAccessToken('token'));
  const arrive = (name: string) =>
    act(() => void store.dispatch(getCustomerExtraInfoSuccess({ qr_id: name, offline_qr_id: '2900' })));
  renderWith(store, <HomeScreen />);
  await act(flushPromises);
  arrive('ana.png');
  await act(async () => {
    pictureOf('ana.png')?.props.onError();
    await import('@/app/screens');
  });
  expect(pictureOf('ana.png')).toBeUndefined();
  arrive('airam.png');
  expect(pictureOf('airam.png')).toBeTruthy();
});
