/*
 * Tests the product page's thunks against a fake backend whose responses are keyed by method and
 * path. Each test puts a product, and where needed a token and a cart, into the store, then runs a
 * thunk. The results are read from the requests sent, the dialogs, the opened scenes or the
 * product in the state.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { openProductOfLine } from '../cart/cartScreen.actions';
import { type CartItem, setCartInfo } from '../cart/cart.state';
import { chooseOption, loadProductPage, setProductInfo } from '../product/product.actions';
import type { Product } from '../product/product.state';
import { showAndReloadProduct } from '../productsList/productCard.actions';
import type { ProductDetailParams } from '../scenes';
import { addPageProductToCart, reloadProductPage } from './productDetail.actions';

// Stops the clock: the app would refetch a cart that isn't new.
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(0));
afterEach(() => jest.restoreAllMocks());

/**
 * A cart line stores only the chosen `option_value`. The `option_id` '3' in the expected request
 * comes from this definition, so the product has to be loaded before the line can be changed.
 */
const cut = { id: '3', label: 'Cut', options: [{ option_value: 'thin', option_label: 'Thin' }] };
const ham: Product = {
  product_id: '7',
  sku: 'ham',
  name: 'Ham',
  measure_unit: 'UN',
  has_options: true,
  product_options: { custom_options: [cut] },
};
const milk: Product = { product_id: '8', sku: 'milk', name: 'Milk', measure_unit: 'UN' };

const BUY = 'POST cart/products';

test.each([
  ['productsLists', true],
  ['home', true],
  ['cart', false],
  [undefined, false],
])('reports whether the customer found a product in a list: from "%s", %s', async (lastScene, isList) => {
  const { store, sent } = createTestApp({ [BUY]: [200, { items: [] }] });
  // Without a token, the customer is a guest, and the thunk would open the login scene instead of
  // sending a request.
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCartInfo({ items: [] }));
  store.dispatch(setProductInfo(milk));
  await store.dispatch(addPageProductToCart(lastScene));
  // If nothing was sent, this compares undefined, so the test fails in either case.
  expect(sent.at(-1)?.url.includes('list')).toBe(isList);
});

test('names missing options before a guest has to log in', async () => {
  const { store, dialogs, opened } = createTestApp({});
  store.dispatch(setProductInfo(ham));
  await store.dispatch(addPageProductToCart());
  expect([dialogs(), opened]).toEqual([[expect.stringContaining('Cut')], []]);
  store.dispatch(chooseOption(0, 'thin'));
  await store.dispatch(addPageProductToCart());
  expect(opened).toEqual([['authScene', expect.objectContaining({ addCart: true })]]);
});

test('still changes the same cart line if its product loads only after a retry', async () => {
  // The fields of `ham` override those of `milk`, so this line has the product_id '7'.
  const line: CartItem = { ...milk, ...ham, item_id: '12', qty: '3', custom_options: [{ option_value: 'thin' }] };
  const responses: Record<string, [number, unknown]> = { 'PUT cart/products': [200, { items: [line] }] };
  const { store, sent } = createTestApp(responses);
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCartInfo({ items: [line] }));
  // There is no response for product 7 yet, so this first load fails. The response is added to the
  // same object afterwards.
  await store.dispatch(openProductOfLine(line));
  responses['GET catalog/product/7'] = [200, ham];
  // These params have no product_id: the thunk must find the line through the item_id of the
  // product in the state.
  await store.dispatch(reloadProductPage({ dontLoadProduct: true, dontRefreshQuantity: true }));
  await store.dispatch(addPageProductToCart('cart'));
  const items = [{ item_id: '12', product_id: '7', qty: '3', options: [{ option_id: '3', option_value: 'thin' }] }];
  expect(sent.at(-1)).toMatchObject({ name: 'PUT cart/products', body: { productItemRequestList: { items } } });
});

test('shows an earlier purchase with its current price', async () => {
  const { store, opened } = createTestApp({ 'GET catalog/product/8': [200, { ...milk, price: '1,20 €' }] });
  store.dispatch(showAndReloadProduct({ product_id: '8', name: 'Milk', price: '0,90 €' }));
  // An opened scene is recorded as its name and params. These params contain the product_id '8',
  // which makes the page fetch the current price.
  await store.dispatch(loadProductPage(opened[0]?.[1] as ProductDetailParams));
  expect(store.getState().ProductReducer.data?.price).toBe('1,20 €');
});
