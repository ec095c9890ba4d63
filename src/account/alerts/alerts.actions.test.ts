/*
 * Runs the inbox actions against a fake backend and compares the requests, opened scenes and
 * links, dialogs and stored alerts. `start` creates an app with an access token and one unread
 * alert, and each test supplies its own responses. `openAlert` returns before its requests end, so
 * its tests flush the promises before they check anything.
 */
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { links } from '@/platform/links';
import { setUserAccessToken } from '../session/user.state';
import { apiGetAlerts, openAlert } from './alerts.actions';
import { type InboxAlert, getAlertsSuccess } from './alerts.state';

const FETCH = 'GET alerts';
const MARK_READ = 'PUT alert/read/7';
/**
 * The tests expect a single alert with `is_readed: true` from this: the text '1' becomes a
 * boolean, and the item without an id is dropped.
 */
const inbox = [200, { items: [{ id: 7, is_readed: '1' }, { title: 'Without an id' }] }] as const;
/**
 * The id is a string here but a number in `inbox`, so the expectations can tell the initial alert
 * from the refetched one.
 */
const unread: InboxAlert = { id: '7', is_readed: false };

function start(responses: Parameters<typeof createTestApp>[0]) {
  const app = createTestApp(responses, 'alert');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(getAlertsSuccess({ items: [unread] }));
  return { ...app, shown: () => app.store.getState().AlertsReducer.alertsData };
}

afterEach(() => jest.restoreAllMocks());

// Each row has a name, the push data, the expected scenes and the expected URLs. `action_type`
// occurs both as a number and as a string.
test.each<[string, InboxAlert['push_data'], string[], string[]]>([
  ['a scene', { action_type: 3, internal_link: 'cart' }, ['lightBoxNotification'], []],
  ['a website', { action_type: '2', web_link: 'https://a.test' }, [], ['https://a.test']],
  ['nothing', { action_type: '1' }, [], []],
  ['nothing, because the target is missing', undefined, [], []],
])('opens %s, and marks the alert as read', async (_, push_data, scenes, urls) => {
  const open = jest.spyOn(links, 'open').mockResolvedValue(undefined);
  const { store, opened, names, dialogs, shown } = start({
    [MARK_READ]: [200],
    [FETCH]: inbox,
    'GET customer/extrainfo': [200, { accept_politics: true, unread_alerts: 4 }],
  });
  store.dispatch(openAlert({ ...unread, push_data }));
  await flushPromises();
  expect(opened.map(([key]) => key)).toEqual(scenes);
  expect(open.mock.calls.flat()).toEqual(urls);
  // The order matters: a fetch sent before the alert is marked could still return it as unread.
  expect(names()).toEqual([MARK_READ, FETCH, 'GET customer/extrainfo']);
  expect(shown()).toEqual([{ id: 7, is_readed: true }]);
  expect(store.getState().UserExtraInfoReducer.unreadAlerts).toBe(4);
  expect(dialogs()).toEqual([]);
});

test.each([
  ['is refused', { [MARK_READ]: [400, { code: '-1', message: 'No' }] }],
  ['gets no response', {}],
] as const)('keeps an alert unread, without an error message, if marking it %s', async (_, responses) => {
  const { store, names, dialogs, shown } = start(responses);
  store.dispatch(openAlert(unread));
  await flushPromises();
  // A failed request ends the action early, so neither the inbox nor the unread count is
  // refetched.
  expect(names()).toEqual([MARK_READ]);
  expect(shown()).toEqual([unread]);
  expect(dialogs()).toEqual([]);
});

test('ignores a stale response', async () => {
  const responses: { [name: string]: readonly [number, unknown] } = { [FETCH]: [200, { items: [unread] }] };
  const { store, hold, shown } = start(responses);
  // Holds back the first fetch until the second one is stored. Its late response must not replace
  // the newer inbox.
  const respond = hold(FETCH);
  const first = store.dispatch(apiGetAlerts());
  await flushPromises();
  responses[FETCH] = inbox;
  await store.dispatch(apiGetAlerts());
  respond();
  await first;
  expect(shown()).toEqual([{ id: 7, is_readed: true }]);
});
