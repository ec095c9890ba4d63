import { createTestApp } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import type { ShippingStatusConfig } from '@/app/configuration/globalConfig';
import type { Purchase } from './digitalTicket.state';
import { openPurchase } from './openPurchase';

afterEach(() => jest.restoreAllMocks());

const steps = [{ status: 'delivering', open_shipping_tab: 1 }] as ShippingStatusConfig[];
const ticket = { is_ticket: true, entity_id: '55' };
const order = { order_id: '7', increment_id: '100' };
const delivering = { shipping_status: 'delivering', shipping_address: { street: 'Harbour 1' } };

test.each<[string, Purchase, string, object]>([
  ['a receipt', ticket, 'digitalTicketDetail', { itemSelect: null }],
  [
    'a receipt on its way',
    { ...ticket, ...delivering },
    'digitalTicketGroup',
    { itemSelect: { id: '55' }, isOrder: false },
  ],
  ['an order', order, 'ordersDetail', { itemSelect: null }],
  ['an order on its way', { ...order, ...delivering }, 'ordersGroup', { itemSelect: { id: '7' }, isOrder: true }],
])('%s opens the right screen', (_, purchase, scene, tracked) => {
  const { store, opened } = createTestApp({});
  store.dispatch(setAppState({ prop: 'shippingStatus', value: steps }));
  store.dispatch(openPurchase(purchase));
  expect(opened.map(([key]) => key)).toEqual([scene]);
  const { DigitalTicketReducer, OrdersReducer, TrackingDeliveryReducer } = store.getState();
  // An order deselects the receipt that was open before.
  expect(DigitalTicketReducer.selectShop).toEqual(purchase);
  if (!purchase.is_ticket) expect(OrdersReducer.order).toMatchObject(order);
  expect(TrackingDeliveryReducer).toMatchObject(tracked);
});
