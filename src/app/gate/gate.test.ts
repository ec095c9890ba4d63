import { setConsentModeState } from '@/account/consent/consentMode.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { analyticsLog } from '@/platform/analytics';
import { device } from '@/platform/device';
import { prefetchGateData, createGate } from './gate';

const answers: Answers = {
  'GET /': [200, { app_url: 'https://backend.test' }],
  'GET config/version': [200, { app_version: '12' }],
  'GET customer/extrainfo': [200, null],
  'GET config/info': [200, { images_base_host: 'https://img.test' }],
};

/** The app of a customer who has used it before. */
function openCustomersApp(given = answers) {
  const app = openApp(given, 'app');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_gc' }));
  return app;
}

const inside = ['drawer', expect.objectContaining({ type: 'replace' })];

test.each([
  ['lets a customer in whose extra data is malformed', false, [inside]],
  ['changes nothing once it has been left, as by a logout', true, []],
])('the gate %s', async (_, isLeft, expected) => {
  const { store, opened } = openCustomersApp();
  const leave = createGate(store, (state) => {
    if (isLeft && state === 'GLOBAL_CONFIG') leave();
  }).open();
  await flushPromises();
  expect(store.getState().AppReducer.imagesBaseHost).toBe('https://img.test');
  expect(opened).toEqual(expected);
});

const asked = ['GET /', 'GET config/version', 'GET customer/extrainfo', 'GET config/info'];

test.each([
  ['all fit', 'https://backend.test', 'velmarket_gc', []],
  ['the backend has moved', 'https://old.test', 'velmarket_gc', asked.slice(1)],
  ['the customer has changed the store', 'https://backend.test', 'velmarket_tf', asked.slice(1)],
])('the gate asks again only for answers that no longer fit: %s', async (_, address, store, again) => {
  const app = openCustomersApp();
  app.store.dispatch(getUrlSuccess(address));
  app.store.dispatch(prefetchGateData());
  await flushPromises();
  expect(app.names()).toEqual(asked);

  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: store }));
  createGate(app.store, () => {}).open();
  await flushPromises();
  expect(app.names().filter((name) => name.startsWith('GET'))).toEqual([...asked, ...again]);
  expect(app.opened).toEqual([inside]);
});

test('a phone that found no backend at its start registers for push messages as soon as there is one', async () => {
  jest.spyOn(device, 'uniqueId').mockResolvedValue('phone');
  const backend: Record<string, Answers[string]> = {};
  const app = openApp(backend, 'app');
  app.store.dispatch(getUrlSuccess(''));
  const gate = createGate(app.store, () => {});
  await gate.start();
  await flushPromises();
  Object.assign(backend, answers);
  await gate.start();
  await flushPromises();
  expect(app.names().filter((name) => name === 'POST customer/pushnotification')).toHaveLength(1);
});

test('each start hands all four consents to the analytics service', () => {
  const app = openCustomersApp();
  app.store.dispatch(setConsentModeState({ prop: 'acceptAnalytical', value: true }));
  analyticsLog.length = 0;
  createGate(app.store, () => {}).open();
  const consents = { analytics_storage: true, ad_storage: false, ad_user_data: true, ad_personalization: false };
  expect(analyticsLog).toEqual([
    ['setConsent', consents],
    ['setCollection', true],
  ]);
});

test('no dialog stands over the notice of a closed app', async () => {
  const closed = [503, {}] as const;
  const app = openCustomersApp({ ...answers, 'GET customer/extrainfo': closed, 'GET config/info': closed });
  const states: string[] = [];
  createGate(app.store, (state) => void states.push(state)).open();
  await flushPromises();
  expect(states.at(-1)).toBe('WITHOUT_INTERNET');
  expect(app.told()).toEqual([]);
});
