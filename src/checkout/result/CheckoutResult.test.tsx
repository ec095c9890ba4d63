/*
 * Renders the last checkout step in a test app with canned backend replies and checks what the
 * customer sees, which dialogs open, what is sent and what is logged. `open` does the common work:
 * it fills the store through ordinary actions, renders, and waits until the customer's extra info
 * is no longer loading. The tests then dispatch further actions or press buttons. `analyticsLog`
 * is shared by the tests, so it is emptied before each one.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/globalConfig';
import { useAppSelector } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { hasResult } from '@/checkout/checkout/order.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { getCustomerOrdersSuccess } from '@/orders/orders/orders.state';
import { analyticsLog } from '@/platform/analytics';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { CheckoutResult } from './CheckoutResult';

const WRITE = 'PUT customer/extrainfo';
/**
 * `as const` keeps `is` as the literal 'made' instead of `string`. U+00A0 is a no-break space.
 */
const made = { order: { is: 'made', id: '9', number: '1009', total: '51,85\u00A0€' } } as const;

/**
 * Mounts the result only while the stored order has one, so a change of the order in the store can
 * also take the page away.
 */
const LastStep = () =>
  useAppSelector(({ CheckoutReducer }) => hasResult(CheckoutReducer.order)) ? <CheckoutResult /> : null;

async function open(given: Partial<CheckoutState>, responses: FakeResponses = {}) {
  // `responses` is spread last, so a test can replace the default reply as well as add others.
  const app = createTestApp({ 'GET customer/extrainfo': [200, { product_replace: '0' }], ...responses }, 'checkout');
  const { dispatch } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(setUserDataProps({ prop: 'storeCode', value: 'store' }));
  const product_replace_options = [{ value: '2', label: 'Call me' }];
  dispatch(getGlobalConfigSuccess({ product_replace_options } as GlobalConfig));
  // The action sets one field at a time. `given` comes after `checkoutStep` and can override it.
  // The cast is needed because `Object.entries` loses the link between a field and the type of its
  // value.
  for (const [prop, value] of Object.entries({ checkoutStep: Step.THREE, ...given })) {
    dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
  }
  renderWithStore(app.store, <LastStep />);
  // Returned to the tests as well, which call it again to wait for a save.
  const rest = () => waitFor(() => expect(app.store.getState().UserExtraInfoReducer.isLoading).toBe(false));
  await rest();
  return { ...app, rest, checkout: () => app.store.getState().CheckoutReducer };
}

// The array is imported, so it is emptied in place instead of being replaced.
beforeEach(() => void (analyticsLog.length = 0));
afterEach(() => jest.restoreAllMocks());

test.each<[string, Partial<CheckoutState>, boolean]>([
  ['made', made, true],
  ["refused on the bank's page", { order: { is: 'refused' } }, false],
])('shows an order that was %s', async (_, given, isMade) => {
  const { checkout, store } = await open(given);
  // The cart is emptied after the page has rendered, and 51,85 is still expected below: the total
  // must not depend on the cart's contents.
  act(() => void store.dispatch(clearDataCart()));
  // Real time, not fake timers. `act` lets React apply the updates that happen meanwhile.
  if (isMade) await act(() => wait(1600));
  const purchase = { order_id: '9', order_total: made.order.total, store_code: 'store' };
  expect(analyticsLog).toEqual(isMade ? [['logEvent', 'purchase', purchase]] : []);
  if (isMade) {
    screen.getByText(/1009/);
    screen.getByText(made.order.total);
  } else {
    screen.getByText(strings('checkout.notifyNoPaymentDone'));
    fireEvent.press(screen.getByText(strings('button.retry')));
    expect(hasResult(checkout().order)).toBe(false);
  }
});

test('shows a dialog if the customer leaves the result at once', async () => {
  const { dialogs } = await open(made);
  screen.unmount();
  expect(dialogs()).toEqual([expect.stringContaining(made.order.number)]);
});

test("shows the order's own total instead of the cart's", async () => {
  const { store } = await open(made);
  // The listed order has the same number, 1009, but costs 24,35 instead of 51,85, so the text
  // shows which source was used.
  const orders = [{ increment_id: made.order.number, grand_total: '24,35\u00A0€' }];
  act(() => void store.dispatch(getCustomerOrdersSuccess({ orders })));
  screen.getByText('24,35\u00A0€');
});

test('shows where the customer collects the order', async () => {
  // The date has the day first: 2 January 2027, a Saturday.
  const scheduleHours = { id: '1', available: true, date: '02/01/2027', start_time: '09:00', end_time: '12:00' };
  // The shop is the number 7 here and the string '7' in the list, so the name is found only if ids
  // are compared as text.
  const { store } = await open({ ...made, checkBoxStorePickup: true, shop: 7, scheduleHours });
  act(() => void store.dispatch(getShopSuccess([{ id: '7', name: 'Triana', island_id: 1 }])));
  // The pattern has spaces where the value has line breaks, because the query collapses white
  // space by default.
  screen.getByText(/^Triana Saturday, .* 09:00 - 12:00$/);
});

test.each([
  ['saved', [200, { code: '0', message: 'Saved' }], []],
  ['refused', [400, { code: '-1', message: 'Not now' }], ['Not now']],
] as const)('a selected replacement option is %s', async (_, response, dialogs) => {
  const app = await open(made, { [WRITE]: response });
  const picker = screen.getByLabelText(strings('placeholder.chooseASubstitutionCriterion'));
  // Position 0 is the placeholder, so position 1 is "Call me", whose value '2' is expected in the
  // request.
  fireEvent(picker, 'select', { nativeEvent: { position: 1 } });
  fireEvent.press(screen.getByText(strings('title.update')));
  await app.rest();
  expect(app.sent.find(({ name }) => name === WRITE)?.body).toMatchObject({ customerInfo: { product_replace: '2' } });
  expect(app.dialogs()).toEqual(dialogs);
  // The success text must be missing exactly when a dialog has reported an error.
  expect(screen.queryByText(strings('checkout.replacementCriteriaSuccess')) === null).toBe(dialogs.length > 0);
});
