/*
 * Runs the thunks of the cart screen in a test app and compares what reaches the fake backend,
 * which dialogs appear, which scenes open and what the store holds. The tests start from a
 * logged-in customer with ham and milk in the cart, and the request names double as keys of the
 * fake responses. Several tests dispatch a thunk without awaiting it, because they check how
 * changes, late responses and the checkout overlap. Emptying `sent` also empties `names()`, so a
 * test can look at its last step alone.
 */
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { setUserAccessToken } from '@/account/session/user.state';
import { strings } from '@/ui/texts';
import { chooseOption, quantityDecrease, quantityIncrease } from '../product/product.actions';
import { quantityIncrease as increaseLine } from './cartLine.actions';
import {
  startCheckout,
  saveLinePanel,
  loadCartScreen,
  openProductOfLine,
  loadLinePanel,
  removeLine,
} from './cartScreen.actions';
import { getCartLines } from './cart.lines';
import { type CartItem, setCartInfo } from './cart.state';

// Stops the clock: the app would refetch a cart that isn't new.
beforeEach(() => void jest.spyOn(Date, 'now').mockReturnValue(0));
// Also undoes the spy on RouteManager that one of the tests sets, so the next test sees the real
// scene again.
afterEach(() => jest.restoreAllMocks());

const vacuum = { label: 'Pack', option_value: 'vacuum', position: 2 };
/**
 * Lists Cut before Pack, while the product lists Pack first. Copying the values by index would
 * therefore select the wrong ones.
 */
const ham: CartItem = {
  item_id: '1',
  product_id: '7',
  sku: 'ham',
  name: 'Ham',
  qty: '0.300',
  measure_unit: 'KG',
  has_options: true,
  custom_options: [{ label: 'Cut', option_value: 'thin', position: 1 }, vacuum],
};
/**
 * Has no options, so loading its panel sends no request and the panel is filled from the line
 * alone.
 */
const milk: CartItem = { item_id: '2', product_id: '8', sku: 'milk', name: 'Milk', qty: '3', measure_unit: 'UN' };
const choice = (id: string, label: string, ...values: string[]) => ({
  id,
  label,
  options: values.map((value) => ({ option_value: value, option_label: value })),
});
/**
 * The order matters: Pack is option 0 and Cut is option 1 in the calls of chooseOption below.
 */
const hamOnSale = {
  product_id: '7',
  sku: 'ham',
  name: 'Ham',
  measure_unit: 'KG',
  product_options: { custom_options: [choice('b', 'Pack', 'box', 'vacuum'), choice('a', 'Cut', 'thin', 'thick')] },
};

const LOAD = 'GET catalog/product/7';
const CHANGE = 'PUT cart/products';
const REMOVE = 'POST cart/products/remove';

/**
 * The token logs the customer in; for a guest, loadCartScreen returns undefined without a request.
 * With a scene other than the cart, ifStillOnCartScreen skips whatever it wraps.
 */
function openWithCart(responses: FakeResponses, scene: SceneKey = 'cart') {
  const app = createTestApp(responses, scene);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo({ items: [ham, milk], subtotal_with_discount: '9,00 €' }));
  return app;
}

/**
 * Used with toMatchObject: fields that `line` leaves out aren't compared, but the request must
 * contain exactly one line.
 */
const changed = (line: object) => ({ name: CHANGE, body: { productItemRequestList: { items: [line] } } });

describe('the panel of a line', () => {
  test("keeps the line's other options when one changes", async () => {
    const { store, sent } = openWithCart({ [LOAD]: [200, hamOnSale], [CHANGE]: [200, { items: [ham, milk] }] });
    await store.dispatch(loadLinePanel(ham));
    store.dispatch(chooseOption(1, 'thick'));
    store.dispatch(quantityIncrease('GRS'));
    await store.dispatch(saveLinePanel());
    const options = [
      { option_id: 'b', option_value: 'vacuum' },
      { option_id: 'a', option_value: 'thick' },
    ];
    // Pack keeps the value of the line although only Cut was chosen. One step in grams adds 50 g:
    // 0.300 kg becomes 0.350 kg.
    expect(sent.at(-1)).toMatchObject(changed({ item_id: '1', product_id: '7', qty: '0.350', options }));
  });

  // Differs from ham in Cut alone, so choosing thick for ham gives two lines with the same
  // options.
  const thick = { ...ham, item_id: '3', qty: '0.500', custom_options: [{ option_value: 'thick' }, vacuum] };
  test.each<[string, FakeResponse, string[]]>([
    ['joins another line', [200, { items: [thick, milk] }], ['0.800', REMOVE]],
    ["can't be removed from its old place", [400, { items: [ham, thick, milk] }], ['0.800', REMOVE, '0.500']],
  ])('a line that gets the options of another one %s', async (_, removed, requests) => {
    const { store, sent } = openWithCart({
      [LOAD]: [200, hamOnSale],
      [CHANGE]: [200, { items: [ham, thick, milk] }],
      [REMOVE]: removed,
    });
    store.dispatch(setCartInfo({ items: [ham, thick, milk] }));
    await store.dispatch(loadLinePanel(ham));
    store.dispatch(chooseOption(1, 'thick'));
    // Forgets the request that loaded the product, since the whole list is compared below.
    sent.length = 0;
    await store.dispatch(saveLinePanel());
    const options = [{ option_value: 'vacuum' }, { option_value: 'thick' }];
    expect(sent).toMatchObject(
      requests.map((qty) =>
        qty === REMOVE ? { name: REMOVE, body: { itemsIds: ['1'] } } : changed({ item_id: '3', qty, options }),
      ),
    );
  });

  test('selects units or weight like the line', async () => {
    const grouped_options = [
      { product_id: '71', measure_unit: 'UN' },
      { product_id: '72', measure_unit: 'KG' },
    ];
    const pieces: CartItem = { ...ham, qty: '4', measure_unit: 'UN', custom_options: [] };
    const { store, sent } = openWithCart({
      [LOAD]: [200, { ...hamOnSale, product_options: { grouped_options } }],
      [CHANGE]: [200, { items: [ham, milk] }],
    });
    // Loads the line in kilograms first: a weight selection left over from it would send product
    // 72 instead of 71.
    await store.dispatch(loadLinePanel(ham));
    await store.dispatch(loadLinePanel(pieces));
    await store.dispatch(saveLinePanel());
    expect(sent.at(-1)).toMatchObject(changed({ item_id: '1', product_id: '71', qty: '4' }));
  });

  test('changes the line that was opened last, and ignores a stale response', async () => {
    const { store, sent } = openWithCart({ [LOAD]: [200, hamOnSale], [CHANGE]: [200, { items: [ham, milk] }] });
    // Not awaited, so that the ham's product arrives when the panel already belongs to the milk.
    const staleResponse = store.dispatch(loadLinePanel(ham));
    await store.dispatch(loadLinePanel(milk));
    await staleResponse;
    // Sends the quantity of 3 although nothing was changed: unlike the checkout, saveLinePanel
    // doesn't compare the panel with the line first.
    await store.dispatch(saveLinePanel());
    expect(sent.at(-1)).toMatchObject(changed({ item_id: '2', product_id: '8', qty: '3' }));
  });

  test("changes nothing if the product can't be fetched", async () => {
    const { store, names } = openWithCart({ [LOAD]: [400, {}] });
    await store.dispatch(loadLinePanel(ham));
    // saveLinePanel passes the page on without looking at loadFailed, so putPageIntoCart has to
    // stop it.
    await store.dispatch(saveLinePanel());
    expect(names()).toEqual([LOAD]);
    expect(store.getState().ProductReducer.loadFailed).toBe('refused');
  });
});

// The page gets dontLoadProduct because openProductOfLine fetches the product itself, and opens
// the page before the response is there.
test.each([
  [
    'with options opens the product page',
    ham,
    [['productDetail', expect.objectContaining({ dontLoadProduct: true, dontRefreshQuantity: true })]],
  ],
  ['without options opens nothing', milk, []],
])('a tap on a line %s', async (_, line, opened) => {
  const app = openWithCart({ [LOAD]: [200, hamOnSale] });
  await app.store.dispatch(openProductOfLine(line));
  expect(app.opened).toEqual(opened);
});

test.each([
  ['is sent first', [200, { items: [ham, { ...milk, qty: '4' }] }], '4'],
  ['is reset if the backend refuses it', [400, { items: [ham, milk] }], '3'],
] as [string, FakeResponse, string][])(
  'a quantity that was set just before the cart opens %s',
  async (_, response, qty) => {
    const app = openWithCart({ [CHANGE]: response, 'GET cart': [200, { items: [ham, { ...milk, qty }] }] });
    // Raises the milk from 3 to 4 in the app; the request is still waiting when the screen loads.
    app.store.dispatch(increaseLine(milk));
    await app.store.dispatch(loadCartScreen());
    // loadCartScreen doesn't await the flush, so this order shows that the change still goes out
    // before the fetch. Fetching first would bring back the old quantity.
    expect(app.names()).toEqual([CHANGE, 'GET cart']);
    expect(getCartLines(app.store.getState().CartReducer)[1]).toEqual({ ...milk, qty });
  },
);

describe('an order', () => {
  const LIMITS = 'GET velmarket-productlimit/checkconditions';
  const EXTRA_INFO = 'GET customer/extrainfo';
  const RESERVATION = 'GET timeslots/book';
  const SHIPPING = 'GET cart/shipping';
  const ADDRESSES = 'GET customer/addresses';
  // The reservation is refused even here, which doesn't stop an order.
  const success: FakeResponses = {
    [LIMITS]: [200],
    [EXTRA_INFO]: [200, { accept_politics: true }],
    [RESERVATION]: [400, {}],
    [SHIPPING]: [200, { cart_info: { items: [milk] } }],
    [ADDRESSES]: [200, { addresses: [] }],
    'GET cart': [200, { items: [ham, milk] }],
  };
  const CART = 'GET cart';
  const all = [LIMITS, EXTRA_INFO, RESERVATION, SHIPPING, ADDRESSES];
  const NETWORK_ERROR = strings('error.networkError');

  // Each row gives the responses that differ from `success`, then the expected requests, dialogs
  // and whether the checkout opens. A refusal by the limits or the shipping is followed by a new
  // fetch of the cart; a network error or refused addresses aren't.
  test.each([
    ['passes all checks, then opens the checkout', {}, all, [], true],
    ["doesn't need the customer's extra info", { [EXTRA_INFO]: [400, {}] }, all, [], true],
    [
      'is stopped by the limits for a customer',
      { [LIMITS]: [400, { code: '-1', message: 'Six each at most' }] },
      [LIMITS, CART],
      ['Six each at most'],
      false,
    ],
    ['shows a network error at the first check', { [LIMITS]: undefined }, [LIMITS], [NETWORK_ERROR], false],
    ['shows a network error at the last check', { [ADDRESSES]: undefined }, all, [NETWORK_ERROR], false],
    [
      'may need another shop',
      { [SHIPPING]: [200, { code: '-4', message: 'Not from here.' }] },
      [LIMITS, EXTRA_INFO, RESERVATION, SHIPPING, CART],
      ['Not from here.\nThis windows will be closed. Change of shop and retry again'],
      false,
    ],
    [
      'needs the addresses',
      { [ADDRESSES]: [400, {}] },
      all,
      ['Wow!, something has not gone as expected, please try again.'],
      false,
    ],
  ] as [string, FakeResponses, string[], string[], boolean][])('%s', async (_, responses, names, dialogs, isOpened) => {
    // A row's undefined replaces the response of `success` too, because a spread copies keys whose
    // value is undefined.
    const app = openWithCart({ ...success, ...responses });
    await app.store.dispatch(startCheckout());
    // Lets pending work finish, so that a late request or dialog would show up in the lists.
    await flushPromises();
    expect(app.names()).toEqual(names);
    expect(app.dialogs()).toEqual(dialogs);
    expect(app.opened.some(([key]) => key === 'checkout')).toBe(isOpened);
    // startCheckout sets this flag before it waits, so it has to be cleared on the failing paths
    // as well.
    expect(app.store.getState().CartReducer.isLoadingCondtions).toBe(false);
  });

  test.each([
    ['waits for', [200, { items: [ham, { ...milk, qty: '4' }] }], [CHANGE, ...all]],
    ['is stopped by the refusal of', [400, { code: '-1', message: 'Sold out', items: [ham, milk] }], [CHANGE]],
  ] as [string, FakeResponse, string[]][])('%s a change that was made just before', async (_, response, names) => {
    // Both ways to change a line must hold up the order. Each gets an app of its own, so the
    // requests don't mix.
    for (const change of [increaseLine(milk), saveLinePanel()]) {
      const app = openWithCart({ ...success, [CHANGE]: response });
      await app.store.dispatch(loadLinePanel(milk));
      void app.store.dispatch(change);
      // Without a line id, saveOpenPanel returns true at once. Waiting for the change and noticing
      // its refusal is thus up to flushCartChanges.
      await app.store.dispatch(startCheckout());
      expect(app.names()).toEqual(names);
      expect(app.store.getState().CartReducer.isLoadingCondtions).toBe(false);
    }
  });

  test('sends what is still in the open panel first, and stops if an option is missing there', async () => {
    const items = [ham, { ...milk, qty: '5' }];
    const app = openWithCart({
      ...success,
      [LOAD]: [200, hamOnSale],
      [CHANGE]: [200, { items }],
      [SHIPPING]: [200, { cart_info: { items: [ham, milk] } }],
    });
    await app.store.dispatch(loadLinePanel(milk));
    // Two steps from 3, to 4 and then to 5.
    for (const _ of [4, 5]) app.store.dispatch(quantityIncrease('UN'));
    // The panel of another line, which the customer has closed.
    await app.store.dispatch(startCheckout(ham.item_id));
    // The panel holds the milk but the id is the ham's, so the 5 stays unsent.
    expect(app.names()).toEqual(all);
    app.sent.length = 0;
    await app.store.dispatch(startCheckout(milk.item_id));
    expect(app.names()).toEqual([CHANGE, ...all]);
    expect(app.sent[0]).toMatchObject(changed({ item_id: milk.item_id, qty: '5' }));

    await app.store.dispatch(loadLinePanel(ham));
    // Clears Pack, which was vacuum. The order then ends with a dialog that names the option,
    // before any request.
    app.store.dispatch(chooseOption(0, ''));
    app.sent.length = 0;
    await app.store.dispatch(startCheckout(ham.item_id));
    expect([app.names(), app.dialogs()]).toEqual([[], [strings('product.selectCustomOption', { label: 'Pack' })]]);
  });

  test('ignores the open panel if the customer chooses another quantity elsewhere, while a change is pending', async () => {
    const app = openWithCart({ ...success, [REMOVE]: [200, { items: [milk] }] });
    await app.store.dispatch(loadLinePanel(milk));
    // Goes from 3 to 4 and back to 3, so the panel matches the line when the checkout starts.
    for (const change of [quantityIncrease, quantityDecrease]) app.store.dispatch(change('UN'));
    void app.store.dispatch(removeLine(ham));
    const checkout = app.store.dispatch(startCheckout(milk.item_id));
    // savePanel has made its comparison by now. If it compared only after the removal, this 4
    // could make the panel's 3 look like a change and send it.
    app.store.dispatch(increaseLine(milk));
    await checkout;
    // The 4 isn't sent either, as it was chosen after startCheckout had called flushCartChanges.
    expect(app.names()).toEqual([REMOVE, ...all]);
  });

  test('shows that another device has emptied the cart', async () => {
    const app = openWithCart({
      ...success,
      [SHIPPING]: [400, { code: '-1', message: 'Your cart is empty.' }],
      [CART]: [200, { items: [] }],
    });
    // The refused shipping makes prepareAndOpenCheckout refetch the cart, which replaces ham and
    // milk with the empty one.
    await app.store.dispatch(startCheckout());
    expect(getCartLines(app.store.getState().CartReducer)).toEqual([]);
    expect(app.dialogs()).toEqual(['Your cart is empty.']);
  });

  test('continues below a modal that opens meanwhile', async () => {
    const app = openWithCart(success);
    // The order goes on because ifStillOnCartScreen asks for the scene behind the modal; comparing
    // the current scene would end it here.
    jest.spyOn(RouteManager, 'currentScene').mockReturnValue('lightBoxScheduleReservationRenew');
    await app.store.dispatch(startCheckout());
    expect(app.opened.map(([key]) => key)).toEqual(['checkout']);
  });

  test("doesn't open the checkout if the customer has left the cart", async () => {
    const app = openWithCart(success, 'home');
    await app.store.dispatch(startCheckout());
    expect([app.names(), app.opened]).toEqual([[], []]);
  });
});

test('refetches the points after each change of the cart, and ignores stale responses', async () => {
  const TOTAL = 'GET vemitos/customer/totalvemitosplusquote';
  const responses: Record<string, readonly [number, object]> = {
    [TOTAL]: [200, { vemitos: '90' }],
    'GET vemitos/rewards': [200, { items: [] }],
    'POST cart/products/remove': [200, { items: [] }],
  };
  const { store, names, hold } = openWithCart(responses);
  store.dispatch(getGlobalConfigSuccess({ vemitos_accumulated_enabled: true }));
  const respondFirst = hold(TOTAL);
  // Can't be awaited yet: removeLine waits for the points, and their response is held back.
  const first = store.dispatch(removeLine(milk));
  await flushPromises();
  // The first total was requested while the backend said 90. Its late response must not overwrite
  // the 60 that the second removal fetches.
  responses[TOTAL] = [200, { vemitos: '60' }];
  await store.dispatch(removeLine(ham));
  respondFirst();
  await first;
  expect(names().slice(0, 2)).toEqual(['POST cart/products/remove', TOTAL]);
  expect(store.getState().CheckoutReducer.totalVemitosUpdated).toBe(60);
});

test('subtracts the points of a reward that was chosen on another phone, even if the cart arrives late', async () => {
  const bags = { id: '1', name: 'Bags', vemitos_qty: '10', type: '0' };
  const { store, hold } = openWithCart({
    'GET cart': [200, { items: [milk], vemitos_rewards_quote: [bags] }],
    'GET vemitos/customer/totalvemitosplusquote': [200, { vemitos: '90' }],
    'GET vemitos/rewards': [200, { items: [bags] }],
  });
  store.dispatch(getGlobalConfigSuccess({ vemitos_accumulated_enabled: true }));
  const respondCart = hold('GET cart');
  // Awaiting this would never end, since the cart arrives only after respondCart is called.
  void store.dispatch(loadCartScreen());
  await flushPromises();
  respondCart();
  await flushPromises();
  // 90 points minus 10 for the bags. The points are fetched after the cart, so its chosen reward
  // is known by then.
  expect(store.getState().CheckoutReducer.totalVemitosUpdated).toBe(80);
});
