import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { getCategories, getProduct, postCartProductsRemoveAll } from './catalog.endpoints';
import { type QueryOptions, fetchQuery } from './fetchQuery';
import { type Answers, openApp, flushPromises } from './backend.fake';
import { mutate } from './mutate';
import { runInQueue } from './queue';

const READ = 'GET catalog/categories';
const CHANGE = 'POST cart/products/removeAll';
const categories = (name: string) => ({ categories: [{ category_id: '1', name }] });
const code = { code: '-1', message: 'Too late' };

function open(first: Answers = {}) {
  const answers: Record<string, Answers[string]> = { [READ]: [200, categories('old')], ...first };
  const app = openApp(answers);
  app.store.dispatch(setUserAccessToken('token'));
  const busy: boolean[] = [];
  const note: QueryOptions['busy'] = (on) => () => void busy.push(on);
  const read = (asking: QueryOptions = {}) =>
    app.store.dispatch(fetchQuery(getCategories(), { busy: note, ...asking }));
  const change = (isDone?: boolean) => {
    const proof = isDone === undefined ? ({ unverifiable: true } as const) : { wasApplied: () => async () => isDone };
    return app.store.dispatch(mutate(postCartProductsRemoveAll(), { topic: 'shelves', ...proof }));
  };
  return { ...app, answers, busy, read, change };
}

afterEach(() => jest.restoreAllMocks());

test('of two readings the newer one counts, whichever answer comes last, and both end with it', async () => {
  const { answers, hold, read, busy } = open();
  const answerEarlier = hold(READ);
  const earlier = read();
  await flushPromises();
  answers[READ] = [200, categories('new')];
  const answerLater = hold(READ);
  const later = read();
  await flushPromises();
  answerEarlier();
  await flushPromises();
  expect(busy).toEqual([true, true]);
  answerLater();
  expect(await earlier).toEqual({ is: 'stale' });
  expect(await later).toMatchObject({ is: 'done', data: categories('new') });
  expect(busy).toEqual([true, true, false]);
});

test('earlier readings end with the newest one, whenever that was asked, and fail with it if they still count', async () => {
  const { store, answers, hold, read } = open();
  const ended: string[] = [];
  const begin = async (staleIfChanged?: QueryOptions['staleIfChanged']) => {
    const answer = hold(READ);
    void read({ staleIfChanged }).then(({ is }) => ended.push(is));
    await flushPromises();
    return answer;
  };
  const answerFirst = await begin(({ UserReducer }) => UserReducer.storeCode);
  const answerSecond = await begin();
  answerFirst();
  await flushPromises();
  delete answers[READ];
  const answerThird = await begin();
  answerSecond();
  await flushPromises();
  expect(ended).toEqual([]);
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  answerThird();
  await flushPromises();
  expect(ended).toEqual(['networkError', 'networkError', 'stale']);
});

test.each([
  ['the customer has left', () => setUserAccessToken('another')],
  ['it is about another store', () => setUserDataProps({ prop: 'storeCode', value: 'west' })],
])('an answer counts for nothing when %s', async (_, happens) => {
  const { store, hold, read } = open();
  const answer = hold(READ);
  const reading = read({ staleIfChanged: ({ UserReducer }) => UserReducer.storeCode });
  await flushPromises();
  store.dispatch(happens());
  answer();
  expect(await reading).toEqual({ is: 'stale' });
});

test('what was read before a change of it was saved is read again', async () => {
  const { answers, hold, read, change } = open({ [CHANGE]: [200, { items: [] }] });
  const answerEarlier = hold(READ);
  const reading = read({ topic: 'shelves' });
  await flushPromises();
  await change();
  answers[READ] = [200, categories('changed')];
  answerEarlier();
  expect(await reading).toMatchObject({ is: 'done', data: categories('changed') });
});

test.each<[string, Answers[string] | undefined, isDone: boolean | undefined, is: string, told: string[]]>([
  ['done', [200, { items: [] }], false, 'done', []],
  ['refused, though it is done', [400, code], true, 'done', []],
  ['refused', [400, code], false, 'refused', ['Too late']],
  ['refused with a 200', [200, code], false, 'refused', ['Too late']],
  ['refused without a word', [403], false, 'refused', [strings('error.server400')]],
  ['refused for its payment', [402], undefined, 'refused', [strings('error.server400')]],
  ['without an answer, though it is done', undefined, true, 'done', []],
  ['without an answer', undefined, false, 'networkError', [strings('error.networkError')]],
  ['answered by a server in trouble', [500], false, 'serverError', [strings('error.server500')]],
])('a change is %s', async (...[, answer, isDone, is, words]) => {
  const { change, told } = open(answer && { [CHANGE]: answer });
  expect(await change(isDone)).toMatchObject({ is });
  expect(told()).toEqual(words);
});

test('changes of one topic go out one after the other, and none for a customer who has left', async () => {
  const { store, hold, change, names } = open({ [CHANGE]: [200, { items: [] }] });
  const answer = hold(CHANGE);
  const changes = [change(), change()];
  await flushPromises();
  expect(names()).toEqual([CHANGE]);
  store.dispatch(setUserAccessToken(''));
  answer();
  expect(await Promise.all(changes)).toEqual([{ is: 'stale' }, { is: 'stale' }]);
  expect(names()).toEqual([CHANGE]);
});

test('the next change of a topic waits until it is clear what became of the one before', async () => {
  const { store, names } = open();
  let findOut: ((isDone: boolean) => void) | undefined;
  const wasApplied = () => () => new Promise<boolean>((resolve) => (findOut = resolve));
  const change = () => store.dispatch(mutate(postCartProductsRemoveAll(), { wasApplied }));
  const changes = [change(), change()];
  await flushPromises();
  expect(names()).toEqual([CHANGE]);
  findOut?.(true);
  await flushPromises();
  expect(names()).toEqual([CHANGE, CHANGE]);
  findOut?.(true);
  expect(await Promise.all(changes)).toEqual([{ is: 'done' }, { is: 'done' }]);
});

test('a queued action runs others of its queue at once, but queues them after its end', async () => {
  const { dispatch } = openApp({}).store;
  const log: string[] = [];
  const note = (entry: string) => runInQueue('a', async () => log.push(entry));
  let addLater: (() => Promise<unknown>) | undefined;
  const outer: AppThunk<Promise<void>> = async (dispatch) => {
    await Promise.resolve();
    await dispatch(runInQueue('b', async (dispatch) => dispatch(note('inner'))));
    addLater = () => dispatch(note('later'));
  };
  await dispatch(runInQueue('a', outer));
  const next = dispatch(runInQueue('a', async () => flushPromises().then(() => log.push('next'))));
  await Promise.all([next, addLater?.()]);
  expect(log).toEqual(['inner', 'next', 'later']);
});

test.each(['.', '..'])('an id "%s", as a link may bring it, changes no path', async (id) => {
  const { store, sent } = open();
  expect(await store.dispatch(fetchQuery(getProduct(id)))).toEqual({ is: 'networkError' });
  expect(sent).toEqual([]);
});

test('an expired session is told also by what nobody has asked for', async () => {
  const { store, told } = open({ 'GET catalog/product/1': [401] });
  await store.dispatch(fetchQuery(getProduct('1'), { inBackground: true }));
  expect(told()).toEqual([strings('login.sessionExpireMessage')]);
});

test.each([
  ['breaks off within its list', async () => '{"categories":[{"categ'],
  ['never ends, on a phone that waits for it for ever', () => new Promise<string>(() => {})],
])('an answer that %s is a lost connection', async (_, text) => {
  const { store } = open();
  jest.useFakeTimers();
  jest.spyOn(global, 'fetch').mockResolvedValue({ status: 200, text } as Response);
  const reading = store.dispatch(fetchQuery(getCategories()));
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  expect(await reading).toEqual({ is: 'networkError' });
});
