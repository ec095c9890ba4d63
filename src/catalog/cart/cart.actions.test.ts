import { type FakeResponses, openApp } from '@/api/backend.fake';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { setProductInfo } from '../product/product.actions';
import { ItemType, setQuantities } from '../product/product.state';
import {
  addToCart,
  addToCartFromRecipe,
  apiGetCart,
  apiPostCartProductsRemoveAll,
  quantityDecrease,
  quantityIncrease,
  quantityTyped,
  removeProducts,
} from './cart.actions';
import { getLines } from './cart.lines';
import { type CartItem, clearDataCart, setCartInfo } from './cart.state';

const line = (name: string, qty: string): CartItem => ({
  item_id: `line of ${name}`,
  product_id: name,
  sku: name,
  name,
  qty,
  min_order_qty: 1,
  measure_unit: 'UN',
});
const milk = line('milk', '1');
const bread = line('bread', '4');

const READ = 'GET cart';
const CHANGE = 'PUT cart/products';
const ADD = 'POST cart/products';
const REMOVE = 'POST cart/products/remove';

/** A response with the whole cart. */
const holding = (...items: CartItem[]) => [200, { items }] as const;

/** A customer with milk and bread in the cart. */
function openWithCart(responses: FakeResponses = {}, scene?: Parameters<typeof openApp>[1]) {
  const app = openApp(responses, scene);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo({ items: [milk, bread], subtotal: '9,00 €' }));
  const lines = () => getLines(app.store.getState().CartReducer);
  return {
    ...app,
    lines,
    shown: () => lines().map(({ name, qty }) => `${qty} ${name}`),
    /** The quantities that went out. */
    quantities: () =>
      app.sent.flatMap(({ body }) => {
        const { items = [] } =
          (body as { productItemRequestList?: { items?: CartItem[] } })?.productItemRequestList ?? {};
        return items.map(({ product_id, qty }) => `${qty} ${product_id}`);
      }),
  };
}

const buyOnPage =
  (product: CartItem, quantityUn: number): AppThunk =>
  (dispatch) => {
    dispatch(setProductInfo(product));
    dispatch(setQuantities({ quantityUn }));
    void dispatch(addToCart());
  };

/** Delays the response to the next request until the returned function is called. */
function holdNextResponse(...items: CartItem[]) {
  const held: (() => void)[] = [];
  jest
    .mocked(global.fetch)
    .mockImplementationOnce(
      () => new Promise((resolve) => held.push(() => resolve(new Response(JSON.stringify({ items }))))),
    );
  return () => {
    for (const respond of held) respond();
    return jest.advanceTimersByTimeAsync(0);
  };
}

const PAUSE = 1000;

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('the quantity of a line', () => {
  test('rises at every tap, and goes out once, a second after the last; other lines go on their own', async () => {
    const { store, shown, quantities } = openWithCart({ [CHANGE]: holding(line('milk', '4'), line('bread', '3')) });
    for (const quantity of [2, 3, 4]) {
      store.dispatch(quantityIncrease(milk));
      expect(shown()).toEqual([`${quantity} milk`, '4 bread']);
      await jest.advanceTimersByTimeAsync(300);
    }
    store.dispatch(quantityDecrease(bread));
    await jest.advanceTimersByTimeAsync(PAUSE - 301);
    expect(quantities()).toEqual([]);
    await jest.advanceTimersByTimeAsync(PAUSE);
    expect(quantities()).toEqual(['4 milk', '3 bread']);
  });

  test('stays at its minimum, and what waits goes out when it should', async () => {
    const { store, shown, quantities } = openWithCart({ [CHANGE]: holding(milk, bread) });
    store.dispatch(quantityIncrease(milk));
    store.dispatch(quantityDecrease(milk));
    await jest.advanceTimersByTimeAsync(PAUSE - 1);
    store.dispatch(quantityDecrease(milk));
    await jest.advanceTimersByTimeAsync(1);
    expect(shown()).toEqual(['1 milk', '4 bread']);
    expect(quantities()).toEqual(['1 milk']);
  });

  test.each([
    ['', '4 bread', []],
    ['7', '7 bread', [CHANGE]],
    ['0', undefined, [REMOVE]],
  ])('%p typed into a card', async (text, expected, requests) => {
    const { store, shown, names } = openWithCart({
      [CHANGE]: holding(milk, line('bread', '7')),
      [REMOVE]: holding(milk),
    });
    store.dispatch(quantityTyped(bread, text));
    await jest.advanceTimersByTimeAsync(PAUSE);
    expect(shown()[1]).toBe(expected);
    expect(names()).toEqual(requests);
  });

  test("is the backend's when it sells less", async () => {
    const { store, shown, dialogs } = openWithCart({
      [CHANGE]: [200, { code: '-1', message: 'Two each at most', items: [line('milk', '2'), bread] }],
    });
    for (const _ of [1, 2, 3]) store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(PAUSE);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    expect(dialogs()).toEqual(['Two each at most']);
  });

  test.each([
    ['refused', { [CHANGE]: [400, { code: '-1', message: 'Sold out' }] }, 'Sold out'],
    ['networkError', {}, 'problem with the Internet'],
  ] as [string, FakeResponses, string][])('is read again when the change is %s', async (_, responses, said) => {
    const { store, shown, lines, dialogs } = openWithCart({ ...responses, [READ]: holding(line('milk', '5'), bread) });
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(PAUSE);
    expect(shown()).toEqual(['5 milk', '4 bread']);
    expect(lines()[0]?.loading).toBeUndefined();
    expect(dialogs()).toEqual([expect.stringContaining(said)]);
  });

  test('is the last one known while nothing can be read, which is tried until it can', async () => {
    const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = { [READ]: [500] };
    const { store, shown, dialogs } = openWithCart(responses);
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(60 * PAUSE);
    expect(shown()).toEqual(['1 milk', '4 bread']);
    responses[READ] = holding(line('milk', '2'), bread);
    await jest.advanceTimersByTimeAsync(60 * PAUSE);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    expect(dialogs()).toHaveLength(1);
  });

  test('is asked for where the customer buys by then, and not after a logout', async () => {
    const { store, sent } = openWithCart();
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(2 * PAUSE);
    store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'north' }));
    await jest.advanceTimersByTimeAsync(10 * PAUSE);
    expect(sent.at(-1)).toMatchObject({ name: READ, url: expect.stringContaining('/north/') });
    store.dispatch(setUserLogout());
    sent.length = 0;
    await jest.advanceTimersByTimeAsync(60 * PAUSE);
    expect(sent).toEqual([]);
  });
});

describe('what still waits to be sent ends', () => {
  test.each([
    ['with its line', removeProducts(milk), ['3 bread']],
    ['when the cart is emptied', apiPostCartProductsRemoveAll(), []],
    ['at logout', setUserLogout(), []],
    ['when another store takes the place of this one', clearDataCart(), []],
    ['when the product page sets another quantity', buyOnPage(milk, 5), ['5 milk', '3 bread']],
  ])('%s', async (_, end, expected) => {
    const { store, quantities } = openWithCart({
      [ADD]: holding(line('milk', '5'), bread),
      [CHANGE]: holding(milk, bread),
      [REMOVE]: holding(bread),
      'POST cart/products/removeAll': holding(),
    });
    store.dispatch(quantityIncrease(milk));
    store.dispatch(quantityDecrease(bread));
    store.dispatch(end);
    await jest.advanceTimersByTimeAsync(2 * PAUSE);
    expect(quantities()).toEqual(expected);
  });

  test('also when the backend only says that the line has gone', async () => {
    const { store, shown, dialogs } = openWithCart({ [REMOVE]: [200, { message: 'Done' }], [READ]: holding(milk) });
    await store.dispatch(removeProducts(bread));
    expect([shown(), dialogs()]).toEqual([['1 milk'], []]);
  });

  test('but goes out when the line could not be removed', async () => {
    const { store, shown, quantities } = openWithCart({
      [REMOVE]: [400, { items: [milk, bread] }],
      [CHANGE]: holding(line('milk', '2'), bread),
    });
    store.dispatch(quantityIncrease(milk));
    store.dispatch(removeProducts(milk));
    await jest.advanceTimersByTimeAsync(2 * PAUSE);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    expect(quantities()).toEqual(['2 milk']);
  });
});

describe('while a request is pending', () => {
  test('taps are gathered, and go out after it', async () => {
    const { store, shown, quantities } = openWithCart({ [CHANGE]: holding(line('milk', '4'), bread) });
    const respond = holdNextResponse(line('milk', '2'), bread, line('eggs', '1'));
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(PAUSE);
    for (const _ of [3, 4]) {
      store.dispatch(quantityIncrease(milk));
      await jest.advanceTimersByTimeAsync(2 * PAUSE);
    }
    expect([shown(), quantities()]).toEqual([['4 milk', '4 bread'], []]);
    await respond();
    expect([shown(), quantities()]).toEqual([['4 milk', '4 bread'], ['4 milk']]);
  });

  test('other changes wait', async () => {
    const { store, shown, names } = openWithCart({ [REMOVE]: holding(line('milk', '2')) });
    const respond = holdNextResponse(line('milk', '2'), bread);
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(PAUSE);
    store.dispatch(removeProducts(bread));
    await jest.advanceTimersByTimeAsync(PAUSE);
    expect(names()).toEqual([]);
    await respond();
    expect(names()).toEqual([REMOVE]);
    expect(shown()).toEqual(['2 milk']);
  });

  test("doesn't bring the cart back after a logout", async () => {
    const { store, shown } = openWithCart();
    const respond = holdNextResponse(milk);
    store.dispatch(apiGetCart());
    store.dispatch(setUserLogout());
    await respond();
    expect(shown()).toEqual([]);
  });
});

describe('the product page', () => {
  const eggs = { product_id: 'eggs', sku: 'eggs', name: 'Eggs', measure_unit: 'UN' } as const;
  const fromCart = { ...bread, item_type: ItemType.CART };

  test.each([
    ['a product that is in the cart', { ...bread, item_id: undefined }, CHANGE, bread.item_id],
    ['a line of the cart', fromCart, CHANGE, bread.item_id],
    ['a line that has gone meanwhile', { ...fromCart, product_id: 'gone', item_id: 'gone' }, ADD, ''],
  ])('sends %s', async (_, product, request, item_id) => {
    const { store, sent } = openWithCart({ [request]: holding() });
    store.dispatch(setProductInfo(product));
    await store.dispatch(addToCart());
    expect(sent).toMatchObject([{ name: request, body: { productItemRequestList: { items: [{ item_id }] } } }]);
  });

  test.each([
    ['productDetail', [['lightBoxProduct', expect.objectContaining({ message: 'Added 1 article\nEggs' })]]],
    ['home', []],
  ] as const)('says what was added, on %s', async (scene, opened) => {
    const app = openWithCart({ [ADD]: [200, { items: [milk, bread, line('eggs', '1')] }] }, scene);
    app.store.dispatch(setProductInfo(eggs));
    await app.store.dispatch(addToCart());
    expect(app.shown()).toEqual(['1 milk', '4 bread', '1 eggs']);
    expect(app.opened).toEqual(opened);
  });

  test.each([
    ['eggs', eggs, 2],
    ['bread, of which the cart has some', { ...bread, item_id: undefined }, 6],
  ])('a guest logs in first, and gets %s beside what is there', async (_, product, expected) => {
    const { store, opened, quantities } = openWithCart({
      [ADD]: holding(bread, line('eggs', '2')),
      [CHANGE]: holding(line('bread', '6')),
      [READ]: holding(bread),
    });
    store.dispatch(setUserAccessToken(''));
    store.dispatch(clearDataCart());
    store.dispatch(setProductInfo(product));
    store.dispatch(setQuantities({ quantityUn: 2 }));
    await store.dispatch(addToCart('eggs', true));
    expect(quantities()).toEqual([]);
    expect(opened).toEqual([['authScene', expect.objectContaining({ addCart: true, productId: 'eggs' })]]);
    store.dispatch(setUserAccessToken('token'));
    await store.dispatch(addToCart('eggs'));
    expect(quantities()).toEqual([`${expected} ${product.product_id}`]);
    expect(store.getState().ProductReducer.quantityUn).toBe(expected);
  });

  test('shows what the cart has of a product once that is known', async () => {
    const { store } = openWithCart({ [READ]: holding(bread) });
    store.dispatch(clearDataCart());
    store.dispatch(setProductInfo({ ...bread, item_id: undefined, qty: undefined }));
    await store.dispatch(apiGetCart());
    expect(store.getState().ProductReducer.quantityUn).toBe(4);
  });
});

describe('a recipe', () => {
  const flour = {
    ...line('flour', '0.500'),
    custom_options: [{ option_id: '1', option_value: 'fine', label: 'Kind' }],
  };

  test('goes into the cart beside what is there, and once, however quickly it is tapped', async () => {
    const { store, sent, dialogs } = openWithCart({ [CHANGE]: holding(milk, bread), [ADD]: holding(milk, bread) });
    const quickTaps = [1, 2].map(() => store.dispatch(addToCartFromRecipe([flour, { ...bread, qty: '2' }])));
    await Promise.all(quickTaps);
    const items = [
      { item_id: bread.item_id, product_id: 'bread', qty: '6', options: [] },
      { item_id: '', product_id: 'flour', qty: '0.500', options: [{ option_id: '1', option_value: 'fine' }] },
    ];
    expect(sent.map(({ body }) => body)).toEqual(items.map((item) => ({ productItemRequestList: { items: [item] } })));
    expect(sent.every(({ url }) => url.includes('&fw=list'))).toBe(true);
    expect(dialogs()).toEqual(['The products were added to the cart']);
  });

  test('goes there as a whole or not at all', async () => {
    const responses: FakeResponses = {
      [CHANGE]: holding(milk, bread),
      [ADD]: [400, { code: '-1', message: 'Sold out', items: [milk, bread] }],
    };
    const { store, quantities, dialogs } = openWithCart(responses);
    await store.dispatch(addToCartFromRecipe([flour, { ...bread, qty: '2' }]));
    expect(quantities()).toEqual(['6 bread', '0.500 flour', '4 bread']);
    expect(dialogs()).toEqual(['Sold out']);
  });

  test('may be there already when the line breaks: who tries again looks at the cart first', async () => {
    const { store, dialogs } = openWithCart();
    await store.dispatch(addToCartFromRecipe([flour]));
    expect(dialogs()).toEqual([strings('cart.mayBeAdded')]);
  });
});

test('a cart that turns out empty ends the checkout', async () => {
  const { store, opened, dialogs } = openWithCart({ [READ]: [200, { items: [] }] }, 'checkout');
  await store.dispatch(apiGetCart());
  expect(opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
  expect(dialogs()).toEqual([]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(dialogs()).toEqual(["You haven't add products to your cart yet"]);
});
