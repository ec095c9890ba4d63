import {
  getAltitudes,
  getFixedTruckMessageLength,
  getStopLeft,
  getStopsLeftMessage,
  getTimeLeft,
} from './trackingDelivery.rules';

test('returns defaults for fields that the response or the configuration lacks', () => {
  expect(getTimeLeft(null)).toBe('00:00');
  expect([{}, { stop_left: null }, { stop_left: 0 }].map(getStopLeft)).toEqual([undefined, undefined, 0]);
  expect(getStopsLeftMessage({ stops_left_message: 'One/nTwo/nThree' })).toBe('One\nTwo\nThree');
  expect(getAltitudes(null)).toHaveLength(9);
  const lengths = [undefined, '160', 120].map((fixed_truck_message_length) =>
    getFixedTruckMessageLength({ fixed_truck_message_length }),
  );
  expect(lengths).toEqual([100, 160, 120]);
});
