/*
 * Checks that the button for buying again doesn't wait for a request that loads the order's info.
 */
import { act, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { OrderFooter } from './OrderFooter';
import { apiGetOrderInfo } from './orders.actions';

test("buying again is possible while the order's wallet payments are still loading", async () => {
  const { hold, store } = createTestApp({});
  store.dispatch(setUserAccessToken('token'));
  // Holds the response back until `respond()` runs, so the request is still pending when the
  // button is checked.
  const respond = hold('GET wallet/order/info/7');
  void store.dispatch(apiGetOrderInfo('7'));
  renderWithStore(store, <OrderFooter order={{ order_id: '7', increment_id: '100' }} />);
  expect(screen.getByRole('button', { name: strings('button.tryCart') })).toBeEnabled();
  // Lets the held request finish inside `act`, so its state updates are applied before the test
  // ends.
  await act(async () => {
    respond();
    await flushPromises();
  });
});
