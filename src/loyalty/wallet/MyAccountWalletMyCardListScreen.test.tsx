/*
 * Runs the card list with fake timers and a fake backend that holds three cards, each with one
 * transaction named after the card's last digits. The visible transaction therefore tells which
 * card is selected, and the number of history requests tells what was fetched again. Focus is
 * simulated by a variable that the mocked hook reads.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { Style } from '@/ui/theme';
import { MyAccountWalletMyCardListScreen } from './MyAccountWalletMyCardListScreen';
import { chooseCardType, toChosenCardType } from './wallet.actions';
import type { WalletCardType } from './wallet.state';

/**
 * The name has to begin with "mock": Jest moves the mock's factory above the imports, and rejects
 * other outside variables in it.
 */
let mockIsShown = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Reads the variable at each call, so a new value takes effect at the next render.
  useIsFocused: () => mockIsShown,
}));

/**
 * Only this type shows movements, without which the screen would draw no transactions.
 */
const purse: WalletCardType = { id: '1', code: 'A', name: 'Purse', show_movements: true };
const family: WalletCardType = { id: '2', code: 'B', name: 'Family' };

/**
 * Moves the fake clock inside act, so that timers, responses and the renders they cause are done
 * before the next check.
 */
const drawn = () => act(() => jest.advanceTimersByTimeAsync(200));

/** Opens a list of three cards. Their numbers end with 0001, 0002 and 0003. */
async function open() {
  const numbers = ['2810004100001', '2810004100002', '2810004100003'];
  const app = createTestApp({
    'GET wallet/cards': [200, { items: numbers.map((number) => ({ number, card_type: purse })) }],
    'GET wallet/customer/cardtypes': [200, { items: [purse, family] }],
    ...Object.fromEntries(
      numbers.map((number) => [
        `GET wallet/cardhistory/1/${number}`,
        [200, { items: [{ id: '1', concept: `Top-up of ${number.slice(-4)}`, input_amount: '5' }] }],
      ]),
    ),
  });
  app.store.dispatch(setUserAccessToken('token'));
  // Must come before the render: the screen reads the chosen type once, when it mounts.
  app.store.dispatch(chooseCardType(toChosenCardType(purse)));
  const { rerender } = renderWithStore(app.store, <MyAccountWalletMyCardListScreen />);
  await drawn();
  const setShown = async (isShown: boolean) => {
    // The variable alone changes nothing on screen; the rerender makes the hook read it.
    mockIsShown = isShown;
    rerender(<MyAccountWalletMyCardListScreen />);
    await drawn();
  };
  return { ...app, setShown, histories: () => app.names().filter((name) => name.includes('cardhistory')).length };
}

/**
 * Throws unless exactly one transaction is visible, so it also checks that the histories of other
 * cards are hidden.
 */
const shown = () => screen.getByText(/^Top-up of/).props.children;

/** Drags the carousel to a place, counted in cards, and lets it go at this speed. */
const drag = async (speed: number, place: number) => {
  // The cards share one label. Any of them will do, as the event rises from the card to the list
  // that handles it.
  const [card] = screen.getAllByRole('link', { name: 'See QR of the card' });
  if (!card) throw new Error('There is no card');
  fireEvent(card, 'scrollBeginDrag');
  fireEvent(card, 'scrollEndDrag', {
    nativeEvent: { velocity: { x: speed }, contentOffset: { x: place * Style.DEVICE_WIDTH, y: 0 } },
  });
  await drawn();
  return shown();
};

beforeEach(() => {
  mockIsShown = true;
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the arrows browse the cards in a loop; each history is fetched once, and again after a refresh', async () => {
  const app = await open();
  const press = async (place: string) => {
    fireEvent.press(screen.getByRole('button', { name: place }));
    await drawn();
  };
  expect(shown()).toBe('Top-up of 0001');
  // Back from the first card leads to the last one, and forward from there to the first.
  await press('3 of 3');
  expect(shown()).toBe('Top-up of 0003');
  await press('1 of 3');
  expect(shown()).toBe('Top-up of 0001');
  // Two requests for three views: the first card's history isn't fetched a second time.
  expect(app.histories()).toBe(2);
  act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await drawn();
  // The refresh fetches the history of the visible card only, which makes 2 + 1.
  expect(app.histories()).toBe(3);
});

test('fetches the transactions again when the customer returns', async () => {
  const app = await open();
  await app.setShown(false);
  await app.setShown(true);
  expect(app.histories()).toBe(2);
});

test('a swipe shows the next or the previous card, a slow drag the nearest one', async () => {
  await open();
  // The signs are those of a platform other than iOS: 1 is towards the previous card, and -1
  // towards the next. There is no card before the first, so it stays.
  expect(await drag(1, -0.1)).toBe('Top-up of 0001');
  expect(await drag(-1, 0.3)).toBe('Top-up of 0002');
  expect(await drag(-1, 1.3)).toBe('Top-up of 0003');
  // Beyond the last card the target would be index 3, which doesn't exist, so the third card
  // stays.
  expect(await drag(-1, 2.1)).toBe('Top-up of 0003');
  expect(await drag(1, 1.7)).toBe('Top-up of 0002');
  expect(await drag(0, 1.4)).toBe('Top-up of 0002');
  expect(await drag(0, 1.6)).toBe('Top-up of 0003');
});

test('the list keeps its type of cards after a card of another type was added', async () => {
  const app = await open();
  await app.setShown(false);
  // Stands for the customer adding a card of another type on a screen above the list.
  act(() => void app.store.dispatch(chooseCardType(toChosenCardType(family))));
  await app.setShown(true);
  expect(app.store.getState().WalletReducer.cardId).toBe('1');
  expect(shown()).toBe('Top-up of 0001');
});
