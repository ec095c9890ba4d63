/*
 * Checks how sent orders are matched when one has a number and a later one has none.
 */
import { type SentOrder, matchSentOrders } from './order.rules';

const sent = (sentAt: number, given: Partial<SentOrder>): SentOrder => ({
  customerId: '1',
  is: 'open',
  id: '',
  number: '',
  before: [],
  total: '',
  sentAt,
  waitingSince: sentAt,
  ...given,
});

test("an order that got lost doesn't take the number of an earlier one that is paid at the bank", () => {
  // Order 2 is matched first, and its `before` is empty: only order 1's number keeps it from
  // taking 7.
  const orders = matchSentOrders([sent(1, { number: '7' }), sent(2, {})], [{ increment_id: '7' }]);
  expect(orders.filter(({ is }) => is === 'made')).toMatchObject([{ sentAt: 1, number: '7' }]);
});
