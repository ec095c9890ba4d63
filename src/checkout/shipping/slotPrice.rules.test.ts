import { parseShippingQuote } from '../checkout/checkout.parser';
import { getSlotPrice } from './slotPrice.rules';

test.each([
  ['its own price', { cost: '4,50 €', price: '4,50 €' }, '1,00 €', '1,00 €'],
  ['the price of its delivery method', { cost: '4,50 €', price: '4,50 €' }, '', '4,50 €'],
  ['zero if points pay for the delivery', { price: '0,00 €', vemitos_free: true }, '1,00 €', '0,00 €'],
  ['its own price if "0" means that points do not pay', { price: '4,50 €', vemitos_free: '0' }, '1,00 €', '1,00 €'],
  ['zero if the delivery method is free', { cost: '', price: '' }, undefined, '0,00 €'],
  ['no price if the delivery method has a price but no cost', { cost: '', price: '4,50 €' }, '', ''],
])('a time slot shows %s', (_, delivery, special_price, shown) => {
  expect(getSlotPrice(parseShippingQuote({ delivery })?.delivery ?? {}, { special_price })).toBe(shown);
});
