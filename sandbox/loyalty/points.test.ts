/*
 * Checks that each customer's point history explains the balance, and that an order changes both
 * in step. `pointsOf` combines three requests into one result, so the tests can compare the
 * reported balance with a sum worked out from the entries.
 */
import { setUpSandbox } from '../setUpSandbox';
import { setCartLines } from '../cart/lines';
import { findItemById } from '../catalog/products';
import { articles } from '../catalog/articles';
import { placeOrder } from '../checkout/placedOrders';
import { updateCheckoutChoices } from '../checkoutChoices';

const { request } = setUpSandbox();

const fetchPoints = (resource: string, as: string) =>
  request('GET', `vemitos/customer/${resource}`, { as, versioned: false });

async function pointsOf(as: string) {
  // The names in the array must keep the order of the destructured results.
  const [{ vemitos }, { items }, { packages }] = await Promise.all(
    ['totalvemitos', 'history', 'packages/nextoexpire'].map((resource) => fetchPoints(resource, as)),
  );
  // Quantities come without a sign, so the type of the transaction decides it. An unknown type
  // gives NaN, which makes the comparison fail instead of skipping the entry.
  const signs: Readonly<Record<string, number>> = { '0': 1, '1': -1, '2': -1, '3': 1, '4': -1 };
  const sum = items.reduce(
    (sum: number, entry: Record<string, string>) =>
      sum + (signs[entry.transaction_type ?? ''] ?? Number.NaN) * Number(entry.vemitos_quantity),
    0,
  );
  return { balance: Number(vemitos), sum, next: packages, last: items[0] };
}

test.each(['ana', 'carmen', 'airam', 'nayra'])('the point history of %s adds up to the balance', async (name) => {
  const { balance, sum, next } = await pointsOf(name);
  expect(sum).toBe(balance);
  // Without points, nothing is next to expire.
  if (balance === 0) return;
  expect(Number(next.available_vemitos)).toBeLessThanOrEqual(balance);
  expect(Date.parse(next.expiration_date)).toBeGreaterThan(Date.now());
});

test('an order spends points and earns new ones', async () => {
  // An article sold by the piece, so that the amount of 2 below means two pieces.
  const article = articles.find(({ points = 0, isWeighed }) => points > 0 && !isWeighed);
  const item = findItemById(article?.id ?? '');
  if (!item) throw new Error('Nothing in the shop has points');
  const customer = { id: '1000' };
  setCartLines('1000', [{ id: '1', item, amount: 2, chosen: {} }]);
  // The reward has to be chosen before the order is placed, since the order is what spends the
  // points.
  updateCheckoutChoices(customer, { rewards: [2] });
  placeOrder(1, { customer, store: 'velmarket_gc', language: 'es' });
  const { balance, sum } = await pointsOf('ana');
  // With an article worth 5 points this would be 60 - 40 + 2 * 5 = 30. The second pair checks that
  // the history has both changes too.
  expect([balance, sum]).toEqual([60 - 40 + 2 * (article?.points ?? 0), balance]);
});
