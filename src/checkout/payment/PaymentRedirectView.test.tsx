import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/globalConfig';
import { renderWithStore } from '@/app/store/renderWithStore';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { strings } from '@/ui/texts';
import { PaymentRedirectView } from './PaymentRedirectView';

// Disable polling, which would outlast the test.
jest.mock('@/platform/wait', () => ({ wait: () => new Promise(() => {}) }));

afterEach(() => jest.restoreAllMocks());

const ORDER = 'POST cart/order';
const PAID = 'https://shop.test/paid';
const REFUSED = 'https://shop.test/refused';
const cart: Cart = { items: [{ item_id: '1', product_id: '1', name: 'Oil', qty: '52' }], grand_total: '312,80\u00A0€' };

const page = () => screen.UNSAFE_getByType('WebView' as never).props;

/** Opens the bank's page for an unpaid order. */
function open(responses: FakeResponses = {}) {
  const app = createTestApp({ 'GET customer/ordersList': [200, { orders: [] }], ...responses }, 'checkout');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  const config: GlobalConfig = {
    payment_service_provider: 'redsys',
    redsys_inapp_limit: '300',
    checkout_success_url: PAID,
    checkout_failure_url: REFUSED,
  };
  dispatch(getGlobalConfigSuccess(config));
  dispatch(setCartInfo(cart));
  const state: Partial<CheckoutState> = {
    checkoutStep: Step.THREE,
    paymentRedirectUrl: 'https://bank.test/pay/1',
    order: { is: 'atBank', id: '', number: '', before: ['1008'], total: '312,80\u00A0€' },
  };
  for (const [prop, value] of Object.entries(state)) {
    dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
  }
  renderWithStore(app.store, <PaymentRedirectView />);
  return { ...app, checkout: () => getState().CheckoutReducer, cart: () => getState().CartReducer.cart };
}

test.each([
  [PAID, 'made', null],
  [REFUSED, 'refused', cart],
])('after %s the order is "%s", even without a number', async (url, is, left) => {
  const { checkout, ...app } = open();
  act(() => page().onNavigationStateChange({ url }));
  await act(flushPromises);
  expect(checkout().order.is).toBe(is);
  expect(app.cart()).toEqual(left);
});

const old = { increment_id: '1008' };

test.each<[string, readonly object[], number, Partial<CheckoutState['order']>]>([
  ['was paid is shown', [old, { increment_id: '1009' }], 0, { is: 'made', number: '1009' }],
  ['is missing is placed again', [old], 1, { is: 'atBank', number: '1010' }],
  [
    'is still unpaid is placed again',
    [old, { increment_id: '1009', status_code: 'redsyspro_pending' }],
    1,
    { is: 'atBank', number: '1010' },
  ],
])("retrying after a network error on the bank's page: an order that %s", async (_, orders, ordersSent, order) => {
  const response = { order_id: '10', order_increment_id: '1010', payment_redirect: true };
  const { checkout, names } = open({
    'GET cart': [200, cart],
    'GET customer/ordersList': [200, { orders }],
    [ORDER]: [200, { ...response, payment_redirect_url: 'https://bank.test/pay/2' }],
  });
  act(() => page().onError());
  fireEvent.press(screen.getByRole('button', { name: strings('button.retry') }));
  await act(flushPromises);
  expect(names().filter((name) => name === ORDER)).toHaveLength(ordersSent);
  expect(checkout().order).toMatchObject(order);
});
