import { openApp, settle } from '@/api/backend.fake';
import type { SceneKey } from '@/app/router/sceneKeys';
import { openDelivery } from './openDelivery';
import { setShowView, setTrackingDeliveryState } from './trackingDelivery.state';

afterEach(() => jest.restoreAllMocks());

const delivering = { id: '7', online_order: '1', shipping_status: 'delivering' };
const locationBox = { time_left: '00:10' };

test.each<[SceneKey, string[]]>([
  ['home', ['mapsTrackingDelivery']],
  ['mapsTrackingDelivery', []],
])('from the %s, a truck on its way opens %j', async (scene, expected) => {
  const { store, opened } = openApp({}, scene);
  store.dispatch(setShowView());
  store.dispatch(setTrackingDeliveryState({ prop: 'locationBox', value: locationBox }));
  await store.dispatch(openDelivery(delivering));
  expect(opened.map(([key]) => key)).toEqual(expected);
  expect(store.getState().TrackingDeliveryReducer).toMatchObject({
    itemSelect: delivering,
    isOrder: true,
    location: locationBox,
    showView: false,
  });
});

test.each([
  ['an order', { id: '7', online_order: '1', increment_id: '100' }, 'GET customer/orders/100', 'ordersGroup'],
  ['a shop purchase', { id: '7' }, 'GET customer/digitalticketdetail/7', 'digitalTicketGroup'],
])('%s that is not on its way yet opens itself, though it could not be loaded', async (_, entry, asked, scene) => {
  const { store, names, opened } = openApp({});
  store.dispatch(setShowView());
  await store.dispatch(openDelivery({ ...entry, shipping_status: 'preparing' }));
  await settle();
  expect(names()).toEqual([asked]);
  expect(opened.map(([key]) => key)).toEqual([scene]);
  expect(store.getState().TrackingDeliveryReducer.showView).toBe(false);
});
