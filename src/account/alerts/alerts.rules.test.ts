import { getDateTime } from './alerts.rules';

afterEach(() => jest.useRealTimers());

// The clocks of the Canary Islands go forward in the night to the 28th.
test.each([
  ['2027-03-28', '2027-03-28T00:01:00', 'Today'],
  ['2027-03-28', '2027-03-28T23:59:00', 'Today'],
  ['2027-03-27', '2027-03-28T00:01:00', 'Ayer'],
  ['2027-03-27T23:30:00Z', '2027-03-28T23:59:00', 'Ayer'],
  ['2027-03-26', '2027-03-28T00:01:00', '2 days ago'],
  ['2027-03-30', '2027-03-28T12:00:00', 'Today'],
  ['soon', '2027-03-28T12:00:00', ''],
  [undefined, '2027-03-28T12:00:00', ''],
])('an alert of %s is dated at %s: %s', (created_at, now, text) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(getDateTime({ created_at })).toBe(text);
});
