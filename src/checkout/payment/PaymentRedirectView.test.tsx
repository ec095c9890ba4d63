/*
 * Drives the bank's page through the events of its web view and checks which checkout page
 * follows. One test ends the page at the success or failure URL. The other lets it fail, presses
 * retry and checks that the app looks for the sent order instead of placing a second one. Both
 * start from `open`, which fills the store as if an order had just been sent.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setAccessDataState } from '@/account/accessData/accessData.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { renderWithStore } from '@/app/store/renderWithStore';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { saveOrder, setCheckoutPage } from '@/checkout/checkout/order.actions';
import type { SentOrder } from '@/checkout/checkout/order.rules';
import { strings } from '@/ui/texts';
import { PaymentRedirectView } from './PaymentRedirectView';

// Disable polling, which would outlast the test.
jest.mock('@/platform/wait', () => ({ wait: () => new Promise(() => {}) }));

afterEach(() => jest.restoreAllMocks());

const PAID = 'https://shop.test/paid';
const REFUSED = 'https://shop.test/refused';
/**
 * The total of 312,80 € is above the limit of 300 set in `open`, so this order is one that is paid
 * at the bank.
 */
const cart: Cart = { items: [{ item_id: '1', product_id: '1', name: 'Oil', qty: '52' }], grand_total: '312,80\u00A0€' };

/**
 * The order was sent, but its number isn't known. `before` lists the orders that already existed,
 * so 1008 can't be this one, while a new 1009 can.
 */
const order: SentOrder = {
  customerId: '1001',
  is: 'open',
  id: '',
  number: '',
  before: ['1008'],
  total: '312,80\u00A0€',
  sentAt: Date.now(),
  waitingSince: Date.now(),
};

/**
 * A function, because the web view exists only after rendering and its props should be read at the
 * time of each event.
 */
const page = () => screen.UNSAFE_getByType('WebView' as never).props;

/** Opens the bank's page for an unpaid order. */
function open(responses: FakeResponses = {}) {
  // `responses` is spread last, so a test can replace the empty order list.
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
  // Matches `customerId` of the order.
  dispatch(setAccessDataState({ prop: 'id', value: '1001' }));
  dispatch(setCheckoutStep(Step.THREE));
  dispatch(saveOrder(order));
  // The page carries the same `sentAt` as the saved order, so keep the two equal.
  dispatch(setCheckoutPage({ is: 'bank', sentAt: order.sentAt }));
  renderWithStore(app.store, <PaymentRedirectView />);
  return { ...app, checkout: () => getState().CheckoutReducer, cart: () => getState().CartReducer.cart };
}

// The last column is the cart that remains: none after a payment, but the unchanged one after a
// refusal, so that the customer can try again.
test.each([
  [PAID, 'result', null],
  [REFUSED, 'refusal', cart],
])('after %s the checkout shows the %s, even if the order has no number', async (url, is, left) => {
  const { checkout, ...app } = open();
  act(() => void page().onNavigationStateChange({ url }));
  // The result is handled asynchronously, so the store is read only after pending promises have
  // settled.
  await act(flushPromises);
  expect(checkout().page.is).toBe(is);
  expect(app.cart()).toEqual(left);
});

const old = { increment_id: '1008' };

// Only a new order without the pending status proves the payment. If 1009 is absent or still
// pending, the customer is asked.
test.each<[string, readonly object[], string]>([
  ['was paid is shown', [old, { increment_id: '1009' }], 'result'],
  ['is missing is asked about', [old], 'question'],
  ['is still unpaid is asked about', [old, { increment_id: '1009', status_code: 'redsyspro_pending' }], 'question'],
])("retrying after a network error on the bank's page: an order that %s", async (_, orders, is) => {
  const { checkout, names } = open({ 'GET cart': [200, cart], 'GET customer/ordersList': [200, { orders }] });
  // The error replaces the web view with the retry button that is pressed next.
  act(() => void page().onError());
  fireEvent.press(screen.getByRole('button', { name: strings('button.retry') }));
  await act(flushPromises);
  expect(checkout().page.is).toBe(is);
  // Sending the order again without asking could make the customer pay twice.
  expect(names()).not.toContain('POST cart/order');
});
