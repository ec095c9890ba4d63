/*
 * Checks the result pages in a test app: when an order counts as seen, when a dialog replaces the
 * page, what a refusal says, and how the replacement option is saved. `open` logs a customer in,
 * stores their order, opens the matching checkout page and waits for the extra info. An order
 * leaves `sentOrders` once it has been seen, so the tests use that list as their measure. Focus is
 * simulated by `mockIsShown`, and the waits take real time.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setAccessDataState } from '@/account/accessData/accessData.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { type Navigator, setNavigator } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { renderWithStore } from '@/app/store/renderWithStore';
import { openCheckoutPage, saveOrder } from '@/checkout/checkout/order.actions';
import type { SentOrder } from '@/checkout/checkout/order.rules';
import { type CheckoutState, setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { getCustomerOrdersSuccess } from '@/orders/orders/orders.state';
import { analyticsLog } from '@/platform/analytics';
import { createDialogQueue } from '@/platform/dialogs/createDialogQueue';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { CheckoutResult } from './CheckoutResult';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use only outside variables whose
 * names start with "mock".
 */
let mockIsShown = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Reads the variable at each call, so a change takes effect only when the component renders
  // again.
  useIsFocused: () => mockIsShown,
}));

const unusedNavigator: Navigator = {
  open: jest.fn(),
  pop: jest.fn(),
  popTo: jest.fn(),
  refresh: jest.fn(),
  currentScene: () => undefined,
  sceneBehindLightBox: () => undefined,
};

const WRITE = 'PUT customer/extrainfo';
/**
 * The customer id matters: `open` gives the logged-in customer the same one.
 */
const made: SentOrder = {
  customerId: '1001',
  is: 'made',
  id: '9',
  number: '1009',
  total: '51,85\u00A0€',
  sentAt: 1,
  waitingSince: 1,
};

/**
 * Chooses the page as the state says. On any other page, such as 'steps', nothing is rendered, so
 * going there unmounts the result.
 */
function Page() {
  const page = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.page);
  if (page.is === 'result') return <CheckoutResult order={page.order} />;
  return page.is === 'refusal' ? <CheckoutResult /> : null;
}

/** Opens the page for this order: its result, or the refusal of a payment. */
async function open(order: SentOrder, given: Partial<CheckoutState> = {}, responses: FakeResponses = {}) {
  const app = createTestApp({ 'GET customer/extrainfo': [200, { product_replace: '0' }], ...responses }, 'checkout');
  const { dispatch } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(setAccessDataState({ prop: 'id', value: order.customerId }));
  dispatch(setUserDataProps({ prop: 'storeCode', value: 'store' }));
  const product_replace_options = [{ value: '2', label: 'Call me' }];
  dispatch(getGlobalConfigSuccess({ product_replace_options } as GlobalConfig));
  // One action for each field, since the action carries a single `prop` and `value`. The cast
  // restores the type that `Object.entries` loses.
  for (const [prop, value] of Object.entries(given)) {
    dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
  }
  // The order is stored before its page opens, so the page finds it in the state from its first
  // render.
  dispatch(saveOrder(order));
  // Any order that isn't made, whether refused or still open, leads to the page of a refused
  // payment.
  dispatch(openCheckoutPage(order.is === 'made' ? { is: 'result', order } : { is: 'refusal' }));
  renderWithStore(app.store, <Page />);
  const rest = () => waitFor(() => expect(app.store.getState().UserExtraInfoReducer.isLoading).toBe(false));
  await rest();
  return { ...app, rest, checkout: () => app.store.getState().CheckoutReducer };
}

// Both values are shared by the tests; one that ends unfocused would otherwise affect the next.
beforeEach(() => {
  mockIsShown = true;
  analyticsLog.length = 0;
});
afterEach(() => jest.restoreAllMocks());

test("a result behind a dialog doesn't count as seen", async () => {
  let close: (() => void) | undefined;
  const { showDialog } = createDialogQueue((_title, _message, [button]) => void (close = button?.onPress));
  showDialog('Session expired', '', [{ text: 'Accept' }]);
  const { checkout } = await open(made);
  // Longer than the reading time of 1000 ms, so the page's timer has fired at least once behind
  // the dialog.
  await act(() => wait(1200));
  expect(checkout().sentOrders).toHaveLength(1);
  close?.();
  // The timer repeats, so its next tick after the dialog has closed marks the order. That can take
  // a full second, which is why the timeout is raised above the default of one second.
  await waitFor(() => expect(checkout().sentOrders).toEqual([]), { timeout: 3000 });
});

test('an order that was made counts as seen once its page has been visible for a second', async () => {
  // The page renders without focus, so its timer doesn't start, and 1100 ms later the order is
  // still unseen.
  mockIsShown = false;
  const { checkout } = await open(made);
  screen.getByText(/1009/);
  screen.getByText(made.total);
  await act(() => wait(1100));
  expect(checkout().sentOrders).toHaveLength(1);
  mockIsShown = true;
  // The new render reads the changed focus and starts the timer from zero, so the second wait has
  // to cover the full 1000 ms again.
  screen.rerender(<Page />);
  await act(() => wait(1100));
  expect(checkout().sentOrders).toEqual([]);
  const purchase = { order_id: '9', order_total: made.total, store_code: 'store' };
  // Compares the whole log, so a purchase logged twice would fail as well.
  expect(analyticsLog).toEqual([['logEvent', 'purchase', purchase]]);
});

// The two texts exclude each other: a refused order can't be charged any more, while an open one
// may still be. Each row names the text that must appear, then the one that must not.
test.each([
  ['refused', strings('checkout.notifyNoPaymentDone'), strings('checkout.paymentPending', { total: made.total })],
  ['open', strings('checkout.paymentPending', { total: made.total }), strings('checkout.notifyNoPaymentDone')],
] as const)(
  'if an order is %s, the page of a refused payment says whether it may be charged',
  async (is, shown, not) => {
    const { checkout } = await open({ ...made, is });
    screen.getByText(shown);
    expect(screen.queryByText(not)).toBeNull();
    fireEvent.press(screen.getByText(strings('button.retry')));
    expect(checkout().page.is).toBe('steps');
  },
);

// Both ways of leaving run the same cleanup in `OrderSuccess`: one by unmounting the page, the
// other by taking its focus away.
test.each([
  ['closes the result', () => screen.unmount()],
  [
    'opens another scene',
    () => {
      mockIsShown = false;
      screen.rerender(<Page />);
    },
  ],
])('shows a dialog if the customer %s at once, but not for a light box', async (_, leave) => {
  const { dialogs } = await open(made);
  // The first loss of focus must not open a dialog. The page then gets its focus back, so that the
  // cleanup is registered again for the real departure.
  mockIsShown = false;
  screen.rerender(<Page />);
  expect(dialogs()).toEqual([]);
  mockIsShown = true;
  screen.rerender(<Page />);
  // From here on the navigator reports 'home' as the scene behind the light box, no longer the
  // checkout, so leaving now has to show the dialog.
  setNavigator({ ...unusedNavigator, sceneBehindLightBox: () => 'home' });
  leave();
  expect(dialogs()).toEqual([expect.stringContaining(String(made.number))]);
});

test("shows the order's own total instead of the cart's", async () => {
  const { store } = await open(made);
  // The same order number with another amount: 24,35 can come only from the list, as the sent
  // order says 51,85.
  const orders = [{ increment_id: made.number, grand_total: '24,35\u00A0€' }];
  act(() => void store.dispatch(getCustomerOrdersSuccess({ orders })));
  screen.getByText('24,35\u00A0€');
});

test('shows where the customer collects the order', async () => {
  const scheduleHours = { id: '1', available: true, date: '02/01/2027', start_time: '09:00', end_time: '12:00' };
  // The shop's id is a number here and a string in the list below, which covers the comparison as
  // text.
  const { store } = await open(made, { checkBoxStorePickup: true, shop: 7, scheduleHours });
  act(() => void store.dispatch(getShopSuccess([{ id: '7', name: 'Triana', island_id: 1 }])));
  // "Saturday" proves that the date was read with the day first; 1 February 2027 is a Monday.
  screen.getByText(/^Triana Saturday, .* 09:00 - 12:00$/);
});

test.each([
  ['saved', [200, { code: '0', message: 'Saved' }], []],
  ['refused', [400, { code: '-1', message: 'Not now' }], ['Not now']],
] as const)('a selected replacement option is %s', async (_, response, dialogs) => {
  const app = await open(made, {}, { [WRITE]: response });
  const picker = screen.getByLabelText(strings('placeholder.chooseASubstitutionCriterion'));
  // Selects "Call me", with value '2'; position 0 holds the placeholder.
  fireEvent(picker, 'select', { nativeEvent: { position: 1 } });
  fireEvent.press(screen.getByText(strings('title.update')));
  await app.rest();
  expect(app.sent.find(({ name }) => name === WRITE)?.body).toMatchObject({ customerInfo: { product_replace: '2' } });
  expect(app.dialogs()).toEqual(dialogs);
  // A refused save shows its message in a dialog and must leave the form in place, without the
  // success text.
  expect(screen.queryByText(strings('checkout.replacementCriteriaSuccess')) === null).toBe(dialogs.length > 0);
});

// Pressing "Update" also closes the form after the save, and leaving the page saves by itself.
// Neither may send the option twice.
test.each([
  ['leaves the page', () => screen.unmount()],
  ['presses "Update"', () => fireEvent.press(screen.getByText(strings('title.update')))],
])('a selected replacement option is saved once if the customer %s', async (_, end) => {
  const app = await open(made, {}, { [WRITE]: [200, { code: '0', message: 'Saved' }] });
  const picker = screen.getByLabelText(strings('placeholder.chooseASubstitutionCriterion'));
  fireEvent(picker, 'select', { nativeEvent: { position: 1 } });
  end();
  await app.rest();
  // Collects the body of each write. `toMatchObject` also compares the length of arrays, so a
  // second request would fail the test.
  expect(app.sent.flatMap(({ name, body }) => (name === WRITE ? body : []))).toMatchObject([
    { customerInfo: { product_replace: '2' } },
  ]);
});
