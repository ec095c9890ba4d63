/*
 * Runs the scratch actions against a fake backend whose state can differ from its responses.
 * openCards logs in and loads one winning card; each test then changes the backend, scratches the
 * card or reads the lists, and compares requests, dialogs and opened scenes. Getting the prize
 * shown exactly once, even after lost or late responses, is the thread through most of the cases.
 */
import { type FakeResponse, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { RouteManager } from '@/app/router/RouteManager';
import { clearPersonalData } from '@/app/store/slice';
import { strings } from '@/ui/texts';
import { apiGetUnscratchedParticipations, scratchParticipation, showPrize } from './scratches.actions';

const SCRATCH = 'POST anniversary2020/scratch';
/**
 * Both lists share this key. They differ only in the query's scratch value.
 */
const LISTS = 'GET anniversary2020/customer/participations';

type Answer = FakeResponse | undefined;

/** Backend with one winning card, and an app that has loaded it. */
async function openCards() {
  // isScratched is what the backend really knows about the card, whatever scratch answers. Tests
  // change the two separately.
  const backend = { isScratched: false, isOnline: true, scratch: (): Answer => [200, { code: '0' }] };
  const card = { participation_id: 'A1', has_prize: true, prize: 'breakfast' };
  const app = createTestApp(
    {
      // A getter, so that each request runs the current scratch function, which tests replace
      // after the app is created.
      get [SCRATCH]() {
        return backend.scratch() as FakeResponse;
      },
      get [LISTS]() {
        // The newest request tells which list is wanted. While the card is unscratched, only the
        // list with scratch=false contains it; afterwards only the one with scratch=true.
        const isAsked = app.sent.at(-1)?.url.includes(`scratch=${backend.isScratched}`);
        return (backend.isOnline && [200, { participations: isAsked ? [card] : [] }]) as FakeResponse;
      },
    },
    'anniversaryContainer',
  );
  const read = () => app.store.dispatch(apiGetUnscratchedParticipations());
  app.store.dispatch(setUserAccessToken('token'));
  await read();
  // Gives undefined when the list is empty, which differs from false for a card that is still
  // covered.
  const isUnveiled = () => app.store.getState().ScratchesReducer.unscratchedParticipations[0]?.isUnveiled;
  return { ...app, backend, read, isUnveiled, scratch: () => app.store.dispatch(scratchParticipation('A1')) };
}

type Backend = Awaited<ReturnType<typeof openCards>>['backend'];

/**
 * Other properties of the opened scene are allowed; only its name and the prize are fixed.
 */
const prize = ['anniversaryWinModal', expect.objectContaining({ prizeName: 'breakfast' })];

afterEach(() => jest.restoreAllMocks());

// Each row gives the case, whether the backend has really scratched the card, its answer, and the
// expected dialogs. Two rows answer with a plain 500 and expect opposite results, so the answer
// alone can't decide: the lists must tell.
test.each<[string, isDone: boolean, Answer, dialogs: string[]]>([
  ['reveals the card', true, [200, { code: '0' }], []],
  ['has revealed it before', true, [200, { code: '-1', message: 'Used' }], []],
  ['fails after revealing it', true, [500], []],
  ['reveals it, but the response gets lost', true, undefined, []],
  [
    'refuses it within a 200',
    false,
    [200, { code: '-1', message: 'The anniversary is over' }],
    ['The anniversary is over'],
  ],
  [
    'refuses it without a word',
    false,
    [200, { code: '-5' }],
    [strings('pendingScratchesCarousel.response.onScratchError.content')],
  ],
  ['fails with status 200', false, [200, { code: '-0' }], [strings('error.server500')]],
  ['fails', false, [500], [strings('error.server500')]],
  ['is offline', false, undefined, [strings('error.networkError')]],
])('if the backend %s, the app shows the prize once, or an error', async (_, isDone, response, dialogs) => {
  const app = await openCards();
  app.backend.scratch = () => {
    app.backend.isScratched = isDone;
    return response;
  };
  const scratching = app.scratch();
  // Lets the pending work run first, so that an error dialog is there before its button is
  // pressed.
  await flushPromises();
  app.pressButton();
  await expect(scratching).resolves.toBe(isDone);
  expect(app.dialogs()).toEqual(dialogs);
  expect(app.isUnveiled()).toBe(isDone);

  // Showing the prize and reading the lists again must together open it once. For a card that
  // wasn't scratched, neither may open anything, although the card has a prize.
  app.store.dispatch(showPrize('A1'));
  await app.read();
  expect(app.opened).toEqual(isDone ? [prize] : []);
});

test('after a lost response, the prize is shown once with the next list, but not during the checkout', async () => {
  const app = await openCards();
  app.backend.scratch = () => {
    // The card is scratched, but the lists that could confirm it can't be reached. The app must
    // therefore report an error for now.
    Object.assign(app.backend, { isScratched: true, isOnline: false } satisfies Partial<Backend>);
    // Response to the phone's automatic retry: the first request has scratched the card.
    return [200, { code: '-1', message: 'Used' }];
  };
  const scratching = app.scratch();
  await flushPromises();
  app.pressButton();
  await expect(scratching).resolves.toBe(false);
  await app.read();
  expect([app.dialogs(), app.opened]).toEqual([[strings('error.networkError')], []]);

  app.backend.isOnline = true;
  const scene = jest.spyOn(RouteManager, 'currentScene').mockReturnValue('checkout');
  // This read learns of the prize during the checkout. It must neither open it nor mark it as
  // seen, as the next read still has to show it.
  await app.read();
  expect(app.opened).toEqual([]);
  scene.mockRestore();
  await app.read();
  // The second read proves that the prize isn't opened again.
  await app.read();
  expect(app.opened).toEqual([prize]);
});

test('sends a card once, even if it is opened again before the response', async () => {
  const app = await openCards();
  const respond = app.hold(SCRATCH);
  // Both calls start before the response is released. The second must share the outcome of the
  // first, as both have to resolve to true with one request.
  const both = [app.scratch(), app.scratch()];
  await flushPromises();
  respond();
  await expect(Promise.all(both)).resolves.toEqual([true, true]);
  expect(app.names().filter((name) => name === SCRATCH)).toHaveLength(1);
});

test("a list that hangs doesn't block the next attempt", async () => {
  const app = await openCards();
  app.hold(LISTS);
  // Not awaited, because its response is held back and never released.
  void app.read();
  await flushPromises();
  await expect(app.read()).resolves.toMatchObject({ is: 'done' });
});

test("a stale list doesn't restore a scratched card", async () => {
  const app = await openCards();
  // The list is requested before the scratching and answered after it, so its content may be older
  // than the card's state in the store.
  const respond = app.hold(LISTS);
  const reading = app.read();
  await flushPromises();
  app.backend.scratch = () => {
    app.backend.isScratched = true;
    return [200, { code: '0' }];
  };
  await app.scratch();
  respond();
  await reading;
  // A restored card would give false here.
  expect(app.isUnveiled()).toBeUndefined();
});

test("ignores the response after a logout, and doesn't block the next customer", async () => {
  const app = await openCards();
  // No response normally leads to a network error dialog. After the change of customer it must
  // stay silent.
  app.backend.scratch = () => undefined;
  const respond = app.hold(SCRATCH);
  const scratching = app.scratch();
  await flushPromises();
  app.store.dispatch(setUserAccessToken(''));
  app.store.dispatch(clearPersonalData());
  app.store.dispatch(setUserAccessToken('other'));
  await expect(app.read()).resolves.toMatchObject({ is: 'done' });
  // Counted after the new customer's read, so any later request could only come from the old
  // scratching.
  const before = app.sent.length;
  respond();
  await scratching;
  expect([app.sent.length, app.dialogs()]).toEqual([before, []]);
});
