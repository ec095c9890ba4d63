/*
 * Tests the full-screen notice against a real store and a fake backend. `open` stores a notice
 * before it renders the screen, and the tests then press controls or replace the stored notices,
 * and check the requests sent and the calls that close the screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { CustomerModalAlertsScreen } from './CustomerModalAlertsScreen';
import { type ModalAlert, getModalAlertsSuccess } from './modalAlerts.state';

/**
 * Has a checkbox but neither a button nor `can_close`, so the close button appears only because
 * there is no other way out.
 */
const offer: ModalAlert = { id: '1', modal_type: 'modal', name: 'Offer', can_block: true };

const check = () => fireEvent.press(screen.getByRole('checkbox', { name: 'Do not show this notice again' }));
/**
 * Uses `queryByRole`, which returns null for a missing button, so that a test can also assert its
 * absence.
 */
const closeButton = () => screen.queryByRole('button', { name: 'Close' });

/**
 * The notice must be in the store before the render, because the screen closes itself when it
 * finds none.
 */
function open(alert: ModalAlert, responses: Parameters<typeof createTestApp>[0] = {}) {
  const app = createTestApp(responses, 'customerModalAlerts');
  const show = (...alerts: ModalAlert[]) => act(() => void app.store.dispatch(getModalAlertsSuccess(alerts)));
  show(alert);
  renderWithStore(app.store, <CustomerModalAlertsScreen />);
  return { ...app, show };
}

afterEach(() => jest.restoreAllMocks());

test('unchecks "Do not show again" for the next notice, and closes if there is none', () => {
  const { store, pop, show } = open(offer);
  const isChecked = () => store.getState().ModalAlertsReducer.checkBoxTerms;
  check();
  expect(isChecked()).toBe(true);

  // The new notice comes first, and the screen shows the first match. Its different id remounts
  // the content, which clears the box.
  show({ ...offer, id: '2', name: 'Another' }, offer);
  expect(screen.queryByText('Offer')).toBeNull();
  expect(isChecked()).toBe(false);

  check();
  expect(pop).not.toHaveBeenCalled();
  // Stores an empty list, so the screen has nothing to show and must close by itself.
  show();
  expect(pop).toHaveBeenCalledTimes(1);
  expect(isChecked()).toBe(false);
});

test("shows a close button if the notice's own button has failed", async () => {
  const { pop, names } = open({ ...offer, button_text: 'Read' }, { 'POST customer/modal-alert/1/execute': [400] });
  expect(closeButton()).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Read' }));
  await act(flushPromises);
  expect(pop).not.toHaveBeenCalled();
  // The box is checked after the failure, so the single POST expected below proves that closing
  // doesn't send a second answer.
  check();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(pop).toHaveBeenCalledTimes(1);
  expect(names().filter((name) => name.startsWith('POST'))).toHaveLength(1);
});

test('closing a notice without a button sends "Do not show again"', async () => {
  const { pop, sent } = open(offer, { 'POST customer/modal-alert/1/execute': [200] });
  check();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  await act(flushPromises);
  expect(pop).toHaveBeenCalledTimes(1);
  expect(sent).toMatchObject([{ body: { modalAlertExecutionRequest: { block: true } } }]);
});
