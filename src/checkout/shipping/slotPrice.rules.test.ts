import { parseShippingQuote } from '../checkout/checkout.parser';
import { priceOfHour } from './slotPrice.rules';

test.each([
  ['its own price', { cost: '4,50 €', price: '4,50 €' }, '1,00 €', '1,00 €'],
  ['the price of its way of delivery', { cost: '4,50 €', price: '4,50 €' }, '', '4,50 €'],
  ['nothing, once points pay for the delivery', { price: '0,00 €', vemitos_free: true }, '1,00 €', '0,00 €'],
  ['its own price, where "0" says that points do not pay', { price: '4,50 €', vemitos_free: '0' }, '1,00 €', '1,00 €'],
  ['nothing, where nobody asks for money', { cost: '', price: '' }, undefined, '0,00 €'],
  ['no price that the way of delivery has no cost for', { cost: '', price: '4,50 €' }, '', ''],
])('an hour shows %s', (_, delivery, special_price, shown) => {
  expect(priceOfHour(parseShippingQuote({ delivery })?.delivery ?? {}, { special_price })).toBe(shown);
});
