/*
 * Checks the product page's actions against a real store with faked backend responses. The tests
 * put a product into the state with `setProductInfo`, run `loadProductPage` to set the quantities,
 * dispatch the customer's choices, and then read the state, the request line or the dialogs. The
 * order matters: the quantities are derived from the product and cart that are in the store at
 * that moment. The last tests cover loading: by id, with failures, and with a response that
 * arrives too late.
 */
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setCartInfo } from '../cart/cart.state';
import {
  apiGetProduct,
  toggleMeasure,
  chooseOption,
  loadProductPage,
  quantityIncrease,
  quantityUpdate,
  setProductInfo,
} from './product.actions';
import { getCartLineOfPage } from './product.rules';
import type { Product } from './product.state';
import { getJsonProducts } from './requestLines';

afterEach(() => jest.restoreAllMocks());

/**
 * Each value is its own label, so `option('2', 'large')` is labelled "Option 2" and offers
 * "large".
 */
const option = (id: string, ...values: string[]) => ({
  id,
  label: `Option ${id}`,
  options: values.map((value) => ({ option_value: value, option_label: value })),
});
/**
 * Sold by units with a minimum of 2, and needs a value for both options.
 */
const ham: Product = {
  product_id: '7',
  sku: 'ham',
  name: 'Ham',
  measure_unit: 'UN',
  min_order_qty: '2',
  has_options: true,
  product_options: { custom_options: [option('1', 'thin', 'thick'), option('2', 'large')] },
};
/**
 * Grouped: the customer first chooses between two child products. Only the child sold by weight
 * has an option, so choosing units needs no further choice.
 */
const apples: Product = {
  product_id: '8',
  sku: 'apples',
  name: 'Apples',
  measure_unit: 'KG',
  product_options: {
    grouped_options: [
      { product_id: '81', sku: 'apples-un', measure_unit: 'UN', min_order_qty: '3' },
      {
        product_id: '82',
        sku: 'apples-kg',
        measure_unit: 'KG',
        min_order_qty: '0.500',
        custom_options: [option('5', 'ripe')],
      },
    ],
  },
};
const milk: Product = { product_id: '9', sku: 'milk', name: 'Milk', measure_unit: 'UN' };
const cheese: Product = { product_id: '10', sku: 'cheese', name: 'Cheese', measure_unit: 'KG', min_order_qty: '0.250' };

const MISSING = "Don't forget select the option: Option ";
// Columns: name, product, the customer's actions in order, the expected line without `item_id`,
// and the expected dialogs. For "all options", the values are chosen in reverse, but the line
// lists them in the product's order.
test.each([
  ['units', milk, [], { product_id: '9', qty: '1', options: [] }, []],
  ['a weight', cheese, [quantityIncrease('KG')], { product_id: '10', qty: '1.250', options: [] }, []],
  ['a missing option', ham, [chooseOption(0, 'thin')], undefined, [`${MISSING}2`]],
  [
    'all options',
    ham,
    [chooseOption(1, 'large'), chooseOption(0, 'thin')],
    {
      product_id: '7',
      qty: '2',
      options: [
        { option_id: '1', option_value: 'thin' },
        { option_id: '2', option_value: 'large' },
      ],
    },
    [],
  ],
  ['no choice between weight and units', apples, [], undefined, ['Select type of quantity']],
  ['the choice of units', apples, [toggleMeasure('UN')], { product_id: '81', qty: '3', options: [] }, []],
  [
    'units that are deselected again',
    apples,
    [toggleMeasure('UN'), toggleMeasure('UN')],
    undefined,
    ['Select type of quantity'],
  ],
  [
    'a weight that replaces units',
    apples,
    [toggleMeasure('UN'), toggleMeasure('KG'), chooseOption(0, 'ripe')],
    { product_id: '82', qty: '0.500', options: [{ option_id: '5', option_value: 'ripe' }] },
    [],
  ],
])('creates the request line, or names the missing choice, for %s', (_, product, choices, line, alerts) => {
  const { store, dialogs } = createTestApp({});
  store.dispatch(setProductInfo(product));
  // Needs no `await`: with `dontLoadProduct`, the quantities are set synchronously and nothing is
  // fetched.
  void store.dispatch(loadProductPage({ dontLoadProduct: true }));
  for (const choice of choices) store.dispatch(choice);
  // `line &&` keeps `undefined` for the rows in which a choice is missing, where no request line
  // may be created.
  expect(getJsonProducts(store.getState().ProductReducer)).toEqual(line && [{ item_id: '', ...line }]);
  expect(dialogs()).toEqual(alerts);
});

test('keeps the quantity while options are chosen, unless the matching cart line changes', () => {
  const { store } = createTestApp({});
  const custom_options = [{ option_value: 'thick' }, { option_value: 'large' }];
  const line = { item_id: '1', product_id: '7', sku: 'ham', name: 'Ham', qty: '5', min_order_qty: '2', custom_options };
  store.dispatch(setCartInfo({ items: [{ ...line, measure_unit: 'UN' }] }));
  store.dispatch(setProductInfo(ham));
  void store.dispatch(loadProductPage({ dontLoadProduct: true }));
  // "+" raises the minimum of 2 to 3. "large" alone matches no cart line, so 3 stays. "thick"
  // completes the match with the cart line, whose 5 replaces it. "thin" loses the match, which
  // brings back the minimum of 2.
  const quantities = [
    quantityIncrease('UN'),
    chooseOption(1, 'large'),
    chooseOption(0, 'thick'),
    chooseOption(0, 'thin'),
  ];
  const shown = quantities.map((action) => {
    store.dispatch(action);
    return [store.getState().ProductReducer.quantityUn, getCartLineOfPage(store.getState())?.item_id];
  });
  expect(shown).toEqual([
    [3, undefined],
    [3, undefined],
    [5, '1'],
    [2, undefined],
  ]);
});

test.each([
  ['the quantity in the cart', [{ ...milk, item_id: '1', qty: '12' }], 12],
  ['the minimum of a new product', [], 1],
])('an emptied quantity becomes %s', (_, items, expected) => {
  const { store } = createTestApp({});
  store.dispatch(setCartInfo({ items }));
  store.dispatch(setProductInfo(milk));
  void store.dispatch(loadProductPage({ dontLoadProduct: true }));
  // The 3 is typed first so that the empty text has a chosen quantity to replace. With a cart
  // line, it restores that line's 12; without one, the minimum of 1 applies.
  for (const text of ['3', '']) store.dispatch(quantityUpdate(text, 'UN'));
  expect(store.getState().ProductReducer.quantityUn).toBe(expected);
});

const PRODUCT = 'GET catalog/product/7';

test('a product that is opened by its id starts with its own minimum quantity', async () => {
  const { store } = createTestApp({ [PRODUCT]: [200, ham] });
  // Leaves another product on the page. Its id differs from "7", so loading clears it first, and
  // the quantity must be set again from the response: 2, not milk's 1.
  store.dispatch(setProductInfo(milk));
  await store.dispatch(loadProductPage({ product_id: '7' }));
  expect(store.getState().ProductReducer).toMatchObject({ data: ham, quantityUn: 2, isLoading: false });
});

test.each<[string, FakeResponses, loadFailed: string, messages: string[]]>([
  ['refuses the request', { [PRODUCT]: [400, { code: '-1', message: 'Sold out' }] }, 'refused', ['Sold out']],
  ['has a server error', { [PRODUCT]: [500] }, 'serverError', []],
  ["can't be reached", {}, 'networkError', []],
])("a product can't be bought if the backend %s", async (_, responses, loadFailed, messages) => {
  const { store, dialogs } = createTestApp(responses);
  // `has_options` makes the page fetch the product again although no id is passed, and the id "7"
  // leads to the faked address.
  store.dispatch(setProductInfo({ ...milk, product_id: '7', has_options: true }));
  await store.dispatch(loadProductPage({}));
  // The failure leaves the opened product in place, so its name can still be shown.
  expect(store.getState().ProductReducer).toMatchObject({
    data: { name: 'Milk' },
    loadFailed,
    isLoading: false,
  });
  expect(getJsonProducts(store.getState().ProductReducer)).toBeUndefined();
  expect(dialogs()).toEqual(messages);
});

test('ignores a stale response after another product has been opened', async () => {
  const { store } = createTestApp({ [PRODUCT]: [200, ham] });
  // Not awaited yet, so that milk is opened while the request is pending. The changed product
  // makes the response stale: the action returns false and ham is not stored.
  const staleResponse = store.dispatch(apiGetProduct('7'));
  store.dispatch(setProductInfo(milk));
  expect(await staleResponse).toBe(false);
  expect(store.getState().ProductReducer).toMatchObject({ data: milk, isLoading: false });
});
