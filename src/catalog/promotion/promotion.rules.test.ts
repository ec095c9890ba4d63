/*
 * Checks how formatted discounts add up: commas and dots as decimal marks, dots between thousands,
 * text without an amount and an empty list.
 */
import { formatTotalDiscount } from './promotion.rules';

test.each([
  [['1,50 €', '2,25 €'], '-3,75 €'],
  [['abc', '1,00 €'], '-1,00 €'],
  [['1.234,50 €', '1.000 €'], '-2.234,50 €'],
  [['0.10 €', '0.20 €'], '-0,30 €'],
  [[], '-0,00 €'],
])('the discounts %j add up to %s', (discounts, total) => {
  expect(formatTotalDiscount(discounts.map((discount) => ({ name: 'Offer', discount })))).toBe(total);
});
