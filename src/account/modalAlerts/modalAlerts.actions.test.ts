import { strings } from '@/ui/texts';
import { type ModalAlert, getModalAlertsSuccess, setModalAlertsState } from '../modalAlerts/modalAlerts.state';
import { openApp } from '@/api/backend.fake';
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

const EXECUTE = 'POST customer/modal-alert/2/execute';

test.each([
  ['customerModalAlerts', 1],
  ['home', 0],
] as const)('a notice that was acted on from %s leads on', async (scene, pops) => {
  const answer = { extra: { redirect_app: 'brochure' } };
  const { store, sent, opened, pop } = openApp({ [EXECUTE]: [200, answer] }, scene);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setModalAlertsState({ prop: 'checkBoxTerms', value: true }));
  await store.dispatch(apiPostCustomerModalAlerts(2));
  expect(sent).toMatchObject([{ name: EXECUTE, body: { modalAlertExecutionRequest: { block: true } } }]);
  expect(pop).toHaveBeenCalledTimes(pops);
  expect(opened).toEqual([['brochure', expect.anything()]]);
});

test.each([
  ['refuses', [200, { code: '-1', message: 'Too late' }], ['Too late']],
  ['fails', [500], [SERVER_FAILED]],
  ['is out of reach', undefined, [strings('error.networkError')]],
] as const)('a notice stays when the backend %s', async (_, answer, texts) => {
  const { store, opened, pop, told } = openApp(answer ? { [EXECUTE]: answer } : {}, 'customerModalAlerts');
  store.dispatch(getModalAlertsSuccess([notice]));
  await store.dispatch(apiPostCustomerModalAlerts(2));
  expect(told()).toEqual(texts);
  expect(pop).not.toHaveBeenCalled();
  expect(opened).toEqual([]);
  expect(store.getState().ModalAlertsReducer.isPostCustomerModalAlerts).toBe(false);
});
