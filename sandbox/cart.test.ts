import { ownSandbox } from './asked';
import type { Wish } from './cart/lines';
import { articles } from './catalog/articles';
import { fishCut, cleaning } from './catalog/choices';

const { ask } = ownSandbox();

function idOf(name: string, way = ''): string {
  const article = articles.find((article) => article.name.startsWith(name));
  if (!article) throw new Error(`There is no ${name}`);
  return article.id + way;
}

const wish = (product_id: string, qty: string, options: Wish['options'] = []): Wish => ({
  item_id: '',
  product_id,
  qty,
  options,
});

const send = (method: 'POST' | 'PUT', items: readonly Wish[], store?: string) =>
  ask(method, 'cart/products', { as: 'ana', store, body: { productItemRequestList: { items } } });

test.each<[string, Wish[], object]>([
  [
    'single units',
    [wish(idOf('Leche entera'), '3')],
    { subtotal: '2,76 €', grand_total: '2,76 €', total_items_qty: 3 },
  ],
  [
    'weight and pieces, each line rounded to the cent',
    [wish(idOf('Manzana roja', '-KG'), '1.250'), wish(idOf('Manzana roja', '-UN'), '4')],
    { subtotal: '4,32 €', grand_total: '4,32 €', total_items_qty: 5 },
  ],
  [
    'three for the price of two, seven times',
    [wish(idOf('Yogur natural'), '7'), wish(idOf('Leche entera'), '1')],
    { subtotal: '6,87 €', total_discount_amount: '-1,70 €', grand_total: '5,17 €' },
  ],
  [
    'an offer, points, and a thousand euros',
    [wish(idOf('Aceite de oliva virgen extra'), '200')],
    { subtotal: '1.190,00 €', total_vemitos_qty: '2000' },
  ],
])('calculates the price of %s', async (_, items, sums) => {
  const spaced = JSON.parse(JSON.stringify(sums).replaceAll(' €', '\u00A0€'));
  expect(await send('POST', items)).toMatchObject({ status: 200, code: '0', ...spaced });
});

test('the listed promotions add up to the discount of the cart', async () => {
  const cart = await send('POST', [wish(idOf('Yogur natural'), '3'), wish(idOf('Zumo de naranja'), '2')]);
  const { cart_promotions: promotions } = await ask('GET', 'cart/promotions', { as: 'ana' });
  expect(promotions.map(({ discount }: { discount: string }) => discount)).toEqual(['0,85\u00A0€', '0,73\u00A0€']);
  expect(cart.total_discount_amount).toBe('-1,58\u00A0€');
});

test('adding a product again replaces its quantity, and with other options adds a new line', async () => {
  const [whole, slices] = [1, 2].map((cut) => [
    { option_id: cleaning.id, option_value: `${cleaning.id}1` },
    { option_id: fishCut.id, option_value: `${fishCut.id}${cut}` },
  ]);
  const fish = idOf('Vieja');
  await send('POST', [wish(fish, '0.500', whole), wish(fish, '0.400', slices)]);
  const { items } = await send('POST', [wish(fish, '1.000', whole)]);
  expect(items).toMatchObject([{ qty: '1.000' }, { qty: '0.400' }]);

  // A change without options keeps the current ones.
  const changed = await send('PUT', [{ ...wish(fish, '0.600'), item_id: items[1].item_id }]);
  expect(changed.items[1]).toMatchObject({ qty: '0.600', custom_options: items[1].custom_options });
});

test.each<[string, Wish, string]>([
  ['less than the minimum', wish(idOf('Sandía'), '0.500'), 'desde 1,000 kg'],
  ['more than is in stock', wish(idOf('Leche fresca de cabra'), '6'), 'solo nos quedan 5 unidades'],
  ['a product that is sold out', wish(idOf('Melón'), '1.000'), 'no nos queda'],
  ['a product without a required option', wish(idOf('Vieja'), '0.500'), 'Te falta elegir'],
])('refuses %s and returns the unchanged cart', async (_, refused, message) => {
  await send('POST', [wish(idOf('Leche entera'), '1')]);
  const answer = await send('POST', [wish(idOf('Yogur natural'), '1'), refused]);
  expect(answer).toMatchObject({ status: 400, code: '-1', message: expect.stringContaining(message) });
  expect(answer.items).toHaveLength(1);
});

test('moving to another island reports removed products and changed prices', async () => {
  const gone = articles.find(
    ({ id, isWeighed, stock, choices }) => Number(id) % 19 === 1 && !isWeighed && stock !== 0 && !choices,
  );
  await send('POST', [wish(gone?.id ?? '', '1'), wish(idOf('Detergente líquido'), '1')]);
  const move = () =>
    ask('GET', 'customer/cart/modifications?old_store_code=velmarket_gc', { as: 'ana', store: 'velmarket_tf' });
  const { code, message } = await move();
  expect(code).toBe('-6');
  expect(message).toMatch(/no vendemos «.+»\. El resto de tu carrito sube 0,12/);
  expect((await ask('GET', 'cart', { as: 'ana' })).items).toHaveLength(1);
});

const check = () => ask('GET', '../../V1/velmarket-productlimit/checkconditions', { as: 'ana' });

test('the check before the checkout enforces the limit per customer', async () => {
  const oil = idOf('Aceite de oliva virgen extra');
  await send('POST', [wish(oil, '7')]);
  expect(await check()).toMatchObject({ status: 400, code: '-1', message: expect.stringContaining('Quita 1') });
  await send('POST', [wish(oil, '6')]);
  expect(await check()).toMatchObject({ status: 200, code: '0' });
});
