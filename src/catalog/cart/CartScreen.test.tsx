/*
 * Checks the cart screen against a real store and a fake backend: what guests and customers see,
 * the totals, the advice about points, and when a line's panel saves its changes. `open` prepares
 * the store and renders the screen; the tests then press buttons, swap responses or hide the
 * screen, and compare the texts and requests that result. Timers are fake, so batched rows and
 * delayed requests need a test to advance the clock.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { renderWithStore } from '@/app/store/renderWithStore';
import type { Reward } from '@/checkout/rewards/rewards.rules';
import { announceToScreenReader } from '@/platform/announce';
import { toggleReward } from '@/checkout/rewards/rewardsSelection.actions';
import { setProductInfo } from '../product/product.actions';
import { CartScreen } from './CartScreen';
import { quantityIncrease } from './cartLine.actions';
import { type Cart, type CartItem, setCartInfo } from './cart.state';

// Replaced by a mock so that a test can read which announcements were made.
jest.mock('@/platform/announce', () => ({ announceToScreenReader: jest.fn() }));
/**
 * The name has to begin with "mock": Jest hoists `jest.mock` above the declarations and refuses
 * other outside variables in its factory.
 */
let mockIsShown = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Read at each call, so a new value has an effect from the next render on.
  useIsFocused: () => mockIsShown,
}));

/**
 * `item_id` differs from `product_id`, so code that mixes up the two ids fails here. `more` is
 * spread last and can override each default.
 */
const line = (name: string, more: Partial<CartItem> = {}): CartItem => ({
  item_id: `line of ${name}`,
  product_id: name,
  sku: name,
  name,
  qty: '3',
  measure_unit: 'UN',
  ...more,
});
const milk = line('Milk');
/**
 * Unlike milk, it is sold by weight and has options. The panel tests provide a product response
 * for it, but none for milk.
 */
const ham = line('Ham', { measure_unit: 'KG', qty: '0.300', has_options: true });

const CART = 'GET cart';

/** Waits for the last rows: a list renders its rows in batches. */
const finishRendering = () => act(() => jest.advanceTimersByTimeAsync(200));

/**
 * Removes `readonly`, so that a test can swap a response after the screen has opened.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };
type Options = { cart?: Cart; responses?: Changing; isGuest?: boolean; config?: GlobalConfig };

/**
 * Without `responses`, the backend returns the same cart that is put into the store, so the first
 * load doesn't change what is shown.
 */
async function open({ cart, responses = { [CART]: [200, cart] }, isGuest, config }: Options) {
  const app = createTestApp(responses, 'cart');
  const { dispatch } = app.store;
  // Login, cart and configuration are dispatched before rendering, because the screen starts
  // loading as soon as it is mounted and focused.
  if (!isGuest) dispatch(setUserAccessToken('token'));
  if (cart) dispatch(setCartInfo(cart));
  if (config) dispatch(getGlobalConfigSuccess(config));
  const { rerender } = renderWithStore(app.store, <CartScreen />);
  await finishRendering();
  // Imitates another scene that covers or uncovers the cart while it stays mounted. The new render
  // is what makes the screen read the changed focus.
  const setShown = async (isShown: boolean) => {
    mockIsShown = isShown;
    rerender(<CartScreen />);
    await finishRendering();
  };
  return { ...app, setShown };
}

const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await finishRendering();
};
/**
 * The comma after the name matters: it selects the button that opens or closes the panel, whose
 * label goes on after the name, and not the panel's own "Modify, Milk", which ends there.
 */
const openPanel = (name: string) => press(new RegExp(`^Modify, ${name}, `));
const hasButton = (name: string | RegExp) => screen.queryByRole('button', { name }) !== null;

beforeEach(() => jest.useFakeTimers());
// Some tests end with the screen hidden, so the focus is reset, or the next test would start with
// an unfocused cart.
afterEach(() => {
  mockIsShown = true;
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("a line stays visible if its quantity is missing, but the quantity can't be changed", async () => {
  // Sends the quantity under another key, so the line arrives without `qty`.
  const { qty, ...renamed } = milk;
  const { names, store } = await open({ responses: { [CART]: [200, { items: [{ ...renamed, quantity: qty }] }] } });
  expect(screen.getByText('Milk')).toBeTruthy();
  expect(console.log).toHaveBeenCalledWith('GET_CART: items.0.qty');
  store.dispatch(quantityIncrease(milk));
  // Two seconds are enough for a changed quantity to be sent, as the test of the announced total
  // shows. That the first load is still the only request means that the increase was ignored.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(names()).toEqual([CART]);
});

test('hides a stored cart from a guest', async () => {
  const { names } = await open({ cart: { items: [milk] }, isGuest: true });
  expect(screen.getByText("You haven't add products to your cart yet")).toBeTruthy();
  expect(screen.queryByText('Milk')).toBeNull();
  expect([hasButton('Clear'), hasButton('Make an Order')]).toEqual([false, false]);
  // A guest's cart isn't even requested.
  expect(names()).toEqual([]);
});

test('after a failed request, offers a retry instead of calling the cart empty', async () => {
  const responses: Changing = { [CART]: [400, {}] };
  await open({ responses });
  expect(screen.queryByText("You haven't add products to your cart yet")).toBeNull();
  // The fake backend looks up the response when a request arrives, so this one answers the retry.
  responses[CART] = [200, { items: [milk] }];
  await press('Retry');
  expect(screen.getByText('Milk')).toBeTruthy();
});

test("shows the new store's cart if the request failed because the old store was removed", async () => {
  const responses: Changing = { [CART]: [404, { code: '-9' }] };
  const { store } = await open({ responses });
  responses[CART] = [200, { items: [milk] }];
  // Changing the store code is enough to load the cart again; nobody presses "Retry".
  act(() => void store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_tf' })));
  await finishRendering();
  expect(screen.getByText('Milk')).toBeTruthy();
  expect(hasButton('Retry')).toBe(false);
});

// Each row gives cart fields, a text and whether it must appear. A discount needs both an amount
// and a description. The same 100 points are worded as a count for a product sold by unit, but per
// 100 g for one sold by KG.
test.each([
  ['a discount', { total_discount_amount: '-1,00 €', discount_description: '3 for 2' }, 'See discounts', true],
  ['a discount without a name', { total_discount_amount: '-1,00 €' }, 'See discounts', false],
  [
    'an anniversary',
    { extra_info: [{ code: 'anniversary', info: [{ key: 'qty', value: '2 cards' }] }] },
    '2 cards',
    true,
  ],
  ['99 points', { items: [line('Milk', { has_vemitos: true, vemitos_qty: '99' })] }, '99 Vemitos', true],
  ['100 points', { items: [line('Milk', { has_vemitos: true, vemitos_qty: '100' })] }, '100 Vemitos', true],
  [
    '100 points by weight',
    { items: [line('Ham', { has_vemitos: true, vemitos_qty: '100', measure_unit: 'KG' })] },
    '1 vemito x 100 g',
    true,
  ],
])('shows or hides the text for %s', async (_, cart, text, isShown) => {
  // The row's fields come last, so a row with its own `items` replaces the milk.
  await open({ cart: { items: [milk], ...cart } });
  expect(screen.queryByText(text) !== null).toBe(isShown);
});

// The limits below are 100 for store pickup, 200 for delivery and 25 for the pick-up point. With
// 25 points, 100 - 25 = 75 and 200 - 25 = 175 are missing, and the pick-up point is free because
// its limit is just reached. With 99.9 points, the text must say 0.1, although plain
// floating-point subtraction gives 0.0999….
test.each([
  ['25', ['75 Vemitos To pickup for free', '175 Vemitos To free shipping', 'Free pick-up point', 'Te faltan']],
  ['99.9', ['0.1 Vemitos To pickup for free', '100.1 Vemitos To free shipping', 'Free pick-up point', 'Te faltan']],
  ['200', ['Free store pickup', 'Free home delivery', 'Free pick-up point']],
])('with %s points, shows how many are missing for free delivery', async (total_vemitos_qty, texts) => {
  // Limits arrive as strings or as numbers, and both have to work.
  const { opened } = await open({
    cart: { items: [milk], total_vemitos_qty },
    config: {
      pickup_vemitos_enabled: true,
      pickup_vemitos_limit: '100',
      delivery_vemitos_enabled: true,
      delivery_vemitos_limit: 200,
      pickup_point_vemitos_enabled: true,
      pickup_point_vemitos_limit: '25',
    },
  });
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
  // The heading must appear exactly when something is missing, so the row with 200 points expects
  // it to be absent.
  expect(screen.queryByText('Te faltan') !== null).toBe(texts.includes('Te faltan'));
  // A tap opens nothing, because no page about points is configured.
  fireEvent.press(screen.getByText('Free pick-up point'));
  expect(opened).toEqual([]);
});

/**
 * The id also serves as name and cart text, so the expected sentences can use it directly.
 */
const reward = (id: string, vemitos_qty: string) => ({
  id,
  name: id,
  cart_text: id,
  vemitos_qty,
  type: '0' as const,
});

// The advice combines three responses: the customer's points, the rewards on offer, and the cart
// with the rewards already chosen.
describe('points that buy rewards', () => {
  const TOTAL = 'GET vemitos/customer/totalvemitosplusquote';
  const REWARDS = 'GET vemitos/rewards';
  const bags = reward('bags', '10');
  const [loaf, cake, coupon] = [reward('a loaf', '150'), reward('a cake', '150'), reward('a coupon', '200')];
  // The coupon costs more than the loaf and the cake but comes before them, and the expected texts
  // keep that order. The gift for 0 points appears in no text.
  const all = [bags, coupon, loaf, cake, reward('a free gift', '0')];
  const reward_text = {
    vemitos_use_text: 'They buy',
    vemitos_left_text: 'Still missing: ',
    vemitos_achieve_text: 'You could get',
  };

  // Chosen rewards use up points: of 20, the bags take 10, so a loaf for 150 lacks 140. The bags
  // are then no longer suggested, unless `keepsChosen` is set, which names them with the remaining
  // 10. A chosen reward without a price takes nothing, so 150 - 20 = 130 are missing. If every
  // reward is chosen, there is no advice.
  test.each<[vemitos: string, chosen: Reward[], dialogs: string[], keepsChosen?: boolean]>([
    ['0', [], ['Still missing: 10 vemitos. You could get bags']],
    ['100', [], ['You have 100 vemitos. They buy bags', 'Still missing: 50 vemitos. You could get a loaf or a cake']],
    [
      '149.9',
      [],
      ['You have 149.9 vemitos. They buy bags', 'Still missing: 0.1 vemito. You could get a loaf or a cake'],
    ],
    ['200', [], ['You have 200 vemitos. They buy bags, a coupon, a loaf or a cake']],
    ['20', [bags], ['Still missing: 140 vemitos. You could get a loaf or a cake']],
    [
      '20',
      [bags],
      ['You have 10 vemitos. They buy bags', 'Still missing: 140 vemitos. You could get a loaf or a cake'],
      true,
    ],
    ['900', all, []],
    [
      '20',
      [{ ...reward('a gift', ''), vemitos_qty: undefined }],
      ['You have 20 vemitos. They buy bags', 'Still missing: 130 vemitos. You could get a loaf or a cake'],
    ],
  ])('shows the advice for %s points', async (vemitos, chosen, dialogs, keepsChosen = false) => {
    const cart = { items: [milk], vemitos_rewards_quote: chosen };
    await open({
      cart,
      responses: { [CART]: [200, cart], [TOTAL]: [200, { vemitos }], [REWARDS]: [200, { items: all }] },
      config: {
        vemitos_accumulated_enabled: true,
        reward_text: { ...reward_text, exclude_selected_rewards: keepsChosen },
      },
    });
    for (const text of dialogs) expect(screen.getByText(text)).toBeTruthy();
    // Counts all sentences of this form, so an unexpected extra one fails the test, too.
    expect(screen.queryAllByText(/ vemitos?\. /)).toHaveLength(dialogs.length);
  });

  test('shows all points again after leaving the checkout, whatever rewards were selected there', async () => {
    const cart = { items: [milk] };
    const { setShown, store } = await open({
      cart,
      responses: { [CART]: [200, cart], [TOTAL]: [200, { vemitos: 150 }], [REWARDS]: [200, { items: [loaf] }] },
      config: { vemitos_accumulated_enabled: true, reward_text },
    });
    // The loaf costs all 150 points, so selecting it while the cart is hidden would leave none.
    // Coming back must show the full 150 again.
    await setShown(false);
    act(() => store.dispatch(toggleReward(loaf)));
    await setShown(true);
    expect(screen.getByText('You have 150 vemitos. They buy a loaf')).toBeTruthy();
  });

  test("shows no advice if the points can't be fetched", async () => {
    const cart = { items: [milk] };
    const { dialogs } = await open({
      cart,
      responses: { [CART]: [200, cart], [TOTAL]: [400, {}], [REWARDS]: [200, { items: all }] },
      config: { vemitos_accumulated_enabled: true, reward_text },
    });
    expect(screen.queryByText(/ vemitos?\. /)).toBeNull();
    // The failure stays silent: the advice is left out and no dialog appears.
    expect(dialogs()).toEqual([]);
  });
});

test('screen readers say a changed total once, but not the first one', async () => {
  const cart = { items: [milk], subtotal_with_discount: '9,00 €' };
  const saved = { items: [{ ...milk, qty: '5' }], subtotal_with_discount: '15,00 €' };
  const { store } = await open({ cart, responses: { [CART]: [200, cart], 'PUT cart/products': [200, saved] } });
  // Forgets earlier calls, so that the comparison at the end covers only what follows the change.
  jest.mocked(announceToScreenReader).mockClear();
  // Two quick increases, from 3 to 5, are sent together and lead to a single announcement.
  for (const _ of [4, 5]) act(() => store.dispatch(quantityIncrease(milk)));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  await finishRendering();
  expect(jest.mocked(announceToScreenReader).mock.calls).toEqual([['Total: 15,00 €']]);
});

describe('the panel of a line', () => {
  const LOAD = 'GET catalog/product/Ham';
  // Returns the lines whose panel is open, recognized by the remove link inside it.
  const removable = () => [milk, ham].filter(({ name }) => screen.queryByLabelText(`Remove article, ${name}`));
  const cart = { items: [milk, ham] };

  test('is open for one line at a time, and keeps its quantity while another screen shows another product', async () => {
    const { store, setShown } = await open({ cart, responses: { [CART]: [200, cart], [LOAD]: [200, ham] } });
    const seen = [];
    // Ham comes twice in a row because a second press closes its panel, hence the empty third
    // result.
    for (const name of ['Milk', 'Ham', 'Ham', 'Milk']) {
      await openPanel(name);
      seen.push(removable());
    }
    expect(seen).toEqual([[milk], [ham], [], [milk]]);
    await press('+, Milk');
    await setShown(false);
    // Cart panels and product pages share the product in the store. While it holds bread, milk's
    // panel must disappear, and it must return with the unsaved 4 once the cart is shown again.
    act(() => store.dispatch(setProductInfo({ product_id: 'Bread', name: 'Bread' })));
    expect(removable()).toEqual([]);
    await setShown(true);
    expect(removable()).toEqual([milk]);
    expect(screen.getByDisplayValue('4')).toBeTruthy();
  });

  // Each row closes the panel in its own way and lists the HTTP methods expected afterwards: one
  // PUT that saves the line, or one POST that removes it.
  test.each<[string, (setShown: (isShown: boolean) => Promise<void>) => Promise<void> | void, string[]]>([
    ['another one opens', () => openPanel('Bread'), ['PUT']],
    ['it closes', () => openPanel('Milk'), ['PUT']],
    ['the cart closes', () => screen.unmount(), ['PUT']],
    ['another scene covers the cart', (setShown) => setShown(false), ['PUT']],
    [
      'it closes while "Modify" is sending them',
      async () => {
        // The response to this save is held back, so the panel closes while the request is still
        // under way; a second PUT would be a duplicate.
        await press('Modify, Milk');
        await openPanel('Milk');
      },
      ['PUT'],
    ],
    [
      'the cart closes, unless the line is being removed',
      () => {
        // Uses `fireEvent` directly, because `press` would advance the timers before the screen is
        // unmounted.
        fireEvent.press(screen.getByLabelText('Remove article, Milk'));
        screen.unmount();
      },
      ['POST'],
    ],
  ])('saves its changes once when %s', async (_, close, methods) => {
    const [saved, bread] = [{ ...milk, qty: '4' }, line('Bread')];
    const { hold, sent, dialogs, setShown } = await open({
      cart: { items: [milk, bread] },
      responses: {
        [CART]: [200, { items: [milk, bread] }],
        'PUT cart/products': [200, { items: [saved, bread] }],
        'POST cart/products/remove': [200, { items: [bread] }],
      },
    });
    await openPanel('Milk');
    await press('+, Milk');
    // Emptied in place, since the fake backend goes on adding to this same array. Requests made
    // while opening no longer count.
    sent.length = 0;
    // Held before the panel closes and released after it, so that closing always meets unanswered
    // requests.
    const respond = ['PUT cart/products', 'POST cart/products/remove'].map(hold);
    await close(setShown);
    for (const release of respond) release();
    await finishRendering();
    expect([sent.map(({ name }) => name.split(' ')[0]), dialogs()]).toEqual([methods, []]);
  });

  test('shows the quantity in the cart again after a refusal', async () => {
    const message = 'Only three are left';
    const { sent, dialogs } = await open({
      cart,
      responses: { [CART]: [200, cart], 'PUT cart/products': [400, { code: '-1', message, ...cart }] },
    });
    // The input goes from 3 to 4, but the refusal returns the cart with 3, which the input must
    // show again.
    await openPanel('Milk');
    await press('+, Milk');
    sent.length = 0;
    await press('Modify, Milk');
    expect(screen.getByDisplayValue('3')).toBeTruthy();
    // This closes the panel. Its quantity equals the cart's again, so there is nothing to save,
    // and both the request and the message stay at one.
    await openPanel('Milk');
    expect([sent.length, dialogs()]).toEqual([1, [message]]);
  });

  test("can't change a product that couldn't be fetched, until a retry succeeds", async () => {
    const responses: Changing = { [CART]: [200, cart], [LOAD]: [400, {}] };
    await open({ cart, responses });
    await openPanel('Ham');
    // Without the product there is nothing to edit, so the panel offers a retry in place of the
    // save button.
    expect(hasButton('Modify, Ham')).toBe(false);
    responses[LOAD] = [200, ham];
    await press('Retry');
    expect(hasButton('Modify, Ham')).toBe(true);
  });
});
