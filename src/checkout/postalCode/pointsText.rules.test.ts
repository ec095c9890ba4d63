import { getFreeShippingPoints, insertFreeShippingPoints } from './pointsText.rules';

test.each([
  ['DELIVERY_HOME Vemitos', '100 Vemitos'],
  ['PICK_SHOP or PICK_POINT', '40 or '],
  ['BOX_OFFICE', ''],
  ['free', 'free'],
])('replaces the names in %j: %j', (passage, read) => {
  const limits = getFreeShippingPoints({
    deliveryVemitosEnable: true,
    deliveryVemitosLimit: '100',
    pickupVemitosEnable: true,
    pickupVemitosLimit: 40,
    pickupPointVemitosEnable: false,
    pickupPointVemitosLimit: 60,
  });
  expect(insertFreeShippingPoints(passage, limits)).toBe(read);
});
