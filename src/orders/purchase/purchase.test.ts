/*
 * Runs the purchase actions, the parsers and the invoice form against a fake backend, where a key
 * such as "GET cart" is mapped to a status and a body. The tests prepare the store by dispatching
 * state, start one action and then read the recorded dialogs, the opened routes or the store
 * itself. The re-order table covers the outcomes of buying again, and a further test covers a
 * re-order whose response is lost.
 */
import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { apiPostCustomerReOrder } from '../orders/order.actions';
import { canBeInvoiced } from '../orders/order.rules';
import { OrdersTypes, setLoadingState } from '../orders/orders.state';
import { strings } from '@/ui/texts';
import { postCustomerReOrder } from '../orders.endpoints';
import { parsePurchases } from '../tickets/ticket.parser';
import { buyAgain } from './buyAgain.actions';
import { openInvoiceForm } from './openInvoiceForm';
import { parseOrder } from './purchase.parser';

// The invoice test replaces the clock, so real timers must come back before the next test runs.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const milk = { item_id: '1', product_id: '1', name: 'Milk', qty: '1' };
const bread = { item_id: '2', product_id: '2', name: 'Bread', qty: '1' };
const eggs = { item_id: '3', product_id: '3', name: 'Eggs', qty: '1' };

// The columns are the name, the response to the re-order, a part of the single expected dialog and
// the number of cart lines afterwards.
test.each([
  ['done', [200, { code: '0', message: '', items: [milk, bread] }], 'Products was added to your shopping list', 2],
  ['done, with a message', [200, { code: '0', message: 'Bread is back', items: [milk, bread] }], 'Bread is back', 2],
  [
    'done twice',
    [200, { code: '0', message: '', items: [milk, { ...bread, qty: '2' }] }],
    strings('cart.addedTwice'),
    2,
  ],
  ['refused', [200, { code: '-1', message: 'Not sold any more' }], 'Not sold any more', 1],
  ['refused in part', [400, { code: '-1', message: 'No eggs left', items: [milk, bread] }], 'No eggs left', 2],
  ['refused without a message', [400, {}], 'Wow!', 1],
] as const)('buying a purchase again: %s', async (name, response, dialogs, lines) => {
  // GET cart would return only the milk, so two expected lines must come from the items in the
  // re-order response.
  const app = createTestApp({ 'POST customer/reorder/100': response, 'GET cart': [200, { items: [milk] }] });
  app.store.dispatch(setCartInfo({ items: [milk] }));
  await app.store.dispatch(
    buyAgain(postCustomerReOrder('100'), {
      // In the partial case bread and eggs are asked for, but the response holds only milk and
      // bread: the cart grows to 2 lines although the dialog reports a refusal.
      getLinesToAdd: () => (name === 'refused in part' ? [bread, eggs] : [bread]),
      busy: setLoadingState,
      types: [OrdersTypes.POST_CUSTOMER_REORDER_SUCCESS, OrdersTypes.POST_CUSTOMER_REORDER_FAILED],
    }),
  );
  expect(app.dialogs()).toEqual([expect.stringContaining(dialogs)]);
  const { CartReducer, GlobalLoaderReducer } = app.store.getState();
  // The loader must be off again after a refusal as well as after a success.
  expect([CartReducer.cart?.items?.length, GlobalLoaderReducer.isLoading]).toEqual([lines, false]);
});

test('parses orders without a number or with an empty state', () => {
  // Without an increment_id the parser takes the ticket_id '100', not the order_id 7.
  const listed = parsePurchases({ digital_tickets: [{ is_ticket: false, order_id: 7, ticket_id: '100' }] });
  expect(listed?.digital_tickets).toMatchObject([{ increment_id: '100' }]);
  const order = parseOrder({ increment_id: '100', status_code: 'complete', state_code: '' });
  expect(order && canBeInvoiced(order)).toBe(false);
});

test.each([
  ["can't be fetched", [{ items: [milk] }], undefined],
  ['was unknown before', [], { items: [milk, bread] }],
])('asks the customer to check the cart after a lost response, if the cart %s', async (_, known, cart) => {
  // No response to the re-order itself is registered in either case.
  const app = createTestApp(cart ? { 'GET cart': [200, cart] } : {});
  // With an empty list nothing is dispatched, so there is no earlier cart to compare the fetched
  // one with.
  for (const before of known) app.store.dispatch(setCartInfo(before));
  await app.store.dispatch(apiPostCustomerReOrder('100'));
  expect(app.dialogs()).toEqual([strings('cart.mayBeAdded')]);
});

test.each([
  ['in time', '02/01/2027 13:00:00', 30, true],
  ['too late', '02/01/2027 11:00:00', '30', false],
  ['without a deadline', '02/01/2027 11:00:00', 0, true],
] as const)('opens the invoice form or shows a message: %s', (_, created_at, expiration_days, opens) => {
  // Months count from 0, so now is noon on 2 February 2027. From 2 January 13:00 that is 30 days
  // and 23 hours, still within 30 days; from 11:00 it is 31 days and 1 hour, which is too late. A
  // value of 0 sets no deadline.
  jest.useFakeTimers({ now: new Date(2027, 1, 2, 12), doNotFake: ['setTimeout'] });
  const app = createTestApp({});
  const value = { expiration_days, expired_message: 'Too late' };
  app.store.dispatch(setAppState({ prop: 'invoiceFormData', value }));
  app.store.dispatch(openInvoiceForm({ purchase: { created_at }, id: '7', online: 1, purchaseId: '100' }));
  expect(app.dialogs()).toEqual(opens ? [] : ['Too late']);
  expect(app.opened).toMatchObject(opens ? [['requestInvoiceGroup', { online: 1, purchaseId: '100' }]] : []);
});
