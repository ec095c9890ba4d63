import { TrackingStatusHelper } from './trackingStatus.rules';

const steps = [
  { status: 'sent', position: 1, open_shipping_tab: 1, show_topbar_button: true },
  { status: 'sent', position: 2, open_shipping_tab: '1', show_topbar_button: false },
  { status: 'near', position: 3, open_shipping_tab: 1, show_topbar_button: true },
];

test.each([
  ['sent', 2, false, false],
  ['near', 3, true, true],
  ['unknown', 0, false, false],
])('"%s" is step %d; delivery tab: %s, button in the delivery bar: %s', (status, position, opensTab, hasButton) => {
  expect(TrackingStatusHelper.getShippingStatusPosition(steps, status)).toBe(position);
  expect(TrackingStatusHelper.getShippingStatusOpenShippingTab(steps, status)).toBe(opensTab);
  const step = TrackingStatusHelper.getShippingStatusItem(steps, status);
  expect(TrackingStatusHelper.getShowTopBarButton(step)).toBe(hasButton);
});
