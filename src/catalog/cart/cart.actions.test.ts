/*
 * Runs the cart's actions in a test app with a fake backend, and checks the lines shown, the
 * requests sent and the dialogs opened. `openWithCart` prepares a logged-in customer and returns
 * functions that read the current state. Tests then dispatch actions and move fake timers forward,
 * because quantities are sent with a delay. Responses are keyed by method and path, and a request
 * without an entry fails like a lost connection. The clock is separate from the timers: only
 * `letCartAge` makes the cart old enough to be fetched again before a change.
 */
import { Alert } from 'react-native';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { continueAfterLogin } from '@/account/login/afterLogin.actions';
import type { LoginParams } from '@/account/scenes';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { apiCallsComingFromBackground } from '@/app/configuration/fromBackground.actions';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { resetPageQuantity, setProductInfo } from '../product/product.actions';
import { ItemType, setQuantities } from '../product/product.state';
import { addToCart, addToCartFromRecipe, putLines } from './addToCart.actions';
import { apiGetCart } from './cart.actions';
import {
  apiPostCartProductsRemoveAll,
  confirmEmptyingCart,
  quantityDecrease,
  quantityIncrease,
  applyTypedQuantity,
  removeProducts,
} from './cartLine.actions';
import { getCartLines } from './cart.lines';
import { getUnitsLabel } from './cart.rules';
import { type CartItem, clearDataCart, setCartInfo } from './cart.state';

/**
 * Product id, SKU and name are the same word, so that requests and shown lines can be compared as
 * '4 milk'. The `item_id` differs, so mixing up the two ids makes a test fail.
 */
const line = (name: string, qty: string): CartItem => ({
  item_id: `line of ${name}`,
  product_id: name,
  sku: name,
  name,
  qty,
  min_order_qty: 1,
  measure_unit: 'UN',
});
/**
 * Milk starts at its minimum, so "−" has no effect on it. Bread has room in both directions.
 */
const milk = line('milk', '1');
const bread = line('bread', '4');

/**
 * These names are both the keys of the fake responses and the values that `names()` returns.
 */
const CART = 'GET cart';
const CHANGE = 'PUT cart/products';
const ADD = 'POST cart/products';
const REMOVE = 'POST cart/products/remove';

/** Response with the whole cart. */
const cartWith = (...items: CartItem[]) => [200, { items }] as const;

/** Opens the app for a customer with milk and bread in the cart. */
function openWithCart(responses: FakeResponses = {}, scene?: Parameters<typeof createTestApp>[1]) {
  // Without a token, `addToCart` would open the login instead of sending a request.
  const app = createTestApp(responses, scene);
  app.store.dispatch(setUserAccessToken('token'));
  // Puts the cart into the state without a request. It counts as fresh, so a change doesn't fetch
  // it first.
  app.store.dispatch(setCartInfo({ items: [milk, bread], subtotal: '9,00 €' }));
  // A function, so that each call reads the current state. Quantities that still wait to be sent
  // are included.
  const lines = () => getCartLines(app.store.getState().CartReducer);
  return {
    ...app,
    lines,
    shown: () => lines().map(({ name, qty }) => `${qty} ${name}`),
    /** Quantities in the recorded requests. */
    quantities: () =>
      app.sent.flatMap(({ body }) => {
        // Requests without this list, such as fetching the cart, contribute nothing.
        const { items = [] } =
          (body as { productItemRequestList?: { items?: CartItem[] } })?.productItemRequestList ?? {};
        return items.map(({ product_id, qty }) => `${qty} ${product_id}`);
      }),
  };
}

/**
 * `addToCart` isn't awaited, so the caller gets control back while the request is still pending,
 * and has to advance the timers.
 */
const buyOnPage =
  (product: CartItem, quantityUn: number): AppThunk =>
  (dispatch) => {
    dispatch(setProductInfo(product));
    dispatch(setQuantities({ quantityUn }));
    void dispatch(addToCart());
  };

/** Delays the next response until the returned function is called. */
function delayNextResponse(...items: CartItem[]) {
  // Filled only when `fetch` is called. The returned function must therefore be called after the
  // request has started, or it has nothing to resolve.
  const waiting: (() => void)[] = [];
  jest
    .mocked(global.fetch)
    .mockImplementationOnce(
      () => new Promise((resolve) => waiting.push(() => resolve(new Response(JSON.stringify({ items }))))),
    );
  // Advancing by 0 ms runs the waiting promise callbacks, so the store has handled the response
  // when this resolves.
  return () => {
    for (const respond of waiting) respond();
    return jest.advanceTimersByTimeAsync(0);
  };
}

/**
 * In milliseconds. A changed quantity is sent this long after the last tap on its line.
 */
const SECOND = 1000;

// The date only changes in tests that need an older cart: the app would refetch it.
beforeEach(() => jest.useFakeTimers({ doNotFake: ['Date'] }));
// Also removes the clock set by `letCartAge`, which would otherwise make the cart look old in
// later tests.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe('the quantity of a line', () => {
  test('changes at every tap, and is sent once, a second after the last tap; each line has its own timer', async () => {
    const { store, shown, quantities } = openWithCart({
      [CART]: cartWith(milk, bread),
      [CHANGE]: cartWith(line('milk', '4'), bread),
    });
    // Each tap passes the same `milk` with a quantity of 1. Reaching 4 proves that the action
    // counts from the state and not from its argument.
    for (const quantity of [2, 3, 4]) {
      store.dispatch(quantityIncrease(milk));
      expect(shown()).toEqual([`${quantity} milk`, '4 bread']);
      await jest.advanceTimersByTimeAsync(300);
    }
    store.dispatch(quantityDecrease(bread));
    // Milk was last tapped at 600 ms and bread at 900 ms. This stops at 1599 ms, just before milk
    // is due at 1600. The next second also passes 1900, when bread is due.
    await jest.advanceTimersByTimeAsync(SECOND - 301);
    expect(quantities()).toEqual([]);
    await jest.advanceTimersByTimeAsync(SECOND);
    expect(quantities()).toEqual(['4 milk', '3 bread']);
  });

  test("stays at its minimum, and a tap without effect doesn't delay the request", async () => {
    const { store, shown, quantities } = openWithCart({ [CHANGE]: cartWith(milk, bread) });
    store.dispatch(quantityIncrease(milk));
    store.dispatch(quantityDecrease(milk));
    await jest.advanceTimersByTimeAsync(SECOND - 1);
    // The tap comes at 999 ms, when milk is already at 1. If it restarted the timer, nothing would
    // be sent a millisecond later. The 1 is sent although the cart had the same quantity before.
    store.dispatch(quantityDecrease(milk));
    await jest.advanceTimersByTimeAsync(1);
    expect(shown()).toEqual(['1 milk', '4 bread']);
    expect(quantities()).toEqual(['1 milk']);
  });

  // An empty text changes nothing, and 0 removes the line instead of sending a quantity of 0.
  test.each([
    ['', '4 bread', []],
    ['7', '7 bread', [CHANGE]],
    ['0', undefined, [REMOVE]],
  ])('changes as typed on a product card: %p', async (text, expected, requests) => {
    const { store, shown, names } = openWithCart({
      [CHANGE]: cartWith(milk, line('bread', '7')),
      [REMOVE]: cartWith(milk),
    });
    store.dispatch(applyTypedQuantity(bread, text));
    await jest.advanceTimersByTimeAsync(SECOND);
    // Bread is the second line. After its removal, this index is past the end and gives
    // `undefined`.
    expect(shown()[1]).toBe(expected);
    expect(names()).toEqual(requests);
  });

  test('is reduced to what the backend allows', async () => {
    const { store, shown, dialogs } = openWithCart({
      [CHANGE]: [200, { code: '-1', message: 'Two each at most', items: [line('milk', '2'), bread] }],
    });
    // Three taps show 4, but the response contains 2. Its cart is stored despite the error code,
    // and its message is shown.
    for (const _ of [1, 2, 3]) store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(SECOND);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    expect(dialogs()).toEqual(['Two each at most']);
  });

  test.each([
    ['is refused', { [CHANGE]: [400, { code: '-1', message: 'Sold out' }] }, 'Sold out'],
    ['gets no response', {}, 'problem with the Internet'],
  ] as [string, FakeResponses, string][])('is fetched again after a change that %s', async (_, responses, message) => {
    // The backend has 5, which differs from both the old 1 and the tapped 2. So a 5 on the screen
    // can only come from the fetched cart.
    const { store, shown, lines, dialogs } = openWithCart({ ...responses, [CART]: cartWith(line('milk', '5'), bread) });
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(SECOND);
    expect(shown()).toEqual(['5 milk', '4 bread']);
    // The line must not stay marked as loading after a failure.
    expect(lines()[0]?.loading).toBeUndefined();
    expect(dialogs()).toEqual([expect.stringContaining(message)]);
  });

  test("stays the last known one while the cart can't be fetched, and is fetched again in the background", async () => {
    // The type drops `readonly`, so that the test can replace a response halfway. The app has to
    // look up the entry at each request for this to work.
    const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = { [CART]: [500] };
    const { store, shown, dialogs } = openWithCart(responses);
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(60 * SECOND);
    // The tapped 2 was never confirmed, so it is given up in favor of the last quantity that the
    // backend sent.
    expect(shown()).toEqual(['1 milk', '4 bread']);
    responses[CART] = cartWith(line('milk', '2'), bread);
    await jest.advanceTimersByTimeAsync(120 * SECOND);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    // Further attempts in the background fail silently, so only the first failure opens a dialog.
    expect(dialogs()).toHaveLength(1);
  });

  test('is fetched again for the current store, and not after a logout', async () => {
    const { store, sent } = openWithCart();
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    // The fetch is repeated later, and must then read the store code again instead of keeping the
    // one from the first attempt.
    store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'north' }));
    await jest.advanceTimersByTimeAsync(13 * SECOND);
    expect(sent.at(-1)).toMatchObject({ name: CART, url: expect.stringContaining('/north/') });
    store.dispatch(setUserLogout());
    // Empties the array in place, because the app keeps recording into this same one.
    sent.length = 0;
    await jest.advanceTimersByTimeAsync(60 * SECOND);
    expect(sent).toEqual([]);
  });
});

describe('waiting quantities and removed lines', () => {
  // Each case ends with 2 milk and 3 bread still waiting. Removing milk drops only its own
  // quantity, while emptying the cart, logging out or changing the store drops both. A quantity
  // from the product page is sent at once, so 5 milk comes before 3 bread.
  test.each([
    ['is dropped if its line is removed', removeProducts(milk), ['3 bread']],
    ['is dropped if the cart is emptied', apiPostCartProductsRemoveAll(), []],
    ['is dropped at logout', setUserLogout(), []],
    ['is dropped if the store changes', clearDataCart(), []],
    ['is replaced by one from the product page', buyOnPage(milk, 5), ['5 milk', '3 bread']],
  ])('a quantity %s', async (_, end, expected) => {
    const { store, quantities } = openWithCart({
      [ADD]: cartWith(line('milk', '5'), bread),
      [CHANGE]: cartWith(milk, bread),
      [REMOVE]: cartWith(bread),
      'POST cart/products/removeAll': cartWith(),
    });
    store.dispatch(quantityIncrease(milk));
    store.dispatch(quantityDecrease(bread));
    store.dispatch(end);
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(quantities()).toEqual(expected);
  });

  test('a line disappears even if the response contains no cart', async () => {
    // The response has a message but no items, so it can't say which lines are left. The message
    // of a successful removal isn't shown.
    const { store, shown, dialogs } = openWithCart({ [REMOVE]: [200, { message: 'Done' }], [CART]: cartWith(milk) });
    await store.dispatch(removeProducts(bread));
    expect([shown(), dialogs()]).toEqual([['1 milk'], []]);
  });

  test("a quantity is still sent if its line can't be removed", async () => {
    const { store, shown, quantities } = openWithCart({
      [REMOVE]: [400, { items: [milk, bread] }],
      [CHANGE]: cartWith(line('milk', '2'), bread),
    });
    store.dispatch(quantityIncrease(milk));
    // The removal starts while 2 milk is still waiting. Its refusal brings back a cart with 1
    // milk, which must not discard the waiting quantity.
    void store.dispatch(removeProducts(milk));
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect(shown()).toEqual(['2 milk', '4 bread']);
    expect(quantities()).toEqual(['2 milk']);
  });
});

describe('while a request is pending', () => {
  test('taps are collected, and sent afterwards', async () => {
    const { store, shown, quantities } = openWithCart({ [CHANGE]: cartWith(line('milk', '4'), bread) });
    // The delayed response has 2 milk, the quantity of the first request. By the time it arrives,
    // the customer has tapped up to 4.
    const respond = delayNextResponse(line('milk', '2'), bread, line('eggs', '1'));
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(SECOND);
    for (const _ of [3, 4]) {
      store.dispatch(quantityIncrease(milk));
      await jest.advanceTimersByTimeAsync(2 * SECOND);
    }
    // The held request isn't in the list, since its mock replaces the `fetch` that records. The
    // empty list thus shows that the later taps wait, although their second has passed.
    expect([shown(), quantities()]).toEqual([['4 milk', '4 bread'], []]);
    await respond();
    // The older 2 doesn't overwrite the 4 on the screen. One request carries the final quantity,
    // and 3 is skipped.
    expect([shown(), quantities()]).toEqual([['4 milk', '4 bread'], ['4 milk']]);
  });

  test('a removal waits', async () => {
    const { store, shown, names } = openWithCart({ [REMOVE]: cartWith(line('milk', '2')) });
    const respond = delayNextResponse(line('milk', '2'), bread);
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(SECOND);
    void store.dispatch(removeProducts(bread));
    await jest.advanceTimersByTimeAsync(SECOND);
    // Nothing recorded means that the removal hasn't started. It shares a queue with the pending
    // change, whose response could otherwise bring the removed line back.
    expect(names()).toEqual([]);
    await respond();
    expect(names()).toEqual([REMOVE]);
    expect(shown()).toEqual(['2 milk']);
  });

  test('a logout makes the response stale', async () => {
    const { store, shown } = openWithCart();
    const respond = delayNextResponse(milk);
    void store.dispatch(apiGetCart());
    store.dispatch(setUserLogout());
    // The cart arrives after the logout and must be ignored, or the former customer's milk would
    // appear again.
    await respond();
    expect(shown()).toEqual([]);
  });
});

function letCartAge() {
  // Reads the clock that may already be mocked, so a second call adds another 20 seconds. The
  // result is a fixed time: advancing the timers doesn't age the cart further.
  const later = Date.now() + 20 * SECOND;
  jest.spyOn(Date, 'now').mockReturnValue(later);
}

/** Message about a line that another device has changed, too. */
const changed = ({ name, qty }: CartItem) =>
  strings('cart.changedElsewhere', { product: name, quantity: getUnitsLabel(qty) });

/** Opens the page of a product, chooses a quantity there and adds it. */
const buyOnOpenPage =
  (product: CartItem, quantityUn: number): AppThunk =>
  (dispatch) => {
    // Without an `item_id`, the page shows a product and not a line of the cart. The reset then
    // takes over the quantity in the cart, as a customer would see it before choosing another.
    dispatch(setProductInfo({ ...product, item_id: undefined }));
    dispatch(resetPageQuantity());
    dispatch(buyOnPage({ ...product, item_id: '' }, quantityUn));
  };

describe('a cart that another device has changed', () => {
  // The phone doesn't know this line yet. Adding 2 must therefore give 7 and not replace the 5.
  const eggs = line('eggs', '5');
  /** The phone still knows 1 milk, 4 bread and no eggs. */
  const now = [line('milk', '6'), line('bread', '9'), eggs];

  // Relative changes count from the backend's quantity: 6 + 1 = 7 milk and 9 − 1 = 8 bread. A
  // typed or chosen quantity is what the customer wants in the end, so it stays 2 or 3.
  test.each<[string, AppThunk<unknown>, CartItem]>([
    ['"+" adds one to the new quantity', quantityIncrease(milk), line('milk', '7')],
    ['"−" takes one from the new quantity', quantityDecrease(bread), line('bread', '8')],
    ['a typed quantity counts', applyTypedQuantity(bread, '2'), line('bread', '2')],
    ['the quantity on a product page counts', buyOnOpenPage(bread, 3), line('bread', '3')],
    ['a product is added to the new quantity', buyOnOpenPage(eggs, 2), line('eggs', '7')],
  ])('%s, and a message shows the result', async (_, action, saved) => {
    const { store, names, quantities, dialogs } = openWithCart({
      [CART]: cartWith(...now),
      [CHANGE]: cartWith(...now.map((other) => (other.name === saved.name ? saved : other))),
    });
    letCartAge();
    store.dispatch(action);
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    // The cart is fetched before the change, because the new quantity depends on it. Only the
    // result is sent, in one request.
    expect([names(), quantities()]).toEqual([[CART, CHANGE], [`${saved.qty} ${saved.name}`]]);
    expect(dialogs()).toEqual([changed(saved)]);
  });

  // The customer decided on the basis of 4 bread, so a line that now has 9 isn't removed. Tapping
  // "+" on milk that is gone doesn't bring it back either. In all cases the only request is the
  // fetch, and the screen then shows the backend's cart.
  test.each<[string, AppThunk<unknown>, CartItem[], string]>([
    ['a changed line', removeProducts(bread), now, changed(line('bread', '9'))],
    ['a changed cart', apiPostCartProductsRemoveAll(), now, strings('cart.notEmptied')],
    ['the new quantity', quantityIncrease(milk), [bread], strings('cart.removedElsewhere', { product: 'milk' })],
  ])('%s is neither removed nor sent', async (_, action, items, message) => {
    const { store, shown, names, dialogs } = openWithCart({ [CART]: cartWith(...items) });
    letCartAge();
    store.dispatch(action);
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    expect([names(), dialogs()]).toEqual([[CART], [message]]);
    expect(shown()).toEqual(items.map(({ name, qty }) => `${qty} ${name}`));
  });

  test('is not emptied if products were added while the app was asking', async () => {
    // The cart isn't old here, yet it is fetched: emptying needs a comparison with what the
    // customer was asked about.
    const { store, names, dialogs } = openWithCart({ [CART]: cartWith(...now) });
    store.dispatch(confirmEmptyingCart());
    // The third argument of `Alert.alert` holds the buttons. This presses the last one, which
    // confirms.
    jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.();
    await jest.advanceTimersByTimeAsync(0);
    expect([names(), dialogs()]).toEqual([[CART], [strings('cart.messageEmptyCart'), strings('cart.notEmptied')]]);
  });

  // Differences caused by this device's own pending requests must not open a dialog. With the bin,
  // the second "−" is dropped along with its line, so only 3 is sent. The tap on "+" counts from
  // the page's 7. The second 2 eggs find the first ones in the cart and become a change to 4.
  test.each<[string, FakeResponses, (AppThunk | AppThunk<unknown>)[], string[]]>([
    [
      '"−" twice and the bin',
      { [CHANGE]: cartWith(milk, line('bread', '3')), [REMOVE]: cartWith(milk) },
      [quantityDecrease(bread), quantityDecrease(bread), removeProducts(bread)],
      ['3 bread'],
    ],
    [
      'a quantity from a closed product page and "+"',
      { [CHANGE]: cartWith(milk, line('bread', '7')) },
      [buyOnOpenPage(bread, 7), quantityIncrease(bread)],
      ['7 bread', '8 bread'],
    ],
    [
      'two products from product pages that are closed early',
      { [ADD]: cartWith(milk, bread, line('eggs', '2')), [CHANGE]: cartWith(milk, bread, line('eggs', '4')) },
      [buyOnOpenPage(eggs, 2), buyOnOpenPage(eggs, 2)],
      ['2 eggs', '4 eggs'],
    ],
  ])("doesn't mean %s on this device, while the first request is pending", async (_, responses, actions, sent) => {
    const { store, hold, quantities, dialogs } = openWithCart(responses);
    // Holds the request whose response is listed first, so the order of the keys in the table
    // matters.
    const respond = hold(Object.keys(responses)[0] ?? '');
    for (const action of actions) {
      store.dispatch(action);
      // The first action gets a full second, so that its request has started. The others follow
      // without a pause.
      await jest.advanceTimersByTimeAsync(action === actions[0] ? SECOND : 0);
    }
    // Lets the timers of the later taps run out while the first request is still held.
    await jest.advanceTimersByTimeAsync(SECOND);
    respond();
    await jest.advanceTimersByTimeAsync(0);
    expect([quantities(), dialogs()]).toEqual([sent, []]);
  });

  test.each([
    ['home', 1],
    ['cart', 0],
  ] as const)("is refetched when the app returns, unless the scene does that: '%s'", async (scene, times) => {
    const { store, names, shown } = openWithCart({ [CART]: cartWith(...now) }, scene);
    store.dispatch(apiCallsComingFromBackground());
    await jest.advanceTimersByTimeAsync(0);
    // The cart scene fetches the cart itself, so a second request from here would be redundant.
    expect(names().filter((name) => name === CART)).toHaveLength(times);
    expect(shown()).toHaveLength(times === 1 ? now.length : 2);
  });

  test('is refetched at most once for several changes in a row, and not changed without a connection', async () => {
    const { store, names, shown, dialogs } = openWithCart({
      [CART]: cartWith(milk, bread),
      [CHANGE]: cartWith(milk, bread),
    });
    letCartAge();
    store.dispatch(quantityIncrease(milk));
    store.dispatch(quantityIncrease(bread));
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    // Both timers end at the same time. The first change fetches the cart, and the second finds it
    // fresh enough.
    expect([names(), dialogs()]).toEqual([[CART, CHANGE, CHANGE], []]);
    // Replaces the recording `fetch` for the rest of the test, so the number of names stays 3 from
    // here on.
    jest.mocked(global.fetch).mockRejectedValue(new TypeError('Network request failed'));
    letCartAge();
    store.dispatch(quantityIncrease(milk));
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    // The tapped 2 is given up and the last known quantity returns, with a single message about
    // the connection.
    expect([names().length, shown()]).toEqual([3, ['1 milk', '4 bread']]);
    expect(dialogs()).toEqual([strings('error.networkError')]);
  });
});

describe('the product page', () => {
  const eggs = { product_id: 'eggs', sku: 'eggs', name: 'Eggs', measure_unit: 'UN' } as const;
  // With this type, `putPageIntoCart` treats the page as an existing line and not as a product to
  // add.
  const fromCart = { ...bread, item_type: ItemType.CART };

  // A product that is already in the cart is changed through its line's id. A line that no longer
  // exists is added again, with an empty `item_id`.
  test.each([
    ['a product that is in the cart', { ...bread, item_id: undefined }, CHANGE, bread.item_id],
    ['a line of the cart', fromCart, CHANGE, bread.item_id],
    ['a line that was removed meanwhile', { ...fromCart, product_id: 'gone', item_id: 'gone' }, ADD, ''],
  ])('sends the right request for %s', async (_, product, request, item_id) => {
    const { store, sent } = openWithCart({ [request]: cartWith() });
    store.dispatch(setProductInfo(product));
    await store.dispatch(addToCart());
    // The array has one element, so this also fails if a second request is sent.
    expect(sent).toMatchObject([{ name: request, body: { productItemRequestList: { items: [{ item_id }] } } }]);
  });

  test.each([
    ['productDetail', [['lightBoxProduct', expect.objectContaining({ message: 'Added 1 article\nEggs' })]]],
    ['home', []],
  ] as const)('shows what was added, but only above the product page: %s', async (scene, opened) => {
    // The scene is the only difference between the cases. The product is added in both, but the
    // message would make no sense above another scene.
    const app = openWithCart({ [ADD]: [200, { items: [milk, bread, line('eggs', '1')] }] }, scene);
    app.store.dispatch(setProductInfo(eggs));
    await app.store.dispatch(addToCart());
    expect(app.shown()).toEqual(['1 milk', '4 bread', '1 eggs']);
    expect(app.opened).toEqual(opened);
  });

  test('shows the new quantity in the cart after "Modify"', async () => {
    const app = openWithCart({ [CHANGE]: cartWith(milk, line('bread', '2')) }, 'productDetail');
    app.store.dispatch(buyOnOpenPage(bread, 2));
    await jest.advanceTimersByTimeAsync(0);
    // Bread goes from 4 to 2, so the message tells the new quantity. "Added 2 articles" would be
    // wrong here.
    const message = strings('cart.changed', { product: 'bread', quantity: getUnitsLabel('2') });
    expect(app.opened).toEqual([['lightBoxProduct', expect.objectContaining({ message })]]);
  });

  test('shows a quantity that was typed on the product card just before', () => {
    const { store } = openWithCart();
    store.dispatch(setProductInfo({ ...bread, item_id: undefined }));
    store.dispatch(resetPageQuantity());
    store.dispatch(applyTypedQuantity(bread, '7'));
    // No time has passed and nothing was sent, so the 7 comes from the waiting quantity and not
    // from a response.
    expect(store.getState().ProductReducer.quantityUn).toBe(7);
  });

  test('shows a quantity that is saved after the page has opened', async () => {
    const { store } = openWithCart({ [CHANGE]: cartWith(milk, line('bread', '7')), [REMOVE]: cartWith(milk) });
    store.dispatch(setProductInfo({ ...bread, item_id: undefined, qty: undefined }));
    store.dispatch(resetPageQuantity());
    const shown = () => store.getState().ProductReducer.quantityUn;
    // Saves the quantity without using the page, which still has to follow the cart. After the
    // removal it falls back to 1.
    await store.dispatch(putLines([{ ...bread, qty: '7', options: [] }]));
    expect(shown()).toBe(7);
    await store.dispatch(removeProducts(bread));
    expect(shown()).toBe(1);
  });

  test('keeps a tap on "+" that follows "Modify" while the cart is being refetched', async () => {
    const { store, hold, quantities } = openWithCart({
      [CART]: cartWith(milk, bread),
      [CHANGE]: cartWith(milk, line('bread', '7')),
    });
    letCartAge();
    // Held before "Modify" is dispatched, so that the tap on "+" falls between the confirmation
    // and the request.
    const respond = hold(CART);
    store.dispatch(buyOnOpenPage(bread, 7));
    await jest.advanceTimersByTimeAsync(0);
    store.dispatch(quantityIncrease(bread));
    respond();
    await jest.advanceTimersByTimeAsync(2 * SECOND);
    // `sendLines` drops a waiting quantity only if it is the one that waited when "Modify" was
    // tapped. The later tap has another id, so it survives and is sent as 8.
    expect(quantities()).toEqual(['7 bread', '8 bread']);
  });

  test('warns if the phone has repeated the request, and the cart contains twice the quantity', async () => {
    // The page adds 1, but the response contains 2 eggs that weren't in the cart before. That is
    // how a repeated request is recognized.
    const { store, dialogs } = openWithCart({ [ADD]: cartWith(milk, bread, line('eggs', '2')) });
    store.dispatch(setProductInfo(eggs));
    await store.dispatch(addToCart());
    expect(dialogs()).toEqual([strings('cart.addedTwice')]);
  });

  // A guest can't know what is in the cart, so the chosen 2 is added to it: 4 + 2 = 6 bread. Eggs
  // are new and stay 2.
  test.each([
    ['a new product', eggs, 2],
    ['to the quantity of a product in the cart', { ...bread, item_id: undefined }, 6],
  ])("after a guest's login, adds %s, whatever was opened meanwhile", async (_, product, expected) => {
    const { store, opened, quantities, dialogs } = openWithCart({
      [ADD]: cartWith(bread, line('eggs', '2')),
      [CHANGE]: cartWith(line('bread', '6')),
      [CART]: cartWith(bread),
    });
    store.dispatch(setUserAccessToken(''));
    store.dispatch(clearDataCart());
    store.dispatch(setProductInfo(product));
    store.dispatch(setQuantities({ quantityUn: 2 }));
    await store.dispatch(addToCart('eggs', true));
    expect(quantities()).toEqual([]);
    expect(opened).toEqual([['authScene', expect.objectContaining({ addCart: true, productId: 'eggs' })]]);
    // Another product is open by the time of the login. The page saved in the login's parameters
    // must be used, not this one.
    store.dispatch(setProductInfo({ ...milk, item_id: undefined }));
    store.dispatch(setUserAccessToken('token'));
    await store.dispatch(continueAfterLogin(opened[0]?.[1] as LoginParams));
    expect([quantities(), dialogs()]).toEqual([[`${expected} ${product.product_id}`], []]);
  });

  test('shows the quantity from the cart as soon as the cart is fetched', async () => {
    const { store } = openWithCart({ [CART]: cartWith(bread) });
    store.dispatch(clearDataCart());
    // Neither the page nor the emptied cart has a quantity, so the 4 can only come from the
    // fetched cart.
    store.dispatch(setProductInfo({ ...bread, item_id: undefined, qty: undefined }));
    await store.dispatch(apiGetCart());
    expect(store.getState().ProductReducer.quantityUn).toBe(4);
  });
});

describe('a recipe', () => {
  // A weight is a text with three decimals and has to reach the backend unchanged. The option's
  // label is only for display and isn't sent.
  const flour = {
    ...line('flour', '0.500'),
    custom_options: [{ option_id: '1', option_value: 'fine', label: 'Kind' }],
  };

  test('is added to the quantities in the cart, once despite a double tap', async () => {
    const { store, sent, dialogs } = openWithCart({ [CHANGE]: cartWith(milk, bread), [ADD]: cartWith(milk, bread) });
    // Both calls are dispatched before either finishes. The second finds the cart loading and
    // returns without a request.
    const quickTaps = [1, 2].map(() => store.dispatch(addToCartFromRecipe([flour, { ...bread, qty: '2' }])));
    await Promise.all(quickTaps);
    // Existing lines are changed before new ones are added, so bread comes first, with 4 + 2 = 6.
    const items = [
      { item_id: bread.item_id, product_id: 'bread', qty: '6', options: [] },
      { item_id: '', product_id: 'flour', qty: '0.500', options: [{ option_id: '1', option_value: 'fine' }] },
    ];
    expect(sent.map(({ body }) => body)).toEqual(items.map((item) => ({ productItemRequestList: { items: [item] } })));
    // A recipe counts as a list, and both requests have to say so in their URL.
    expect(sent.every(({ url }) => url.includes('&fw=list'))).toBe(true);
    expect(dialogs()).toEqual(['The products were added to the cart']);
  });

  test('is added completely or not at all', async () => {
    const responses: FakeResponses = {
      [CHANGE]: cartWith(milk, bread),
      [ADD]: [400, { code: '-1', message: 'Sold out', items: [milk, bread] }],
    };
    const { store, quantities, dialogs } = openWithCart(responses);
    await store.dispatch(addToCartFromRecipe([flour, { ...bread, qty: '2' }]));
    // Bread is raised to 6, then flour is refused, so bread is set back to 4. A retry would
    // otherwise start from 6 and end at 8.
    expect(quantities()).toEqual(['6 bread', '0.500 flour', '4 bread']);
    expect(dialogs()).toEqual(['Sold out']);
  });

  test('shows after a network error that the products may have been added', async () => {
    const { store, dialogs } = openWithCart();
    await store.dispatch(addToCartFromRecipe([flour]));
    // Without a response, nobody knows whether the flour arrived. The usual network message could
    // tempt the customer to add it twice.
    expect(dialogs()).toEqual([strings('cart.mayBeAdded')]);
  });
});

test('closes the checkout if the cart turns out to be empty', async () => {
  const { store, opened, dialogs } = openWithCart({ [CART]: [200, { items: [] }] }, 'checkout');
  await store.dispatch(apiGetCart());
  // The checkout is left at once by resetting the navigation. The explanation follows within two
  // seconds, so no dialog is expected yet on the next line.
  expect(opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
  expect(dialogs()).toEqual([]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(dialogs()).toEqual([strings('checkout.cartEmptied')]);
});

test('stores a cart that arrives with an error code, and shows its message once', async () => {
  const message = 'There is no more milk';
  const { store, shown, dialogs } = openWithCart({ [CART]: [200, { items: [milk], code: '-5', message }] });
  // The error code doesn't make the fetch a failure: the result is 'done' each time. The second
  // response repeats the same message, which isn't shown again.
  for (const _ of [1, 2]) expect((await store.dispatch(apiGetCart({ showsError: true }))).is).toBe('done');
  expect(shown()).toEqual(['1 milk']);
  expect(dialogs()).toEqual([message]);
});
