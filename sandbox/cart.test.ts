import { setUpSandbox } from './setUpSandbox';
import type { LineRequest } from './cart/lines';
import { articles } from './catalog/articles';
import { fishCut, fishCleaning } from './catalog/choices';

const { request } = setUpSandbox();

function idOf(name: string, suffix = ''): string {
  const article = articles.find((article) => article.name.startsWith(name));
  if (!article) throw new Error(`There is no ${name}`);
  return article.id + suffix;
}

const lineRequest = (product_id: string, qty: string, options: LineRequest['options'] = []): LineRequest => ({
  item_id: '',
  product_id,
  qty,
  options,
});

const send = (method: 'POST' | 'PUT', items: readonly LineRequest[], store?: string) =>
  request(method, 'cart/products', { as: 'ana', store, body: { productItemRequestList: { items } } });

test.each<[string, LineRequest[], object]>([
  [
    'single units',
    [lineRequest(idOf('Leche entera'), '3')],
    { subtotal: '2,76 €', grand_total: '2,76 €', total_items_qty: 3 },
  ],
  [
    'weight and pieces, each line rounded to the cent',
    [lineRequest(idOf('Manzana roja', '-KG'), '1.250'), lineRequest(idOf('Manzana roja', '-UN'), '4')],
    { subtotal: '4,32 €', grand_total: '4,32 €', total_items_qty: 5 },
  ],
  [
    'seven yoghurts at three for the price of two',
    [lineRequest(idOf('Yogur natural'), '7'), lineRequest(idOf('Leche entera'), '1')],
    { subtotal: '6,87 €', total_discount_amount: '-1,70 €', grand_total: '5,17 €' },
  ],
  [
    'an offer, points, and a thousand euros',
    [lineRequest(idOf('Aceite de oliva virgen extra'), '200')],
    { subtotal: '1.190,00 €', total_vemitos_qty: '2000' },
  ],
])('calculates the price of %s', async (_, items, sums) => {
  const spaced = JSON.parse(JSON.stringify(sums).replaceAll(' €', '\u00A0€'));
  expect(await send('POST', items)).toMatchObject({ status: 200, code: '0', ...spaced });
});

test('the listed promotions add up to the discount of the cart', async () => {
  const cart = await send('POST', [lineRequest(idOf('Yogur natural'), '3'), lineRequest(idOf('Zumo de naranja'), '2')]);
  const { cart_promotions: promotions } = await request('GET', 'cart/promotions', { as: 'ana' });
  expect(promotions.map(({ discount }: { discount: string }) => discount)).toEqual(['0,85\u00A0€', '0,73\u00A0€']);
  expect(cart.total_discount_amount).toBe('-1,58\u00A0€');
});

test('adding a product again replaces its quantity, and with other options adds a new line', async () => {
  const [whole, slices] = [1, 2].map((cut) => [
    { option_id: fishCleaning.id, option_value: `${fishCleaning.id}1` },
    { option_id: fishCut.id, option_value: `${fishCut.id}${cut}` },
  ]);
  const fish = idOf('Vieja');
  await send('POST', [lineRequest(fish, '0.500', whole), lineRequest(fish, '0.400', slices)]);
  const { items } = await send('POST', [lineRequest(fish, '1.000', whole)]);
  expect(items).toMatchObject([{ qty: '1.000' }, { qty: '0.400' }]);

  // A change without options keeps the current ones.
  const changed = await send('PUT', [{ ...lineRequest(fish, '0.600'), item_id: items[1].item_id }]);
  expect(changed.items[1]).toMatchObject({ qty: '0.600', custom_options: items[1].custom_options });
});

test.each<[string, LineRequest, string]>([
  ['less than the minimum', lineRequest(idOf('Sandía'), '0.500'), 'desde 1,000 kg'],
  ['more than is in stock', lineRequest(idOf('Leche fresca de cabra'), '6'), 'solo nos quedan 5 unidades'],
  ['a product that is sold out', lineRequest(idOf('Melón'), '1.000'), 'no nos queda'],
  ['a product without a required option', lineRequest(idOf('Vieja'), '0.500'), 'Te falta elegir'],
])('refuses %s and returns the unchanged cart', async (_, refused, message) => {
  await send('POST', [lineRequest(idOf('Leche entera'), '1')]);
  const answer = await send('POST', [lineRequest(idOf('Yogur natural'), '1'), refused]);
  expect(answer).toMatchObject({ status: 400, code: '-1', message: expect.stringContaining(message) });
  expect(answer.items).toHaveLength(1);
});

test('moving to another island reports removed products and changed prices', async () => {
  const unavailable = articles.find(
    ({ id, isWeighed, stock, choices }) => Number(id) % 19 === 1 && !isWeighed && stock !== 0 && !choices,
  );
  await send('POST', [lineRequest(unavailable?.id ?? '', '1'), lineRequest(idOf('Detergente líquido'), '1')]);
  const move = () =>
    request('GET', 'customer/cart/modifications?old_store_code=velmarket_gc', { as: 'ana', store: 'velmarket_tf' });
  const { code, message } = await move();
  expect(code).toBe('-6');
  expect(message).toMatch(/no vendemos «.+»\. El resto de tu carrito sube 0,12/);
  expect((await request('GET', 'cart', { as: 'ana' })).items).toHaveLength(1);
});

const check = () => request('GET', '../../V1/velmarket-productlimit/checkconditions', { as: 'ana' });

test('the check before the checkout enforces the maximum quantity of a product', async () => {
  const oil = idOf('Aceite de oliva virgen extra');
  await send('POST', [lineRequest(oil, '7')]);
  expect(await check()).toMatchObject({ status: 400, code: '-1', message: expect.stringContaining('Quita 1') });
  await send('POST', [lineRequest(oil, '6')]);
  expect(await check()).toMatchObject({ status: 200, code: '0' });
});
