/*
 * Tests the catalog through requests to the sandbox, as the app would make them. The tests check
 * that pictures can be loaded, that category filters match the products, and that prices depend on
 * the store. The picture test also fetches each picture address, so it needs access to the hosts
 * that the configuration names.
 */
import type { Category } from '@/catalog/categories/categories.state';
import type { HomeBlock } from '@/catalog/home/home.state';
import type { Product } from '@/catalog/product/product.state';
import { setUpSandbox } from './setUpSandbox';

const { request } = setUpSandbox();

/**
 * Flattens a category and everything below it into one list, with the parent first.
 */
const withChildren = (category: Category): Category[] => [category, ...(category.children ?? []).flatMap(withChildren)];
const menu = async (): Promise<Category[]> => (await request('GET', 'catalog/categories')).categories;

test('the images of the home and of all categories exist', async () => {
  const { images_base_host: host, images_paths: paths, icons_base_host: icons } = await request('GET', 'config/info');
  const { homes }: { homes: HomeBlock[] } = await request('GET', 'home');
  const categories = (await menu()).flatMap(withChildren);
  // Gathers home banners, category icons and banners, and the small pictures of recommended
  // products. Home blocks of other types and categories without a picture add nothing.
  const pictures = [
    ...homes.flatMap((block) =>
      block.block_type === 'banner' ? [`${host}${paths.home_banners}${block.block_data?.banner?.image_url}`] : [],
    ),
    ...categories
      .flatMap(({ icon, banner }) => [icon, banner?.image_url])
      .flatMap((path) => (path ? [icons + path] : [])),
    ...homes.flatMap((block) =>
      block.block_type === 'recommended'
        ? (block.block_data?.recommended ?? []).map(
            ({ image_sku }) => `${host}${paths.products}small/${image_sku}_1.jpg`,
          )
        : [],
    ),
  ];
  // Without this, an almost empty list would let the loop below pass with hardly anything checked.
  expect(pictures.length).toBeGreaterThan(30);
  for (const picture of pictures) {
    // The address is part of the compared pair so that a failure shows which picture is concerned.
    // The content type decides, not the file extension.
    expect([picture, (await fetch(picture, { method: 'HEAD' })).headers.get('content-type')]).toEqual([
      picture,
      'image/png',
    ]);
  }
});

test('the filters of a category cover all of its products', async () => {
  for (const department of await menu()) {
    // The first child speaks for the whole department. If the children are filters, the department
    // itself is the category to request, otherwise each child is.
    const isFiltered = department.children?.[0]?.use_for_filter;
    for (const category of isFiltered ? [department] : (department.children ?? [])) {
      const { products }: { products: Product[] } = await request('GET', `catalog/categories/${category.category_id}`);
      // A category without children counts as its own only filter.
      const filters = category.children?.length ? category.children : [category];
      const found = new Set(products.map(({ category_id }) => category_id));
      // Comparing sets works in both directions: no product may lie outside the filters, and no
      // filter may be without products.
      expect(found).toEqual(new Set(filters.map(({ category_id }) => category_id)));
    }
  }
});

/**
 * Takes the first search result, so the test relies on the order of the results.
 */
const priceOf = async (text: string, store: string) =>
  (await request('GET', `catalog/search?q=${text}`, { store })).products[0].price;

test('the same product costs slightly more on another island', async () => {
  // Prices contain a non-breaking space before the euro sign, which an ordinary space wouldn't
  // match.
  expect(await priceOf('detergente', 'velmarket_gc')).toBe('5,95\u00A0€');
  expect(await priceOf('detergente', 'velmarket_tf')).toBe('6,07\u00A0€');
});
