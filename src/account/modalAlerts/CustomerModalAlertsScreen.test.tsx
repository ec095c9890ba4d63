import { act, fireEvent, screen } from '@testing-library/react-native';
import { openApp, flushPromises } from '@/api/backend.fake';
import { renderWith } from '@/app/store/renderWith';
import { CustomerModalAlertsScreen } from './CustomerModalAlertsScreen';
import { type ModalAlert, getModalAlertsSuccess } from './modalAlerts.state';

// The customer has seen the notice.

const offer: ModalAlert = { id: '1', modal_type: 'modal', name: 'Offer', can_block: true };

const tick = () => fireEvent.press(screen.getByRole('checkbox', { name: 'Do not show this notice again' }));
const cross = () => screen.queryByRole('button', { name: 'Close' });

function open(alert: ModalAlert, answers: Parameters<typeof openApp>[0] = {}) {
  const app = openApp(answers, 'customerModalAlerts');
  const show = (...alerts: ModalAlert[]) => act(() => void app.store.dispatch(getModalAlertsSuccess(alerts)));
  show(alert);
  renderWith(app.store, <CustomerModalAlertsScreen />);
  return { ...app, show };
}

afterEach(() => jest.restoreAllMocks());

test('a ticked box counts for its own notice only, and no notice leaves an empty page', () => {
  const { store, pop, show } = open(offer);
  const isTicked = () => store.getState().ModalAlertsReducer.checkBoxTerms;
  tick();
  expect(isTicked()).toBe(true);

  show({ ...offer, id: '2', name: 'Another' }, offer);
  expect(screen.queryByText('Offer')).toBeNull();
  expect(isTicked()).toBe(false);

  tick();
  expect(pop).not.toHaveBeenCalled();
  show();
  expect(pop).toHaveBeenCalledTimes(1);
  expect(isTicked()).toBe(false);
});

test('a notice that must be answered can be closed once the answer was refused', async () => {
  const { pop, names } = open({ ...offer, button_text: 'Read' }, { 'POST customer/modal-alert/1/execute': [400] });
  expect(cross()).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Read' }));
  await act(flushPromises);
  expect(pop).not.toHaveBeenCalled();
  tick();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(pop).toHaveBeenCalledTimes(1);
  expect(names().filter((name) => name.startsWith('POST'))).toHaveLength(1);
});

test('a notice without a button can be closed, for good when its box is ticked', async () => {
  const { pop, sent } = open(offer, { 'POST customer/modal-alert/1/execute': [200] });
  tick();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await act(flushPromises);
  expect(pop).toHaveBeenCalledTimes(1);
  expect(sent).toMatchObject([{ body: { modalAlertExecutionRequest: { block: true } } }]);
});
