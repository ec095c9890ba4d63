/*
 * Flattens the home's blocks into list rows, in block order. A block can give no row, one row, or
 * a title followed by rows of products.
 */
import { type Banner, getImageUrl } from '../banners/banners.rules';
import type { Product } from '../product/product.state';
import { type HomeBlock, HomeBlockType } from './home.state';

/** Row of the home's list. */
export type HomeRow = { key: string } & (
  | { kind: 'banner'; banner: Banner }
  | { kind: 'card' }
  | { kind: 'title'; text: string }
  | { kind: 'products'; products: Product[] }
);

/**
 * Three products give ceil(3 / 2) = 2 rows: slices 0 to 2 and 2 to 4, the last with one product.
 */
const toPairs = (products: readonly Product[]): Product[][] =>
  Array.from({ length: Math.ceil(products.length / 2) }, (_, row) => products.slice(2 * row, 2 * row + 2));

function getRecommendedRows(key: string, title = '', products: readonly Product[] = []): HomeRow[] {
  const rows = toPairs(products).map((pair, row) => ({
    kind: 'products' as const,
    key: `${key}.${row}`,
    products: pair,
  }));
  // Without products the title is dropped too, and without a title the products still appear.
  return title && rows.length > 0 ? [{ kind: 'title', key, text: title }, ...rows] : rows;
}

/** Returns the rows for the home's blocks. Skips empty blocks, and the customer's card for a guest. */
export const getHomeRows = (blocks: readonly HomeBlock[], isCustomer: boolean): HomeRow[] =>
  blocks.flatMap((block, index): HomeRow[] => {
    // The title takes the plain key, such as "2", and its product rows take "2.0" and "2.1", so
    // they don't collide.
    const key = `${index}`;
    switch (block.block_type) {
      case HomeBlockType.BANNER: {
        const banner = block.block_data?.banner;
        return banner && getImageUrl(banner) ? [{ kind: 'banner', key, banner }] : [];
      }
      case HomeBlockType.RECOMMENDED:
        return getRecommendedRows(key, block.description, block.block_data?.recommended);
      case HomeBlockType.QR_USER:
        return isCustomer ? [{ kind: 'card', key }] : [];
      default:
        return [];
    }
  });
