/*
 * Plays customers who act at random against an in-memory sandbox backend, and checks that the app
 * and the backend agree in the end. Each seed opens one shop: a mocked `fetch` delays, refuses or
 * loses requests before or after the sandbox server handles them, while the customer keeps tapping
 * without waiting. All waits run on fake timers, so time passes only when the test advances it.
 * When everything has settled, one more change loses its response, and the store is compared with
 * the cart that the server holds.
 */
import { Hono } from 'hono';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import type { AppThunk } from '@/app/store';
import { cartOperations } from '../../../sandbox/cart';
import { catalogOperations } from '../../../sandbox/catalog';
import { articles } from '../../../sandbox/catalog/articles';
import { toProduct } from '../../../sandbox/catalog/products';
import { resetState } from '../../../sandbox/state';
import {
  toggleMeasure,
  chooseOption,
  loadProductPage,
  quantityIncrease as increaseOnPage,
  setProductInfo,
} from '../product/product.actions';
import { getPageOptions, getProductInCart, isGrouped } from '../product/product.rules';
import { type Product, clearDataProduct } from '../product/product.state';
import { isAtMinimum } from '../product/quantity.rules';
import { addToCartFromList } from '../productsList/productCard.actions';
import { addToCart } from './addToCart.actions';
import {
  apiPostCartProductsRemoveAll,
  quantityDecrease,
  quantityIncrease,
  applyTypedQuantity,
  removeProducts,
} from './cartLine.actions';
import { getCartLines } from './cart.lines';
import { saveLinePanel, loadCartScreen, loadLinePanel } from './cartScreen.actions';
import type { Cart, CartItem } from './cart.state';

/** `PURCHASES=200 npx jest purchases` runs 200 random purchases. */
const PURCHASES = Number(process.env.PURCHASES ?? 8);

/**
 * Handles requests in memory through `server.fetch`, so no network is involved.
 */
const server = new Hono();
for (const { method, path, respond } of [...cartOperations, ...catalogOperations])
  server.on(method, path, ({ req }) => respond(req));

/**
 * Matches the start of the name and takes the first such article. It throws if there is none, so
 * that a renamed article fails at once instead of giving an undefined product.
 */
function productNamed(name: string): Product {
  const article = articles.find((article) => article.name.startsWith(name));
  if (!article) throw new Error(`There is no ${name}`);
  return toProduct(article, { store: 'velmarket_gc', language: 'es' });
}

/** Sold by units. The sandbox has only five of the first product in stock. */
const byUnits = [
  productNamed('Leche fresca de cabra'),
  productNamed('Yogur natural'),
  productNamed('Aceite de oliva'),
] as const;
/** Product cards can't add these: one is sold by weight, one by weight or units, and one has options. */
const onPageOnly = [productNamed('Sandía'), productNamed('Manzana roja'), productNamed('Vieja')] as const;

/** Returns a generator of random numbers below 1. The same seed gives the same numbers. */
function randomNumbers(seed: number) {
  // The only state of the generator. Each call adds a constant to it and scrambles a copy, so the
  // numbers depend only on the seed and on how many were drawn before.
  let state = seed;
  return () => {
    // `| 0` wraps the sum to 32 bits. Without it the state would grow until additions lose
    // precision.
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // `>>> 0` makes the number unsigned, from 0 to 2 ** 32 - 1, so the quotient is at least 0 and
    // below 1. Without it, results could be negative.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * Uses `setTimeout`, which is fake during a test: the promise resolves only when the test advances
 * the clock.
 */
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * Changes a line through its panel in the cart. The panel must be loaded before the increase and
 * saved after it, so both steps are awaited. A line in kilograms is raised in grams.
 */
const changeInCart =
  (line: CartItem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(loadLinePanel(line));
    dispatch(increaseOnPage(line.measure_unit === 'KG' ? 'GRS' : 'UN'));
    await dispatch(saveLinePanel());
  };
/**
 * Stands in where an action needs a cart line but the cart is empty.
 */
const doNothing: AppThunk = () => undefined;

/**
 * Opens the app for a customer who acts at random. The backend is slow, refuses requests, and loses requests and
 * responses.
 */
function openShop(seed: number) {
  // The customer and the backend draw from this one generator, so an extra draw anywhere changes
  // everything that follows for the same seed.
  const next = randomNumbers(seed);
  // Gives a whole number from 0 to `limit - 1`: `below(4)` with 0.8 is 3. `below(0)` is 0.
  const below = (limit: number) => Math.floor(limit * next());
  // Gives each argument the same chance; repeating an argument raises its chance. The arguments
  // are evaluated before the choice, so actions that aren't chosen have drawn their random numbers
  // too.
  const oneOf = <Value>(first: Value, ...others: Value[]): Value =>
    [first, ...others][below(others.length + 1)] ?? first;

  const { store } = createTestApp({}, 'productsLists');
  const { dispatch, getState } = store;
  dispatch(setUserAccessToken('sandbox-ana'));
  dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_gc' }));
  // Reads the store at each call, so callers see the lines as they are at that moment.
  const lines = () => getCartLines(getState().CartReducer);

  // `fate` is looked up again for each request, which lets the test replace it later. `faults`
  // collects problems for one check at the end.
  const backend = { fate: next, pending: 0, faults: [] as string[] };
  const respond = async (request: Request): Promise<Response> => {
    // One number decides the outcome: below 0.1 the request never reaches the server, below 0.2 it
    // is refused, and below 0.3 the server handles it but the app sees a failure. 0.25 therefore
    // changes the cart without the app being told.
    const fate = backend.fate();
    await wait(below(3000));
    if (fate < 0.1) throw new TypeError('The request was lost');
    if (fate < 0.2) return Response.json({ code: '-1', message: 'Not now' }, { status: 400 });
    const response = await server.fetch(request);
    if (response.status > 400) backend.faults.push(`${request.method} ${request.url}: ${response.status}`);
    await wait(below(3000));
    if (fate < 0.3) throw new TypeError('The response was lost');
    return response;
  };
  jest.mocked(global.fetch).mockImplementation(async (input, options) => {
    const request = new Request(String(input), options);
    if (!request.url.includes('/V1/cart')) return respond(request);
    // Cart requests must run one at a time. An overlap is recorded rather than thrown, because to
    // the app a rejected `fetch` would look like a lost request.
    if (++backend.pending > 1) backend.faults.push(`${request.method} ${request.url} doesn't wait`);
    // `finally` lowers the count after failures too. Otherwise one lost request would make all
    // later cart requests count as overlapping.
    return respond(request).finally(() => void (backend.pending -= 1));
  });

  // Decides by the cart at the moment of the call: a product without a line is added, an existing
  // line is raised, lowered or given a typed quantity from 0 to 14. At the minimum quantity,
  // lowering means removing.
  const tapCard = (product: Product): AppThunk<unknown> => {
    const line = getProductInCart(product, lines());
    if (!line) return addToCartFromList(product);
    const decrease = isAtMinimum(line) ? removeProducts(line) : quantityDecrease(line);
    return oneOf<AppThunk<unknown>>(quantityIncrease(line), decrease, applyTypedQuantity(line, String(below(15))));
  };
  // Fills the page from the given product, and picks a random value for each option. The product
  // must be set first, because the options are read from the state it produces.
  const openPage =
    (product: Product): AppThunk =>
    (dispatch) => {
      dispatch(clearDataProduct());
      dispatch(setProductInfo(product));
      if (isGrouped(product)) dispatch(toggleMeasure(oneOf('UN', 'KG')));
      for (const [index, { options }] of getPageOptions(getState().ProductReducer).entries()) {
        dispatch(chooseOption(index, options[below(options.length)]?.option_value ?? ''));
      }
      void dispatch(loadProductPage({ dontLoadProduct: true }));
    };
  // Taps zero to three times, then adds to the cart without waiting for the page to finish
  // loading.
  const buyOnPage =
    (product: Product): AppThunk =>
    (dispatch) => {
      dispatch(openPage(product));
      for (let taps = below(4); taps > 0; taps--) dispatch(increaseOnPage(oneOf('UN', 'KG', 'GRS')));
      void dispatch(addToCart());
    };
  return {
    store,
    lines,
    backend,
    openPage,
    tapCard,
    async act() {
      // Takes a random line: with three lines and a draw of 1, the slice starts at the second. An
      // empty cart gives `undefined`.
      const [line] = lines().slice(below(lines().length));
      const action = oneOf<AppThunk<unknown>>(
        buyOnPage(oneOf(...byUnits, ...onPageOnly)),
        ...Array.from({ length: 6 }, () => tapCard(oneOf(...byUnits))),
        buyOnPage(oneOf(...onPageOnly)),
        line ? changeInCart(line) : doNothing,
        line ? removeProducts(line) : doNothing,
        loadCartScreen(),
        below(10) === 0 ? apiPostCartProductsRemoveAll() : doNothing,
      );
      // Isn't awaited, so the next action can start while this one still has requests pending.
      void dispatch(action);
      // Two of three pauses are shorter than 400 ms, while a response can take almost 6 seconds,
      // so actions pile up. The async variant also lets promise callbacks run between timers.
      await jest.advanceTimersByTimeAsync(oneOf(below(400), below(400), below(6000)));
    },
    /** Fetches the backend's cart. */
    async fetchCart(): Promise<Cart> {
      // Goes straight to the server with the same customer as the app, so this request is never
      // delayed, lost or counted.
      const headers = { Authorization: 'Bearer sandbox-ana' };
      const address = 'http://sandbox/rest/velmarket_gc/app/V1/cart?apiVersion=12';
      return (await server.fetch(new Request(address, { headers }))).json();
    },
  };
}

// The sandbox keeps its state between tests, so each purchase starts by resetting it.
beforeEach(() => {
  resetState();
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Includes the line id, so that a line with the right product but another id fails the comparison.
 * Order counts too.
 */
const summaryOf = (lines: readonly CartItem[]) => lines.map(({ item_id, name, qty }) => `${item_id}: ${qty} ${name}`);

const seeds = Array.from({ length: PURCHASES }, (_, index) => index + 1);

test.each(seeds)(
  'purchase %i: the cart, the product cards and the product pages match the backend in the end',
  async (seed) => {
    const { store, lines, backend, openPage, tapCard, act, fetchCart } = openShop(seed);
    for (let step = 0; step < 40; step++) await act();
    // Lets pending requests finish before their fates are fixed below.
    await jest.advanceTimersByTimeAsync(200_000);
    // The app refetches the cart. The last change reaches the backend, but its response gets lost.
    const fates = [1, 0.25];
    // The first request is answered, the second gets 0.25 and loses its response, and all later
    // ones are answered.
    backend.fate = () => fates.shift() ?? 1;
    store.dispatch(tapCard(byUnits[0]));
    await jest.advanceTimersByTimeAsync(30_000);

    const { items = [], subtotal } = await fetchCart();
    expect(backend.faults).toEqual([]);
    expect(summaryOf(lines())).toEqual(summaryOf(items));
    const { isLoading, quantities, cart: shown } = store.getState().CartReducer;
    expect([isLoading, quantities, shown?.subtotal]).toEqual([false, {}, subtotal]);
    for (const product of byUnits) {
      const line = items.find(({ product_id }) => product_id === product.product_id);
      // Both sides are `undefined` if the product isn't in the cart.
      expect(getProductInCart(product, lines())?.qty).toBe(line?.qty);
      store.dispatch(openPage(product));
      // The page must start with the quantity in the cart, or with the minimum order if there is
      // no line.
      expect(String(store.getState().ProductReducer.quantityUn)).toBe(line?.qty ?? product.min_order_qty);
    }
  },
);
