/*
 * Runs the order thunks against a fake backend and checks what ends up in the store and in the
 * dialogs. The fake maps requests to a status and a body, and `hold` keeps back one response until
 * the returned function is called. The tests use this to let a newer load overtake an older one,
 * or to look at the state halfway through a cancellation.
 */
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { choosePurchase } from '@/app/links/purchase';
import { getSelectedTicketId } from '../tickets/digitalTicket.state';
import { apiPostCustomerCancelOrder } from './order.actions';
import { chooseOrder, loadOrder } from './orders.actions';

afterEach(() => jest.restoreAllMocks());

const milk = { product_id: '1', name: 'Milk', qty: '1' };
/**
 * The two ids differ on purpose: the order is fetched by `increment_id` (100), while its wallet
 * payments and its cancellation use `order_id` (7).
 */
const received = { order_id: '7', increment_id: '100', status_code: 'processing_payed', state_code: null };
const other = { order_id: '8', increment_id: '200' };

const ORDER = 'GET customer/orders/100';
const LIST = 'GET customer/ordersList';
const CANCEL = 'POST customer/cancelorder/7';

// `loadOrder` sends these requests one after the other, so each of them can be the one that
// arrives late.
test.each([ORDER, 'GET wallet/order/info/7'])(
  'ignores a stale response to %s after another order has been opened',
  async (late) => {
    const app = createTestApp({
      [ORDER]: [200, received],
      'GET wallet/order/info/7': [200, { wallet_grand_total_formatted: '1 €' }],
      'GET customer/orders/200': [200, other],
      'GET wallet/order/info/8': [200, { wallet_grand_total_formatted: '2 €' }],
    });
    const respond = app.hold(late);
    const load = app.store.dispatch(loadOrder('100'));
    // Lets the first load get as far as the held request before order 200 is opened. For the
    // wallet request, this means that order 100 has been stored already.
    await flushPromises();
    await app.store.dispatch(loadOrder('200'));
    respond();
    await load;
    expect(app.store.getState()).toMatchObject({
      OrdersReducer: { order: other, orderInfo: { wallet_grand_total_formatted: '2 €' }, orderInfoId: '8' },
      TrackingDeliveryReducer: { itemSelect: { id: '8' } },
    });
  },
);

test('keeps a receipt open when the response for an earlier order arrives', async () => {
  const app = createTestApp({ [ORDER]: [200, received] });
  const respond = app.hold(ORDER);
  const load = app.store.dispatch(loadOrder('100'));
  await flushPromises();
  // Opening the receipt changes the selected ticket id, which `apiGetCustomerOrder` passes to
  // `staleIfChanged`.
  app.store.dispatch(choosePurchase({ id: '55', isTicket: true }));
  respond();
  await load;
  expect(getSelectedTicketId(app.store.getState().DigitalTicketReducer)).toBe('55');
});

test('ignores a stale response with an earlier status of the same order', async () => {
  // Kept in a variable because its entry is replaced between the two loads. Both loads ask for the
  // same number, so the comparison of numbers in `apiGetCustomerOrder` can't tell them apart.
  const responses: Record<string, [number, object]> = { [ORDER]: [200, received] };
  const app = createTestApp(responses);
  const respond = app.hold(ORDER);
  const load = app.store.dispatch(loadOrder('100'));
  await flushPromises();
  responses[ORDER] = [200, { ...received, status_code: 'complete' }];
  await app.store.dispatch(loadOrder('100'));
  respond();
  await load;
  expect(app.store.getState().OrdersReducer.order?.status_code).toBe('complete');
});

const message = 'The backend has said so';
const canceled = { ...received, status_code: 'canceled' };
const preparing = { ...received, status_code: 'processing' };

// Each row has a name, the response to the cancellation, the order as the backend knows it
// afterwards, and the expected dialogs. An undefined response stands for a network error.
test.each([
  ['done', [200, { code: '0', message }], canceled, [message]],
  ['refused, because it is being prepared', [400, { message }], preparing, [message]],
  [
    "done, though the phone's automatic retry is refused",
    [400, { code: '-1', message: 'It is canceled already' }],
    canceled,
    ['Canceled'],
  ],
  ['done, with an empty response', [200, {}], canceled, ['Canceled']],
  ['not done after a network error', undefined, received, [expect.stringContaining('Internet connection')]],
  ['done, though the response was lost', undefined, canceled, ['Canceled']],
] as const)('shows the current order after a cancellation that was %s', async (_, response, now, dialogs) => {
  const app = createTestApp({
    ...(response && { [CANCEL]: response }),
    // The list contains fewer fields than the order itself.
    [LIST]: [200, { orders: [other, now] }],
    [ORDER]: [200, { ...now, items: [milk] }],
  });
  const whole = { ...received, items: [milk] };
  // Sets `orderId` to 7. Without it, the reducer would select no order when the list arrives.
  app.store.dispatch(chooseOrder(whole));
  const respondList = app.hold(LIST);
  const cancel = app.store.dispatch(apiPostCustomerCancelOrder(whole));
  await flushPromises();
  // The list is still held here, so the dialog must not wait for it, whereas the loading flag
  // stays on until the list is there.
  expect(app.dialogs()).toEqual(dialogs);
  expect(app.store.getState().OrdersReducer.isLoadingCancel).toBe(true);
  respondList();
  await cancel;
  // The listed order has no items. They survive because the reducer merges the listed fields into
  // the known order.
  expect(app.store.getState().OrdersReducer).toMatchObject({
    order: { ...now, items: [milk] },
    isLoadingCancel: false,
  });
});

test("shows an order even if its wallet payments can't be loaded", async () => {
  const app = createTestApp({ [ORDER]: [200, received], 'GET wallet/order/info/7': [500] });
  // `loadOrder` returns the result of the order request, whatever becomes of the wallet request.
  expect(await app.store.dispatch(loadOrder('100'))).toMatchObject({ is: 'done' });
  expect(app.dialogs()).toEqual([]);
});
