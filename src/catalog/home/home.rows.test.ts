/*
 * Checks the conversion of home blocks to rows with one list that mixes filled, empty and unknown
 * blocks, once for a customer and once for a guest. The two expected lists differ only in the
 * customer's card.
 */
import type { Product } from '../product/product.state';
import { getHomeRows } from './home.rows';
import type { HomeBlock } from './home.state';

const products = ['1', '2', '3'].map((product_id): Product => ({ product_id, name: product_id }));

const blocks: HomeBlock[] = [
  { position: 1, block_type: 'banner', block_data: { banner: { image_url: 'fruit.png' } } },
  { position: 2, block_type: 'banner' },
  { position: 3, block_type: 'recommended', description: 'Offers', block_data: { recommended: products } },
  { position: 4, block_type: 'recommended', description: 'Nothing new', block_data: { recommended: [] } },
  { position: 5, block_type: 'qr_user' },
  // Type that this version of the app doesn't know.
  { position: 6, block_type: 'film' as 'qr_user' },
];

test.each([
  ['a customer', true, ['banner', 'title', 'products', 'products', 'card']],
  ['a guest', false, ['banner', 'title', 'products', 'products']],
])('shows %s the blocks that have content, with products in pairs', (_, isCustomer, kinds) => {
  const rows = getHomeRows(blocks, isCustomer);
  expect(rows.map(({ kind }) => kind)).toEqual(kinds);
  // The three products give a pair and a single one. Joining the rows again proves that none is
  // lost, repeated or moved.
  expect(rows.flatMap((row) => (row.kind === 'products' ? row.products : []))).toEqual(products);
  // Keys must differ even between the title and the product rows of one block.
  expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length);
});
