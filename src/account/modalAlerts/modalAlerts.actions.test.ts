import { strings } from '@/ui/texts';
import { type ModalAlert, getModalAlertsSuccess, setModalAlertsState } from './modalAlerts.state';
import { openApp } from '@/api/backend.fake';
import { RouteManager } from '@/app/router/RouteManager';
import { setUserAccessToken } from '../session/user.state';
import { apiGetCustomerModalAlerts, apiPostCustomerModalAlerts } from './modalAlerts.actions';

const bar: ModalAlert = { id: '1', modal_type: 'header_fixed' };
const notice: ModalAlert = { id: '2', modal_type: 'modal' };
const SERVER_FAILED = 'Wow!, something has not gone as expected, please try later';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a bar', 'home', [bar], []],
  ['a notice', 'home', [bar, notice], ['customerModalAlerts']],
  ['a notice, while one is shown', 'customerModalAlerts', [notice], []],
  ['nothing', 'home', undefined, []],
] as const)('%s is read on %s', async (_, scene, items, scenes) => {
  const { store, opened, told } = openApp({ 'GET customer/modal-alerts': [200, { items }] }, scene);
  await store.dispatch(apiGetCustomerModalAlerts());
  expect(opened.map(([key]) => key)).toEqual(scenes);
  expect(told()).toEqual([]);
  expect(store.getState().ModalAlertsReducer).toMatchObject({
    dataModalAlerts: items ?? null,
    showAlertHome: true,
    isGetCustomerModalAlerts: false,
  });
});

test('notices that are on their way are not asked for again', async () => {
  const { store, sent } = openApp({ 'GET customer/modal-alerts': [200, { items: [notice] }] }, 'home');
  await Promise.all([store.dispatch(apiGetCustomerModalAlerts()), store.dispatch(apiGetCustomerModalAlerts())]);
  expect(sent).toHaveLength(1);
  await store.dispatch(apiGetCustomerModalAlerts());
  expect(sent).toHaveLength(2);
});

const EXECUTE = 'POST customer/modal-alert/2/execute';

test('a notice that was acted on closes, and leads on', async () => {
  const answer = { extra: { redirect_app: 'brochure' } };
  const { store, sent, opened } = openApp({ [EXECUTE]: [200, answer] }, 'customerModalAlerts');
  const close = jest.fn(() => expect(opened).toEqual([]));
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: true }));
  await store.dispatch(apiPostCustomerModalAlerts(2, close));
  expect(sent).toMatchObject([{ name: EXECUTE, body: { modalAlertExecutionRequest: { block: true } } }]);
  expect(close).toHaveBeenCalledTimes(1);
  expect(opened).toEqual([['brochure', expect.anything()]]);
});

test('who has gone elsewhere before the answer comes stays there', async () => {
  const { store, opened, hold } = openApp({ [EXECUTE]: [200, { extra: { redirect_app: 'brochure' } }] }, 'home');
  const answer = hold(EXECUTE);
  const executed = store.dispatch(apiPostCustomerModalAlerts(2));
  jest.spyOn(RouteManager, 'sceneBeneath').mockReturnValue('cart');
  answer();
  await executed;
  expect(opened).toEqual([]);
});

const refused = [200, { code: '-1', message: 'Too late' }] as const;

test.each([
  ['a refusal', refused, [notice], ['Too late']],
  ['a failure', [500], [notice], [SERVER_FAILED]],
  ['a lost connection', undefined, [notice], [strings('error.networkError')]],
  ['a refusal of what the phone has sent twice', refused, [], []],
] as const)('after %s the backend knows whether a notice was acted on', async (_, answer, items, texts) => {
  const answers = { 'GET customer/modal-alerts': [200, { items }] } as const;
  const { store, opened, told } = openApp({ ...answers, ...(answer && { [EXECUTE]: answer }) }, 'customerModalAlerts');
  const close = jest.fn();
  store.dispatch(getModalAlertsSuccess([notice]));
  await store.dispatch(apiPostCustomerModalAlerts(2, close));
  expect(told()).toEqual(texts);
  expect(close).toHaveBeenCalledTimes(items.length === 0 ? 1 : 0);
  expect(opened).toEqual([]);
  expect(store.getState().ModalAlertsReducer.isPostCustomerModalAlerts).toBe(false);
});
