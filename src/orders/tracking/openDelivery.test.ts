import { createTestApp } from '@/api/backend.fake';
import type { SceneKey } from '@/app/router/sceneKeys';
import { getOrderNumber } from '../orders/orders.rules';
import { getSelectedTicketId } from '../tickets/digitalTicket.state';
import { openDelivery } from './openDelivery';
import { setShowView, setTrackingDeliveryState } from './trackingDelivery.state';

afterEach(() => jest.restoreAllMocks());

const delivering = { id: '7', online_order: '1', shipping_status: 'delivering' };
const locationBox = { time_left: '00:10' };

test.each<[SceneKey, string[]]>([
  ['home', ['mapsTrackingDelivery']],
  ['mapsTrackingDelivery', []],
])('from %s, a delivery that is on its way opens %j', (scene, expected) => {
  const { store, opened } = createTestApp({}, scene);
  store.dispatch(setShowView());
  store.dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: locationBox }));
  store.dispatch(openDelivery(delivering));
  expect(opened.map(([key]) => key)).toEqual(expected);
  expect(store.getState().TrackingDeliveryReducer).toMatchObject({
    itemSelect: delivering,
    isOrder: true,
    location: locationBox,
    showView: false,
  });
});

test.each([
  ['an order', { id: '7', online_order: '1', increment_id: '100' }, 'ordersGroup', '100'],
  ['a shop purchase', { id: '7' }, 'digitalTicketGroup', '7'],
])("%s that isn't on its way yet opens at once, even without a connection", (_, entry, scene, shown) => {
  const { store, opened } = createTestApp({});
  store.dispatch(setShowView());
  store.dispatch(openDelivery({ ...entry, shipping_status: 'preparing' }));
  expect(opened.map(([key]) => key)).toEqual([scene]);
  const { OrdersReducer, DigitalTicketReducer, TrackingDeliveryReducer } = store.getState();
  expect(getOrderNumber(OrdersReducer) || getSelectedTicketId(DigitalTicketReducer)).toBe(shown);
  expect(TrackingDeliveryReducer.showView).toBe(false);
});
