import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { openApp } from '@/api/backend.fake';
import { CustomerModalAlertsScreen } from './CustomerModalAlertsScreen';
import { type ModalAlert, getModalAlertsSuccess } from './modalAlerts.state';

const offer: ModalAlert = { id: '1', modal_type: 'modal', name: 'Offer', can_block: true };

const tick = () => fireEvent.press(screen.getByRole('checkbox', { name: 'Do not show this notice again' }));

afterEach(() => jest.restoreAllMocks());

test('a ticked box counts for its own notice only, and no notice leaves an empty page', () => {
  const { store, pop } = openApp({}, 'customerModalAlerts');
  const show = (...alerts: ModalAlert[]) => act(() => void store.dispatch(getModalAlertsSuccess(alerts)));
  const isTicked = () => store.getState().ModalAlertsReducer.checkBoxTerms;
  show(offer);
  render(
    <Provider store={store}>
      <SafeAreaInsetsContext.Provider value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
        <CustomerModalAlertsScreen />
      </SafeAreaInsetsContext.Provider>
    </Provider>,
  );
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
