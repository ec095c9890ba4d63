import { pointsLimits, withLimits } from './pointsText.rules';

test.each([
  ['DELIVERY_HOME Vemitos', '100 Vemitos'],
  ['PICK_SHOP or PICK_POINT', '40 or '],
  ['BOX_OFFICE', ''],
  ['free', 'free'],
])('the passage %j reads %j', (passage, read) => {
  const limits = pointsLimits({
    deliveryVemitosEnable: true,
    deliveryVemitosLimit: '100',
    pickupVemitosEnable: true,
    pickupVemitosLimit: 40,
    pickupPointVemitosEnable: false,
    pickupPointVemitosLimit: 60,
  });
  expect(withLimits(passage, limits)).toBe(read);
});
