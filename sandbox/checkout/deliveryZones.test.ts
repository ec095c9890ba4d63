import { ownSandbox } from '../asked';
import { articles } from '../catalog/articles';
import { express, sale } from '../places';

const { ask } = ownSandbox();

const buyFor = (postcode: string) =>
  ask('POST', 'customer/deliveryzone', {
    as: 'ana',
    body: { deliveryZone: { id: 1, description: '', store_code: '', pickup_shop_id: '101', postcode } },
  });

test.each([
  [express.postcode, 0],
  [sale.postcode, 0],
  ['38201', 1],
])('in the zone of %s the cart begins with %d of what it held', async (postcode, count) => {
  const milk = articles.find(({ name }) => name.startsWith('Leche entera'))?.id ?? '';
  const items = [{ item_id: '', product_id: milk, qty: '1', options: [] }];
  await ask('POST', 'cart/products', { as: 'ana', body: { productItemRequestList: { items } } });
  await buyFor(postcode);
  expect(await ask('GET', 'cart', { as: 'ana' })).toMatchObject({ total_items_qty: count });
});
