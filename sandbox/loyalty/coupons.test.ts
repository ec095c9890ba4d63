/*
 * Runs the coupon requests against the sandbox as one customer and checks what the cart and placed
 * orders make of them. The small helpers wrap one request each and all act as `ana`, the customer
 * with id 1000 in `placeOrder`. The steps within a test build on each other: coupons are chosen
 * first, goods follow, and the coupon list is then read back to see which codes count.
 */
import { setUpSandbox } from '../setUpSandbox';
import { articles } from '../catalog/articles';
import { parseCents } from '../money';
import { placeOrder } from '../checkout/placedOrders';

const { request } = setUpSandbox();

const list = async (query: string) => {
  const { items } = await request('GET', `kupla/coupons?active=true&${query}`, { as: 'ana' });
  return items.map(({ coupon_code }: { coupon_code: string }) => coupon_code);
};
const change = (coupon_code: string, active: boolean) =>
  request('POST', 'kupla/coupons/active', { as: 'ana', body: { activeCouponRequest: { coupon_code, active } } });
const add = (coupon_code: string) =>
  request('POST', 'kupla/coupons/add', { as: 'ana', body: { addCouponRequest: { coupon_code } } });

/**
 * Finds the article by the start of its name. Without a match the id becomes the text "undefined",
 * so a renamed article shows up as a wrong product id and not as an error here.
 */
async function buy(name: string, qty: string, suffix = '') {
  const product_id = `${articles.find((article) => article.name.startsWith(name))?.id}${suffix}`;
  const items = [{ item_id: '', product_id, qty, options: [] }];
  await request('POST', 'cart/products', { as: 'ana', body: { productItemRequestList: { items } } });
}

test('coupons only lower the price of the products that they are for', async () => {
  await change('FRUTA3', true);
  await change('DESAYUNO1', true);
  await buy('Plátano de Canarias', '1.000', '-KG');
  // Both coupons are chosen, but neither counts yet: the fruit costs 2,19 €, below the 15 € that
  // FRUTA3 asks for, and nothing is for breakfast.
  expect(await list('used=false&checkout=true&applied=true')).toEqual([]);
  await buy('Detergente líquido', '3');
  expect(await list('used=false&checkout=true&applied=true')).toEqual(['FRUTA3']);
  const cart = await request('GET', 'cart', { as: 'ana' });
  expect(cart.kupla_coupon_codes).toEqual(['FRUTA3']);
  // The coupon is worth 3 €, but the fruit costs less.
  expect(cart.kupla_discount_split).toMatchObject([{ amount: '2,19\u00A0€' }]);
  // The other discount is added as it stands, because it carries its own sign; only the coupon's
  // 219 cents are subtracted.
  expect(parseCents(cart.grand_total)).toBe(parseCents(cart.subtotal) + parseCents(cart.discount_amount || '0') - 219);

  await change('FRUTA3', false);
  expect(await list('used=false&checkout=true&applied=true')).toEqual([]);
});

test('an order only redeems the coupons that lowered its price', async () => {
  await change('FRUTA3', true);
  await change('DESAYUNO1', true);
  await buy('Manzana roja', '9.000', '-KG');
  placeOrder(1, { customer: { id: '1000' }, store: 'velmarket_gc', language: 'es' });
  // PAN1 was redeemed before the test. FRUTA3 joins it and comes first, because redeeming keeps
  // the order of the customer's list.
  expect(await list('valid=true&used=true&checkout=false')).toEqual(['FRUTA3', 'PAN1']);
  expect(await list('used=false&checkout=false')).toContain('DESAYUNO1');
});

test('a coupon can be added by its code, but only once', async () => {
  expect(await add('verano6')).toMatchObject({ status: 200, code: '0' });
  expect(await list('used=false&checkout=false')).toContain('VERANO6');
  // Three different refusals: a coupon that the customer now has, one that has expired, and a code
  // that was never issued.
  for (const code of ['VERANO6', 'NAVIDAD5', 'OTRO']) expect(await add(code)).toMatchObject({ code: '-1' });
});
