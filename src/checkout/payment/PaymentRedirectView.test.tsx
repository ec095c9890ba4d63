import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, settle } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/globalConfig';
import { renderWith } from '@/app/store/renderWith';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { strings } from '@/ui/texts';
import { PaymentRedirectView } from './PaymentRedirectView';

afterEach(() => jest.restoreAllMocks());

const ORDER = 'POST cart/order';
const PAID = 'https://shop.test/paid';
const REFUSED = 'https://shop.test/refused';
const cart: Cart = { items: [{ item_id: '1', product_id: '1', name: 'Oil', qty: '52' }], grand_total: '312,80\u00A0€' };

const page = () => screen.UNSAFE_getByType('WebView' as never).props;

/** The bank's page of an order that waits for its money. */
function open(answers: Answers = {}) {
  const app = openApp({ 'GET customer/ordersList': [200, { orders: [] }], ...answers }, 'checkout');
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
    checkoutStep: Step.TWO,
    paymentRedirect: true,
    paymentRedirectUrl: 'https://bank.test/pay/1',
    isOrderOpen: true,
    orderIncrementId: '1009',
  };
  for (const [prop, value] of Object.entries(state)) {
    dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
  }
  renderWith(app.store, <PaymentRedirectView />);
  return { ...app, checkout: () => getState().CheckoutReducer, cart: () => getState().CartReducer.cart };
}

test.each([
  [PAID, true, null],
  [REFUSED, false, cart],
])('ends at %s', (url, paymentWhitTPV, left) => {
  const { checkout, ...app } = open();
  act(() => page().onNavigationStateChange({ url }));
  expect(checkout()).toMatchObject({ checkoutStep: Step.FOUR, paymentWhitTPV });
  expect(app.cart()).toEqual(left);
});

test.each<[string, Cart, number, Partial<CheckoutState>]>([
  ['was paid is found', { items: [] }, 0, { checkoutStep: Step.FOUR, orderIncrementId: '1009' }],
  ['was not paid is made anew', cart, 1, { checkoutStep: Step.TWO, paymentRedirectUrl: 'https://bank.test/pay/2' }],
])('after a page that was lost, an order that %s', async (_, left, ordersSent, state) => {
  const answer = { order_id: '10', order_increment_id: '1010', payment_redirect: true };
  const { checkout, names } = open({
    'GET cart': [200, left],
    [ORDER]: [200, { ...answer, payment_redirect_url: 'https://bank.test/pay/2' }],
  });
  act(() => page().onError());
  fireEvent.press(screen.getByRole('button', { name: strings('button.retry') }));
  await act(settle);
  expect(names().filter((name) => name === ORDER)).toHaveLength(ordersSent);
  expect(checkout()).toMatchObject(state);
});
