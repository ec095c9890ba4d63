/*
 * Checks the text for an alert's age against a faked clock.
 */
import { getDateTime } from './alerts.rules';

afterEach(() => jest.useRealTimers());

// Only the date part counts, so 23:30Z on 27 March is still 'Ayer' late on the 28th. A date two
// days ahead gives 'Today'.
test.each([
  ['2027-03-28', '2027-03-28T00:01:00', 'Today'],
  ['2027-03-28', '2027-03-28T23:59:00', 'Today'],
  ['2027-03-27', '2027-03-28T00:01:00', 'Ayer'],
  ['2027-03-27T23:30:00Z', '2027-03-28T23:59:00', 'Ayer'],
  ['2027-03-26', '2027-03-28T00:01:00', '2 days ago'],
  ['2027-03-30', '2027-03-28T12:00:00', 'Today'],
  ['soon', '2027-03-28T12:00:00', ''],
  [undefined, '2027-03-28T12:00:00', ''],
])('the alert of %s, shown at %s, has the date "%s"', (created_at, now, text) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(getDateTime({ created_at })).toBe(text);
});
