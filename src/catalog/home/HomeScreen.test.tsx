import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openApp, settle } from '@/api/backend.fake';
import { setUserDataProps } from '@/account/session/user.state';
import { HomeScreen } from './HomeScreen';

afterEach(() => jest.restoreAllMocks());

test('a customer whom the login moves to another store sees its offers', async () => {
  const { store, sent } = openApp({}, 'home');
  render(
    <Provider store={store}>
      <HomeScreen />
    </Provider>,
  );
  await act(settle);
  sent.length = 0;
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'east' })));
  await act(settle);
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
  render(
    <Provider store={store}>
      <HomeScreen />
    </Provider>,
  );
  await act(settle);
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Retry' }) !== null).toBe(canRetry);
});
