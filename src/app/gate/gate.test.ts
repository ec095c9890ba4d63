/*
 * Runs the gate against a fake backend and checks the requests, scenes, states and analytics calls
 * that result. A test prepares the store, calls `open` or `start`, and usually lets
 * `flushPromises` run the steps that the gate starts without awaiting them. The push and app state
 * modules keep their flags from one test to the next, so `setUpPush` starts the push service just
 * once for all these tests.
 */
import { setAccessDataState } from '@/account/accessData/accessData.state';
import { setConsentModeState } from '@/account/consent/consentMode.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { analyticsLog } from '@/platform/analytics';
import { device } from '@/platform/device';
import { prefetchGateData, createGate } from './gate';

/**
 * The version has to equal `settings.API_VERSION` as a whole number, or the gate stops at
 * `UPDATE`. The extra info of `null` is the malformed one, which must not keep the home from
 * opening.
 */
const responses: FakeResponses = {
  'GET /': [200, { app_url: 'https://backend.test' }],
  'GET config/version': [200, { app_version: '12' }],
  'GET customer/extrainfo': [200, null],
  'GET config/info': [200, { images_base_host: 'https://img.test' }],
};

/** Starts the app for a returning customer. */
function startAsCustomer(fakeResponses = responses) {
  const app = createTestApp(fakeResponses, 'app');
  app.store.dispatch(setUserAccessToken('token'));
  // With a store code, `checkNextView` opens the home without waiting for the rest of
  // `MIN_SPLASH_TIME`.
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_gc' }));
  app.store.dispatch(setAccessDataState({ prop: 'id', value: '1001' }));
  return app;
}

const homeOpened = ['drawer', expect.objectContaining({ type: 'replace' })];

test.each([
  ['opens the home if the extra info is malformed', false, [homeOpened]],
  ['opens nothing after `AppGateScreen` has closed', true, []],
])('the gate %s', async (_, isLeft, expected) => {
  const { store, opened } = startAsCustomer();
  // The configuration is already being requested when `GLOBAL_CONFIG` is reported. Leaving at that
  // moment therefore doesn't keep the image host out of the store, but `show` drops the later
  // `CONTINUE`. `leave` is assigned by then, because the first state follows an awaited request.
  const leave = createGate(store, (state) => {
    if (isLeft && state === 'GLOBAL_CONFIG') leave();
  }).open();
  await flushPromises();
  expect(store.getState().AppReducer.imagesBaseHost).toBe('https://img.test');
  expect(opened).toEqual(expected);
});

const allQueries = ['GET /', 'GET config/version', 'GET customer/extrainfo', 'GET config/info'];

// The prefetch sends four queries. With a new URL or another store, the answer to `GET /` is still
// used, but the other three are sent again, which makes seven.
test.each([
  ['nothing', 'https://backend.test', 'velmarket_gc', []],
  ['the backend has a new URL', 'https://old.test', 'velmarket_gc', allQueries.slice(1)],
  ['the customer has changed the store', 'https://backend.test', 'velmarket_tf', allQueries.slice(1)],
])('uses prefetched responses, and fetches again only what is stale: %s', async (_, url, store, refetched) => {
  const app = startAsCustomer();
  app.store.dispatch(getUrlSuccess(url));
  app.store.dispatch(prefetchGateData());
  await flushPromises();
  expect(app.names()).toEqual(allQueries);

  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
  createGate(app.store, () => {}).open();
  await flushPromises();
  expect(app.names().filter((name) => name.startsWith('GET'))).toEqual([...allQueries, ...refetched]);
  expect(app.opened).toEqual([homeOpened]);
});

test('fetches the profile if it is missing, for example after a crash', async () => {
  const app = startAsCustomer({ ...responses, 'GET customer/info': [200, { id: '1001', firstname: 'Ana' }] });
  // `loadExtraInfo` requests the profile just when the store has no id. It doesn't await the
  // answer, so the home doesn't depend on it.
  app.store.dispatch(setAccessDataState({ prop: 'id', value: '' }));
  createGate(app.store, () => {}).open();
  await flushPromises();
  expect(app.store.getState().AccessDataReducer).toMatchObject({ id: '1001', name: 'Ana' });
});

test('registers for push messages at a retry if the backend could not be reached at the start', async () => {
  jest.spyOn(device, 'uniqueId').mockResolvedValue('phone');
  const backend: Record<string, FakeResponse> = {};
  const app = createTestApp(backend, 'app');
  app.store.dispatch(getUrlSuccess(''));
  const gate = createGate(app.store, () => {});
  await gate.start();
  await flushPromises();
  // Fills the object that the app was created with, so that the second `start` finds responses
  // where the first found none.
  Object.assign(backend, responses);
  await gate.start();
  await flushPromises();
  expect(app.names().filter((name) => name === 'POST customer/pushnotification')).toHaveLength(1);
});

test.each([true, false])(
  'each start hands the consents to the analytics service, if the customer has answered: %j',
  (hasAnswered) => {
    const app = startAsCustomer();
    app.store.dispatch(setConsentModeState({ prop: 'acceptAnalytical', value: true }));
    app.store.dispatch(setConsentModeState({ prop: 'userShownModal', value: hasAnswered }));
    analyticsLog.length = 0;
    // Nothing is awaited before the expectation. The log therefore holds what
    // `passConsentsToAnalytics` hands over at once, and not what `askToTrack` may add after the
    // permission request. An accepted consent counts only once the customer has answered.
    createGate(app.store, () => {}).open();
    const others = { ad_storage: false, ad_user_data: true, ad_personalization: false };
    expect(analyticsLog).toEqual([
      ['setConsent', { analytics_storage: hasAnswered, ...others }],
      ['setCollection', hasAnswered],
    ]);
  },
);

test("opens no dialog above the notice that the app can't be used", async () => {
  const closed = [503, {}] as const;
  // Failing extra info doesn't stop the gate, but a failing configuration does, so both failures
  // occur in one run.
  const app = startAsCustomer({ ...responses, 'GET customer/extrainfo': closed, 'GET config/info': closed });
  const states: string[] = [];
  createGate(app.store, (state) => void states.push(state)).open();
  await flushPromises();
  expect(states.at(-1)).toBe('WITHOUT_INTERNET');
  expect(app.dialogs()).toEqual([]);
});
