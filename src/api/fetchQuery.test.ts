import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import type { AppThunk } from '@/app/store';
import { getCategories, getProduct, postCartProductsRemoveAll } from '@/catalog/catalog.endpoints';
import { strings } from '@/ui/texts';
import { type QueryOptions, fetchQuery, sendRequest } from './fetchQuery';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from './backend.fake';
import { mutate } from './mutate';
import { runInQueue } from './queue';

const QUERY = 'GET catalog/categories';
const CHANGE = 'POST cart/products/removeAll';
const categories = (name: string) => ({ categories: [{ category_id: '1', name }] });
const refusal = { code: '-1', message: 'Too late' };

function open(first: FakeResponses = {}) {
  const responses: Record<string, FakeResponse> = { [QUERY]: [200, categories('old')], ...first };
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken('token'));
  const busy: boolean[] = [];
  const setBusy: QueryOptions['busy'] = (on) => () => void busy.push(on);
  const query = (options: QueryOptions = {}) =>
    app.store.dispatch(fetchQuery(getCategories(), { busy: setBusy, ...options }));
  const change = (isApplied?: boolean) => {
    const verification =
      isApplied === undefined ? ({ unverifiable: true } as const) : { wasApplied: () => async () => isApplied };
    return app.store.dispatch(mutate(postCartProductsRemoveAll(), { topic: 'categories', ...verification }));
  };
  return { ...app, responses, busy, query, change };
}

afterEach(() => jest.restoreAllMocks());

test('ignores the stale response to an earlier query, and stays busy until the latest has finished', async () => {
  const { responses, hold, query, busy } = open();
  const respondToEarlier = hold(QUERY);
  const earlier = query();
  await flushPromises();
  responses[QUERY] = [200, categories('new')];
  const respondToLater = hold(QUERY);
  const later = query();
  await flushPromises();
  respondToEarlier();
  await flushPromises();
  expect(busy).toEqual([true, true]);
  respondToLater();
  expect(await earlier).toEqual({ is: 'stale' });
  expect(await later).toMatchObject({ is: 'done', data: categories('new') });
  expect(busy).toEqual([true, true, false]);
});

test('a query that hangs ends as soon as a newer one has ended', async () => {
  const { hold, query, busy } = open();
  hold(QUERY);
  const hanging = query();
  await flushPromises();
  expect(await query()).toMatchObject({ is: 'done' });
  expect(await hanging).toEqual({ is: 'stale' });
  expect(busy.at(-1)).toBe(false);
});

test('a query in the background uses the normal timeout while an earlier one is pending', async () => {
  const { hold, query } = open();
  jest.useFakeTimers();
  hold(QUERY);
  const earlier = query();
  await jest.advanceTimersByTimeAsync(5000);
  hold(QUERY);
  const later = query({ inBackground: true });
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect([await earlier, await later]).toMatchObject([{ is: 'stale' }, { is: 'done' }]);
});

test('earlier queries fail with the latest one, unless their selected state has changed', async () => {
  const { store, responses, hold, query } = open();
  const results: string[] = [];
  const start = async (staleIfChanged?: QueryOptions['staleIfChanged']) => {
    const respond = hold(QUERY);
    void query({ staleIfChanged }).then(({ is }) => results.push(is));
    await flushPromises();
    return respond;
  };
  const respondToFirst = await start(({ UserReducer }) => UserReducer.storeCode);
  const respondToSecond = await start();
  respondToFirst();
  await flushPromises();
  delete responses[QUERY];
  const respondToThird = await start();
  respondToSecond();
  await flushPromises();
  expect(results).toEqual([]);
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  respondToThird();
  await flushPromises();
  expect(results).toEqual(['networkError', 'networkError', 'stale']);
});

test.each([
  ['another customer has logged in', () => setUserAccessToken('another')],
  ['the selected state has changed', () => setUserDataProps({ prop: 'storeCode', value: 'west' })],
])('a response is stale if %s', async (_, createAction) => {
  const { store, hold, query } = open();
  const respond = hold(QUERY);
  const pending = query({ staleIfChanged: ({ UserReducer }) => UserReducer.storeCode });
  await flushPromises();
  store.dispatch(createAction());
  respond();
  expect(await pending).toEqual({ is: 'stale' });
});

test('sends a query again if a change of its topic was saved in the meantime', async () => {
  const { responses, hold, query, change } = open({ [CHANGE]: [200, { items: [] }] });
  const respond = hold(QUERY);
  const pending = query({ topic: 'categories' });
  await flushPromises();
  await change();
  responses[QUERY] = [200, categories('changed')];
  respond();
  expect(await pending).toMatchObject({ is: 'done', data: categories('changed') });
});

test.each<[string, FakeResponse | undefined, isApplied: boolean | undefined, is: string, dialogs: string[]]>([
  ['applied', [200, { items: [] }], false, 'done', []],
  ['refused as a duplicate', [400, refusal], true, 'done', []],
  ['refused', [400, refusal], false, 'refused', ['Too late']],
  ['refused with status 200', [200, refusal], false, 'refused', ['Too late']],
  ['refused without a message', [403], false, 'refused', [strings('error.server400')]],
  ['refused because of the payment', [402], undefined, 'refused', [strings('error.server400')]],
  ['applied, but its response is lost', undefined, true, 'done', []],
  ['lost', undefined, false, 'networkError', [strings('error.networkError')]],
  ['stopped by a server error', [500], false, 'serverError', [strings('error.server500')]],
])('returns the real result if a change is %s', async (...[, response, isApplied, is, messages]) => {
  const { change, dialogs } = open(response && { [CHANGE]: response });
  expect(await change(isApplied)).toMatchObject({ is });
  expect(dialogs()).toEqual(messages);
});

test('sends changes of one topic one at a time, and none after a logout', async () => {
  const { store, hold, change, names } = open({ [CHANGE]: [200, { items: [] }] });
  const respond = hold(CHANGE);
  const changes = [change(), change()];
  await flushPromises();
  expect(names()).toEqual([CHANGE]);
  store.dispatch(setUserAccessToken(''));
  respond();
  expect(await Promise.all(changes)).toEqual([{ is: 'stale' }, { is: 'stale' }]);
  expect(names()).toEqual([CHANGE]);
});

test('sends the next change of a topic only after the previous one has been checked', async () => {
  const { store, names } = open();
  let finishCheck: ((isApplied: boolean) => void) | undefined;
  const wasApplied = () => () => new Promise<boolean>((resolve) => (finishCheck = resolve));
  const change = () => store.dispatch(mutate(postCartProductsRemoveAll(), { wasApplied }));
  const changes = [change(), change()];
  await flushPromises();
  expect(names()).toEqual([CHANGE]);
  finishCheck?.(true);
  await flushPromises();
  expect(names()).toEqual([CHANGE, CHANGE]);
  finishCheck?.(true);
  expect(await Promise.all(changes)).toEqual([{ is: 'done' }, { is: 'done' }]);
});

test('a queued action runs nested actions of its queue at once, and queues those that it starts later', async () => {
  const { dispatch } = createTestApp({}).store;
  const log: string[] = [];
  const addToLog = (entry: string) => runInQueue('a', async () => log.push(entry));
  let addLater: (() => Promise<unknown>) | undefined;
  const outer: AppThunk<Promise<void>> = async (dispatch) => {
    await Promise.resolve();
    await dispatch(runInQueue('b', async (dispatch) => dispatch(addToLog('inner'))));
    addLater = () => dispatch(addToLog('later'));
  };
  await dispatch(runInQueue('a', outer));
  const next = dispatch(runInQueue('a', async () => flushPromises().then(() => log.push('next'))));
  await Promise.all([next, addLater?.()]);
  expect(log).toEqual(['inner', 'next', 'later']);
});

test.each(['.', '..'])('sends nothing for the id "%s" of a link: it would change the path', async (id) => {
  const { store, sent } = open();
  expect(await store.dispatch(fetchQuery(getProduct(id)))).toEqual({ is: 'networkError' });
  expect(sent).toEqual([]);
});

test('a background request also reports an expired session', async () => {
  const { store, dialogs } = open({ 'GET catalog/product/1': [401] });
  await store.dispatch(fetchQuery(getProduct('1'), { inBackground: true }));
  expect(dialogs()).toEqual([strings('login.sessionExpireMessage')]);
});

test.each([
  ['is cut off', async () => '{"categories":[{"categ'],
  ['never ends', () => new Promise<string>(() => {})],
])('a response that %s is a network error', async (_, text) => {
  const { store } = open();
  jest.useFakeTimers();
  jest.spyOn(global, 'fetch').mockResolvedValue({ status: 200, text } as Response);
  const pending = store.dispatch(fetchQuery(getCategories()));
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  expect(await pending).toEqual({ is: 'networkError' });
});

test.each([
  ['a GET is sent once more', QUERY, sendRequest(getCategories(), {}), 2, 10_000, 'done'],
  ['a change is sent only once', CHANGE, sendRequest(postCartProductsRemoveAll(), {}), 1, 60_000, 'networkError'],
])('without a response, %s', async (...[, name, send, count, duration, is]) => {
  const { store, hold, names } = open();
  const finished = jest.fn();
  jest.useFakeTimers();
  hold(name);
  void store.dispatch<Promise<{ is: string }>>(send).then((result) => finished(result.is));
  await jest.advanceTimersByTimeAsync(duration - 1);
  expect(finished).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  jest.useRealTimers();
  expect(finished).toHaveBeenCalledWith(is);
  expect(names()).toHaveLength(count);
});
