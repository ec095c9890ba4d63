import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { setAppState } from '@/app/configuration/app.state';
import { renderWithStore } from '@/app/store/renderWithStore';
import { announceToScreenReader } from '@/platform/announce';
import { focusField } from '@/platform/focus';
import { strings } from '@/ui/texts';
import { isCurrentShopFixed } from '../presence/isCurrentShopFixed';
import { VemoTurnScreen } from './VemoTurnScreen';

jest.mock('@/platform/announce', () => ({ announceToScreenReader: jest.fn() }));
jest.mock('@/platform/focus', () => ({ ...jest.requireActual('@/platform/focus'), focusField: jest.fn() }));

const READ = 'GET vemoturns';
const TAKE = 'POST vemoturn';

let mockIsShown = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsShown,
}));

const deli = { section_id: 1, turn_value: 40 };
const fish = { section_id: '02', turn_value: 7 };
const queues = (...vemoturns: object[]) => [200, { vemoturns }] as const;

let showApp: (state: AppStateStatus) => void;
const wait = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

async function open(given: FakeResponses = {}) {
  const responses: Record<string, readonly [number, unknown?]> = { [READ]: queues(deli, fish), ...given };
  const app = createTestApp(responses, 'vemoTurn');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setAppState({ prop: 'vemoTurnInfo', value: { update_frequency: 5000 } }));
  const sections = [
    { section_id: '1', name: 'Deli' },
    { section_id: 2, name: 'Fish' },
  ];
  app.store.dispatch(setAppState({ prop: 'w540Sections', value: sections }));
  const view = renderWithStore(app.store, <VemoTurnScreen />);
  await wait();
  return { ...app, responses, unmount: view.unmount, redraw: () => view.rerender(<VemoTurnScreen />) };
}

const changeShop = (store: ReturnType<typeof createTestApp>['store']) =>
  act(() => void store.dispatch(setUserExtraInfoState({ prop: 'w540StoreCode', value: '4102' })));

const take = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait();
};

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  mockIsShown = true;
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    showApp = (state) => {
      AppState.currentState = state;
      listener(state);
    };
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('polls the queues while the screen is visible, and stops afterwards', async () => {
  const { names, redraw, unmount } = await open();
  await wait(5000);
  await wait(5000);
  expect(names()).toHaveLength(3);

  act(() => showApp('background'));
  await wait(60_000);
  expect(names()).toHaveLength(3);
  act(() => showApp('active'));
  await wait();
  expect(names()).toHaveLength(4);

  mockIsShown = false;
  redraw();
  await wait(60_000);
  expect(names()).toHaveLength(4);

  unmount();
  await wait(60_000);
  expect(names()).toHaveLength(4);
});

test('shows the queues of the new shop when the current shop changes', async () => {
  const { responses, hold, store } = await open({ [TAKE]: queues(deli, { ...fish, user_turn_value: 12 }) });
  const respondTake = hold(TAKE);
  await take('Take turn, Fish');
  responses[READ] = queues({ ...deli, turn_value: 3 });
  changeShop(store);
  await wait();
  respondTake();
  await wait();
  screen.getByText('TURN CURRENT 3');
  expect(screen.queryByText('Fish')).toBeNull();
});

test('after a failed request, keeps the numbers and shows an error until the next response', async () => {
  const { responses, hold, pop, dialogs } = await open();
  responses[READ] = [500];
  await wait(5000);
  screen.getByText('40', { exact: false });
  screen.getByRole('button', { name: 'Retry' });
  responses[READ] = queues({ ...deli, turn_value: 41 });
  const respond = hold(READ);
  await wait(5000);
  // The error stays while the list is refetched, so that the list doesn't move.
  screen.getByRole('button', { name: 'Retry' });
  respond();
  await wait();
  screen.getByText('41', { exact: false });
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull();
  expect(dialogs()).toEqual([]);

  responses[READ] = [400, { code: '-1', message: 'No queues here' }];
  await wait(5000);
  expect(dialogs()).toEqual(['No queues here']);
  expect(pop).toHaveBeenCalledTimes(1);
});

test('takes one number after two taps, and keeps it when a stale list arrives', async () => {
  const taken = queues(deli, { ...fish, user_turn_value: 12 });
  const { responses, hold, names, sent, store } = await open({ [TAKE]: taken });
  const respondOld = hold(READ);
  await wait(5000);
  const respondTake = hold(TAKE);
  await take('Take turn, Fish');
  await take('Take turns in all sections');
  respondTake();
  await wait();
  responses[READ] = taken;
  respondOld();
  await wait();
  screen.getByText('YOUR TURN 12');
  expect(names().filter((name) => name === TAKE)).toHaveLength(1);
  expect(sent.find(({ name }) => name === TAKE)?.body).toMatchObject({ vemoturn: { section_id: '02' } });
  expect(store.getState().VemoTurnReducer.isLoadingButton).toBe(false);
});

test('a number keeps the phone in its shop until it has been called, or for some hours', async () => {
  const taken = queues(deli, { ...fish, user_turn_value: 12 });
  const { responses, store, unmount } = await open({ [TAKE]: taken });
  const isFixed = () => isCurrentShopFixed(store.getState());
  expect(isFixed()).toBe(false);
  await take('Take turn, Fish');
  expect(isFixed()).toBe(true);
  await wait(5000);
  expect(isFixed()).toBe(false);

  responses[READ] = taken;
  await wait(5000);
  unmount();
  await wait(3_600_000);
  expect(isFixed()).toBe(true);
  await wait(3_600_000);
  expect(isFixed()).toBe(false);
});

test('announces a new number, moves the focus to it, and says when it is called', async () => {
  const before = { ...deli, user_turn_value: 41 };
  const { responses } = await open({
    [READ]: queues(before, fish),
    [TAKE]: queues(before, { ...fish, user_turn_value: 12 }),
  });
  await take('Take turn, Fish');
  expect(jest.mocked(announceToScreenReader).mock.calls).toEqual([['Fish, YOUR TURN 12']]);
  expect(focusField).toHaveBeenCalledTimes(1);
  responses[READ] = queues(before, { ...fish, turn_value: '12', user_turn_value: 12 });
  await wait(5000);
  await wait();
  expect(announceToScreenReader).toHaveBeenLastCalledWith("Fish: it's your turn");
});

test('moves the focus to the numbers after the customer has taken one at every counter', async () => {
  await open({ [TAKE]: queues({ ...deli, user_turn_value: 41 }, { ...fish, user_turn_value: 12 }) });
  await take('Take turns in all sections');
  expect(focusField).toHaveBeenCalledTimes(1);
});

test.each<[string, FakeResponse | undefined]>([
  ['got lost', undefined],
  ['refuses an automatic retry of the phone', [400, { code: '-1', message: 'You have one' }]],
])('shows a number that was assigned, though the response %s', async (_, response) => {
  const { responses, pop, dialogs } = await open(response && { [TAKE]: response });
  responses[READ] = queues(deli, { ...fish, user_turn_value: 12 });
  await take('Take turn, Fish');
  screen.getByText('YOUR TURN 12');
  expect(dialogs()).toEqual([]);
  expect(pop).not.toHaveBeenCalled();
});

test("a refusal from one shop shows an error, and keeps the next shop's queues open", async () => {
  const { hold, pop, store, dialogs } = await open({ [TAKE]: [400, { code: '-1', message: 'The fish is sold out' }] });
  const respondTake = hold(TAKE);
  await take('Take turn, Fish');
  changeShop(store);
  respondTake();
  await wait();
  expect(dialogs()).toEqual(['The fish is sold out']);
  expect(pop).not.toHaveBeenCalled();
});

test.each<[string, FakeResponse, string[], number]>([
  [
    'closes the queues when it is refused',
    [400, { code: '-1', message: 'The fish is sold out' }],
    ['The fish is sold out'],
    1,
  ],
  ['keeps the screen open after a server error', [500], [expect.stringMatching('try later')], 0],
])('taking a number %s', async (_, response, words, closed) => {
  const { pop, dialogs } = await open({ [TAKE]: response });
  await take('Take turn, Fish');
  expect(dialogs()).toEqual(words);
  expect(pop).toHaveBeenCalledTimes(closed);
});

test('an expired session keeps the queues open', async () => {
  const { responses, pop, pressButton, dialogs } = await open({ [TAKE]: [401] });
  responses[READ] = [401];
  await take('Take turn, Fish');
  await wait(5000);
  expect(dialogs()).toEqual([strings('login.sessionExpireMessage')]);
  expect(pop).not.toHaveBeenCalled();
  pressButton();
});
