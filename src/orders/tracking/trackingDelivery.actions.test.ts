import { createTestApp, flushPromises } from '@/api/backend.fake';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerOrder } from '../orders/orders.actions';
import { apiGetDigitalTicketById } from '../tickets/digitalTicket.actions';
import { apiGetShippingTracking, apiGetTrackingDelivery, updateItemSelect } from './trackingDelivery.actions';

const address = { street: 'Harbour 1' };
const DELIVERIES = 'GET customer/shippingtracking/delivering';

afterEach(() => jest.restoreAllMocks());

test('the bar shows the first current delivery, and hides if there is none', async () => {
  const first = { id: '7', online_order: '1' };
  const responses = {
    [DELIVERIES]: [200, { delivering: [first, { id: '8' }] }] as [number, object],
    'GET customer/shippingtracking/7': [200, { time_left: '00:10' }] as const,
  };
  const { store, sent } = createTestApp(responses);
  await store.dispatch(apiGetShippingTracking());
  await flushPromises();
  const shown = { showView: true, dataDeliveryBox: first, itemSelect: first, locationBox: { time_left: '00:10' } };
  expect(store.getState().TrackingDeliveryReducer).toMatchObject(shown);
  expect(sent.at(-1)?.url).toMatch(/online_order=1$/);

  responses[DELIVERIES] = [400, {}];
  await store.dispatch(apiGetShippingTracking());
  expect(store.getState().TrackingDeliveryReducer).toMatchObject(shown);

  responses[DELIVERIES] = [200, {}];
  await store.dispatch(apiGetShippingTracking());
  const { showView, dataDeliveryBox } = store.getState().TrackingDeliveryReducer;
  expect([showView, dataDeliveryBox]).toEqual([false, undefined]);
});

test.each<[string, () => AppThunk<Promise<unknown>>, RegExp]>([
  ['an order', () => apiGetCustomerOrder({ order: { increment_id: '100' }, incrementId: '9' }), /online_order=1$/],
  ['a receipt', () => apiGetDigitalTicketById('55'), /online_order=0$/],
])("loading %s selects its delivery, even if the delivery's position can't be fetched", async (_, load, kind) => {
  const purchase = { shipping_address: address, can_show_map: true };
  const { store, sent } = createTestApp({
    'GET customer/orders/100': [200, { ...purchase, order_id: '7', increment_id: '100' }],
    'GET customer/digitalticketdetail/55': [200, { ...purchase, entity_id: '7' }],
    'GET customer/shippingtracking/7': [400],
  });
  await store.dispatch(load());
  expect(sent.at(-1)?.url).toMatch(kind);
  expect(store.getState()).toMatchObject({
    TrackingDeliveryReducer: { itemSelect: { id: '7', shipping_address: address }, errorDelivery: true },
    DigitalTicketReducer: { selectShop: purchase, isLoading: false },
    OrdersReducer: { isLoadingOrder: false },
  });
});

test('ignores the position of another delivery, even if it has the same id', async () => {
  const { store, hold } = createTestApp({
    'GET customer/shippingtracking/7': [200, { time_left: '00:10', time_message: null }],
  });
  const location = () => store.getState().TrackingDeliveryReducer.location;
  store.dispatch(updateItemSelect({ id: '7', online_order: '1' }));
  await store.dispatch(apiGetTrackingDelivery('7'));
  expect(location()).toEqual({ time_left: '00:10' });

  const respond = hold('GET customer/shippingtracking/7');
  const asked = store.dispatch(apiGetTrackingDelivery('7'));
  store.dispatch(updateItemSelect({ id: '7' }));
  expect(location()).toBeNull();
  respond();
  await asked;
  expect(location()).toBeNull();
});

test('keeps the purchase that was opened before the deliveries were loaded', async () => {
  const { store, hold, names } = createTestApp({ [DELIVERIES]: [200, { delivering: [{ id: '7' }] }] });
  const respond = hold(DELIVERIES);
  const asked = store.dispatch(apiGetShippingTracking());
  store.dispatch(updateItemSelect({ id: '9' }));
  respond();
  await asked;
  expect(names()).toEqual([DELIVERIES]);
  expect(store.getState().TrackingDeliveryReducer).toMatchObject({
    itemSelect: { id: '9' },
    dataDeliveryBox: { id: '7' },
    showView: true,
  });
});
