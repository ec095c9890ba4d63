/*
 * Follows push messages from `onNotification` to the scenes, requests and dialogs that they cause,
 * on a store with fake responses. Each test builds its app with `start`, sends messages through
 * `receive` and compares what the app has recorded. The light box isn't rendered: `receive` takes
 * over its part and dispatches `openNotificationTarget` itself.
 */
import { Alert, Linking } from 'react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import { setAppState } from '@/app/configuration/app.state';
import type { PushMessage } from '@/platform/push';
import { openNotificationTarget } from './openNotificationTarget';
import type { NotificationParams } from './notification';
import { onNotification } from './onNotification';

const responses = {
  'GET customer/shippingtracking/delivering': [200, { delivering: [{ id: '9', online_order: '1' }] }],
  'GET customer/shippingtracking/9': [200, {}],
  'GET customer/purchases': [200, {}],
} as const;

/**
 * An empty `token` makes a guest. With `isReady` false, the app stays in its start-up, and opening
 * a target keeps polling.
 */
function start({ token = 'token', isReady = true } = {}) {
  const app = createTestApp(responses, 'home');
  setUpLoginGuard(app.store);
  app.store.dispatch(setUserAccessToken(token));
  app.store.dispatch(setAppState({ prop: 'appIsReady', value: isReady }));
  return app;
}
type App = ReturnType<typeof start>;

/** Simulates a tapped push message, unless `message` says otherwise, and the light box that it may open. */
async function receive({ store, opened }: App, message: Partial<PushMessage>) {
  store.dispatch(onNotification({ foreground: false, userInteraction: true, data: {}, ...message }));
  if (opened.at(-1)?.[0] === 'lightBoxNotification') {
    // `pop` also removes the light box from the record, so that `opened` lists only target scenes
    // afterwards.
    store.dispatch(openNotificationTarget(opened.pop()?.[1] as NotificationParams));
  }
  await flushPromises();
}

/**
 * `purchase_type` is `unknown` so that a test can send the number 1 as well as the string '1'.
 */
const appLink = (internal_link: string, purchase_type?: unknown) => ({
  data: { action_type: '3', entity_id: '55', internal_link, purchase_type },
});
const scenes = ({ opened }: App) => opened.map(([key]) => key);
/**
 * Presses a button of the latest alert. Without an alert or a matching button it does nothing, so
 * a test has to check the effect of the press itself.
 */
const press = (text: string) => {
  const buttons = jest.mocked(Alert.alert).mock.lastCall?.[2];
  buttons?.find((button) => button.text === text)?.onPress?.();
  return flushPromises();
};

afterEach(() => jest.restoreAllMocks());

const DELIVERIES = 'GET customer/shippingtracking/delivering';
const PURCHASES = 'GET customer/purchases';

// The purchase types 1 and '1' must give the same scenes, because `parseNotification` turns
// numbers into strings.
test.each([
  ['rating', undefined, [PURCHASES, PURCHASES, PURCHASES], ['shopHome', 'ratingGroup']],
  ['digitalTicketGroup', undefined, [DELIVERIES], ['digitalTicketGroup']],
  ['orderTrackingDelivery', undefined, [DELIVERIES], ['orderTrackingDelivery']],
  ['ratingHomeService', 1, [], ['digitalTicketGroup', 'ratingGroupRatingHomeService']],
  ['ratingHomeService', '1', [], ['digitalTicketGroup', 'ratingGroupRatingHomeService']],
  ['ratingHomeService', '2', [], ['ordersGroup', 'ratingGroupRatingHomeService']],
  ['vemoTurn', undefined, [], ['vemoTurn']],
])(
  'a tapped message for %s with the purchase type %p loads its data and opens its scene',
  async (link, type, loaded, opened) => {
    const app = start();
    await receive(app, appLink(link, type));
    // Leaves out the request for a single delivery: the pattern matches `shippingtracking/9`, but
    // not `shippingtracking/delivering`.
    expect(app.names().filter((name) => !/tracking\/\d/.test(name))).toEqual(loaded);
    expect(scenes(app)).toEqual(opened);

    // The same message for a guest must send no request and stop at the login.
    const guest = start({ token: '' });
    await receive(guest, appLink(link, type));
    expect(guest.sent).toEqual([]);
    expect(scenes(guest)).toEqual(['authScene']);
  },
);

test('selects the purchase of the message, also for a guest who has to log in first', async () => {
  const app = start();
  await receive(app, appLink('digitalTicketGroup'));
  // '55' is the id from the message, '9' the delivery from the fake response, so this covers both
  // the selection and the fetch.
  expect(app.store.getState()).toMatchObject({
    DigitalTicketReducer: { idDigitalTicket: '55' },
    TrackingDeliveryReducer: { dataDeliveryBox: { id: '9' } },
  });

  const guest = start({ token: '' });
  await receive(guest, appLink('ordersGroup'));
  expect(guest.store.getState().OrdersReducer).toMatchObject({ order: null, incrementId: '55' });
});

test('asks before it loads or opens anything while the app is in use', async () => {
  const app = start();
  const message = { ...appLink('ordersGroup'), message: 'It is on its way', foreground: true, userInteraction: false };
  await receive(app, message);
  await press('Cancel');
  // Nothing is sent, because loading starts only after the answer.
  expect([app.dialogs(), app.opened, app.sent]).toEqual([['It is on its way'], [], []]);
  await receive(app, message);
  await press('Accept');
  expect(scenes(app)).toEqual(['ordersGroup']);
  expect(app.names()).toContain(DELIVERIES);
});

test('a message that starts the app opens its scene after the home', async () => {
  jest.useFakeTimers();
  const app = start({ isReady: false });
  void receive(app, appLink('shopHome'));
  // Ten polls at 500 ms each pass, and the scene still has to wait.
  await jest.advanceTimersByTimeAsync(5000);
  expect(app.opened).toEqual([]);
  app.store.dispatch(setAppState({ prop: 'appIsReady', value: true }));
  // One more interval is enough for the next poll to see the flag.
  await jest.advanceTimersByTimeAsync(500);
  jest.useRealTimers();
  expect(scenes(app)).toEqual(['shopHome']);
});

// The scheme may be in capitals, but only http and https with a host pass. A missing link is
// rejected as well.
test.each([
  ['https://velmarket.test/offers', true],
  ['HTTP://velmarket.test', true],
  ['javascript:alert(1)', false],
  ['tel:112', false],
  ['intent://scan/#Intent;end', false],
  [undefined, false],
])('opens the URL %s: %p', async (web_link, isOpened) => {
  const app = start();
  // Each call rejects, so the test also runs through the `catch` in `openWebLink`.
  const open = jest.mocked(Linking.openURL).mockClear().mockRejectedValue(new Error('No browser'));
  const message = { data: { action_type: '2', web_link }, message: 'Look' };
  await receive(app, message);
  expect(open.mock.calls).toEqual(isOpened ? [[web_link]] : []);
  await receive(app, { ...message, foreground: true, userInteraction: false });
  // In the foreground, the count stays at the 1 from the tap until "Accept" raises it to 2. A
  // rejected URL stays at 0, as the customer isn't even asked.
  expect(open).toHaveBeenCalledTimes(isOpened ? 1 : 0);
  await press('Accept');
  expect(open).toHaveBeenCalledTimes(isOpened ? 2 : 0);
});

// Type '1' stays silent. Unknown, missing and malformed types fall through to the plain alert. In
// the last row, the malformed link becomes an empty key, which matches no scene.
test.each([
  [{ action_type: '1' }, []],
  [{ action_type: '4' }, ['Hello']],
  [{}, ['Hello']],
  [undefined, ['Hello']],
  ['text', ['Hello']],
  [{ action_type: { deep: true }, web_link: [] }, ['Hello']],
  [{ action_type: '3', internal_link: { deep: true }, entity_id: null }, []],
])('a message with the data %j opens nothing and shows %j', async (data, messages) => {
  const app = start();
  await receive(app, { message: 'Hello', data: data as PushMessage['data'] });
  expect([app.dialogs(), app.opened, app.sent]).toEqual([messages, [], []]);
});
