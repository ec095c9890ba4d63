/*
 * Runs the shop finder against a fake backend, from the loading of the shops to the listed
 * results. `open` fills the store before it renders the screen, and `press` and `drawn` advance
 * the fake clock, so that requests and timers finish before a test counts rows. The two tests
 * cover paging and details, then a search without a connection.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { ShopScreen } from './ShopScreen';
import { type Shop, getShopSuccess } from './shop.state';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

jest.mock('@/platform/maps', () => ({ MapView: 'MapView' }));

const READ = 'GET shops';
const shops: Shop[] = ['1', '2', '3', '4', '5', '6', '7'].map((id) => ({ id, name: `Shop ${id}`, postcode: '35002' }));

/**
 * 600 ms is longer than the 500 ms that the screen waits before it scrolls, so that timer also
 * fires within `act`.
 */
const drawn = () => act(() => jest.advanceTimersByTimeAsync(600));

async function open(responses: Parameters<typeof createTestApp>[0], known: Shop[] = []) {
  const app = createTestApp(responses);
  app.store.dispatch(getShopSuccess(known));
  renderWithStore(app.store, <ShopScreen />);
  await drawn();
  return app;
}

const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await drawn();
};
const found = () => screen.queryAllByText(/^Shop \d/).length;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('shows search results in pages of five, and opens the details of a shop', async () => {
  const { opened, store } = await open({ [READ]: [200, { shops }] });
  expect(found()).toBe(0);
  await press('Search');
  expect(found()).toBe(5);
  // The event bubbles from the button in the list's header up to the list's `onEndReached`. The
  // second page would allow ten rows, so all 7 shops show.
  fireEvent(screen.getByRole('button', { name: 'Search' }), 'endReached');
  await drawn();
  expect(found()).toBe(7);
  fireEvent.press(screen.getByRole('link', { name: 'See more information, Shop 3' }));
  expect(opened.map(([scene]) => scene)).toEqual(['shopDetails']);
  expect(store.getState().ShopReducer.shopSelect?.id).toBe('3');
});

test('searches the saved shops while offline, or offers a retry if there are none', async () => {
  await open({}, shops);
  await press('Search');
  expect(found()).toBe(5);
  screen.unmount();

  // Stays empty for the first search, then gets a response, so that the retry finds shops in the
  // same app.
  const responses: { [READ]?: [number, object] } = {};
  await open(responses as Parameters<typeof createTestApp>[0]);
  await press('Search');
  responses[READ] = [200, { shops }];
  await press('Retry');
  expect(found()).toBe(5);
  fireEvent.changeText(screen.getByLabelText('Address or Postal Code'), 'nowhere');
  await press('Search');
  screen.getByText('No search results found.');
});
