/*
 * Tests how notices are fetched and answered, with a fake backend that records requests, opened
 * scenes and dialogs. The fetching tests check when the full-screen notice opens and that parallel
 * calls share one request. The answering tests check the order of closing and opening, and what
 * happens if the customer has moved on or the request fails.
 */
import { strings } from '@/ui/texts';
import { type ModalAlert, getModalAlertsSuccess, setModalAlertsState } from './modalAlerts.state';
import { createTestApp } from '@/api/backend.fake';
import { RouteManager } from '@/app/router/RouteManager';
import { setUserAccessToken } from '../session/user.state';
import { apiGetCustomerModalAlerts, apiPostCustomerModalAlerts } from './modalAlerts.actions';

/**
 * Belongs to the home's bar, so fetching it alone must not open a scene.
 */
const bar: ModalAlert = { id: '1', modal_type: 'header_fixed' };
const notice: ModalAlert = { id: '2', modal_type: 'modal' };
const SERVER_FAILED = 'Wow!, something has not gone as expected, please try later';

afterEach(() => jest.restoreAllMocks());

// Columns: description, current scene, fetched notices, scenes expected to open. A response
// without `items` is valid too: it stores null, yet still sets `showAlertHome`.
test.each([
  ['a bar', 'home', [bar], []],
  ['a notice', 'home', [bar, notice], ['customerModalAlerts']],
  ['a notice that is open already', 'customerModalAlerts', [notice], []],
  ['nothing', 'home', undefined, []],
] as const)('fetches %s on the scene %s, and opens a full-screen notice only once', async (_, scene, items, scenes) => {
  const { store, opened, dialogs } = createTestApp({ 'GET customer/modal-alerts': [200, { items }] }, scene);
  await store.dispatch(apiGetCustomerModalAlerts());
  expect(opened.map(([key]) => key)).toEqual(scenes);
  expect(dialogs()).toEqual([]);
  expect(store.getState().ModalAlertsReducer).toMatchObject({
    dataModalAlerts: items ?? null,
    showAlertHome: true,
    isGetCustomerModalAlerts: false,
  });
});

test("doesn't send a second request while one is pending", async () => {
  const { store, sent } = createTestApp({ 'GET customer/modal-alerts': [200, { items: [notice] }] }, 'home');
  // The second call is dispatched before the first has a response, finds the busy flag set and
  // returns without a request. The later call on its own shows that the flag is cleared again.
  await Promise.all([store.dispatch(apiGetCustomerModalAlerts()), store.dispatch(apiGetCustomerModalAlerts())]);
  expect(sent).toHaveLength(1);
  await store.dispatch(apiGetCustomerModalAlerts());
  expect(sent).toHaveLength(2);
});

const EXECUTE = 'POST customer/modal-alert/2/execute';

test('closes an answered notice, and then opens its scene', async () => {
  const response = { extra: { redirect_app: 'brochure' } };
  const { store, sent, opened } = createTestApp({ [EXECUTE]: [200, response] }, 'customerModalAlerts');
  // The assertion inside the mock checks the order: no scene may be open yet when the notice
  // closes.
  const close = jest.fn(() => expect(opened).toEqual([]));
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: true }));
  await store.dispatch(apiPostCustomerModalAlerts(2, close));
  expect(sent).toMatchObject([{ name: EXECUTE, body: { modalAlertExecutionRequest: { block: true } } }]);
  expect(close).toHaveBeenCalledTimes(1);
  expect(opened).toEqual([['brochure', expect.anything()]]);
});

test("doesn't open the scene if the customer has navigated away before the response", async () => {
  const { store, opened, hold } = createTestApp({ [EXECUTE]: [200, { extra: { redirect_app: 'brochure' } }] }, 'home');
  // Holds the response back, so that the current scene can change while the request is pending.
  const respond = hold(EXECUTE);
  const executed = store.dispatch(apiPostCustomerModalAlerts(2));
  // The action has already noted `home` as its scene when it was dispatched. From here on the
  // router reports `cart`, so the comparison after the response fails and the redirect is dropped.
  jest.spyOn(RouteManager, 'sceneBehindLightBox').mockReturnValue('cart');
  respond();
  await executed;
  expect(opened).toEqual([]);
});

const refused = [200, { code: '-1', message: 'Too late' }] as const;

// Columns: description, response to the answer, notices found by the refetch, expected messages.
// If the notice is still listed, the answer counts as failed. In the last row it is gone, so the
// same refusal counts as success and shows no message.
test.each([
  ['a refusal', refused, [notice], ['Too late']],
  ['a server error', [500], [notice], [SERVER_FAILED]],
  ['a network error', undefined, [notice], [strings('error.networkError')]],
  ["a refusal of the phone's automatic retry", refused, [], []],
] as const)(
  'after %s, refetches the notices to find out whether this one was answered',
  async (_, response, items, messages) => {
    const responses = { 'GET customer/modal-alerts': [200, { items }] } as const;
    // With an undefined response the endpoint is left out of the fake backend, and the test
    // expects that to appear as a network error.
    const { store, opened, dialogs } = createTestApp(
      { ...responses, ...(response && { [EXECUTE]: response }) },
      'customerModalAlerts',
    );
    const close = jest.fn();
    store.dispatch(getModalAlertsSuccess([notice]));
    // Sends the number 2 although the notice's id is the text '2'. The refetch must still
    // recognize it, as ids are compared with `isSameId`.
    await store.dispatch(apiPostCustomerModalAlerts(2, close));
    expect(dialogs()).toEqual(messages);
    // Closes only if the refetch no longer lists the notice: one item gives 0 calls, an empty list
    // gives 1.
    expect(close).toHaveBeenCalledTimes(items.length === 0 ? 1 : 0);
    expect(opened).toEqual([]);
    expect(store.getState().ModalAlertsReducer.isPostCustomerModalAlerts).toBe(false);
  },
);
