/*
 * Checks through requests how a change of postcode affects the cart, and how express delivery
 * reacts to addresses inside and outside its area.
 */
import { setUpSandbox } from '../setUpSandbox';
import { articles } from '../catalog/articles';
import { express, sale } from '../places';

const { request } = setUpSandbox();

/**
 * Changes the postcode of the test customer. The shop id is the same in each call, so differences
 * between cases come from the postcode.
 */
const buyFor = (postcode: string) =>
  request('POST', 'customer/deliveryzone', {
    as: 'ana',
    body: { deliveryZone: { id: 1, description: '', store_code: '', pickup_shop_id: '101', postcode } },
  });

// The second value is the number of items left: the express and sale postcodes lose the milk,
// while 38201 keeps it.
test.each([
  [express.postcode, 0],
  [sale.postcode, 0],
  ['38201', 1],
])(
  'after changing the postcode to %s, the cart contains %d of its products, and nothing is removed silently',
  async (postcode, count) => {
    const milk = articles.find(({ name }) => name.startsWith('Leche entera'))?.id ?? '';
    const items = [{ item_id: '', product_id: milk, qty: '1', options: [] }];
    await request('POST', 'cart/products', { as: 'ana', body: { productItemRequestList: { items } } });
    // Must follow the adding of the milk, since the test is about what happens to products already
    // in the cart.
    await buyFor(postcode);
    expect(await request('GET', 'cart', { as: 'ana' })).toMatchObject({ total_items_qty: count });
    const { message } = await request('GET', 'customer/cart/modifications?old_store_code=velmarket_gc', { as: 'ana' });
    // The message must name the milk exactly when it has left the cart.
    expect(message.includes('«Leche entera')).toBe(count === 0);
  },
);

// Starting in the express store, 35002 is accepted, while 35100 is served by another store and
// gives -4.
test.each([
  ['35002', '0'],
  ['35100', '-4'],
])('choosing express delivery to %s returns the code %s', async (postcode, code) => {
  await buyFor(express.postcode);
  const none = { address_id: '', region_label: '', telephone: '600100200', country_id: 'es' };
  // The empty `timeslot_id` skips the slot checks, so the expected codes don't depend on which
  // hours are free.
  const shippingMethodRequest = {
    method: 'delivery',
    selected_id: '0',
    new_address: { ...none, postcode, is_default_billing: false, is_default_shipping: false },
    timeslot_booking: { timeslot_id: '', book_date: '' },
    pickup_name: '',
    comments: '',
  };
  const answer = await request('POST', 'cart/shipping', {
    as: 'ana',
    store: express.store,
    body: { shippingMethodRequest },
  });
  expect(answer).toMatchObject({ code });
});
