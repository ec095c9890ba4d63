/*
 * Renders the checkout's prices and totals and checks what a customer sees, hears and is allowed
 * to order. The first test routes `fetch` into sandbox operations, so the amounts follow from
 * stored cart lines and checkout choices; the later ones answer requests from small tables keyed
 * by method and path. Most of the later tests turn on `checkOrderUnchanged`, which resolves to
 * true when the order may go on and to false when it must not. Those tests first record what the
 * customer agreed to with `agreeToCart`, then change the store or the responses, and then ask
 * again.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Hono } from 'hono';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import type { GlobalConfig } from '@/app/configuration/configuration.fields';
import { renderWithStore } from '@/app/store/renderWithStore';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { agreeToCart, setCheckoutState, setCheckoutStep } from '@/checkout/checkout/checkout.state';
import { Step } from '@/checkout/checkout/checkout.rules';
import { getCheckoutInfoSuccess, getWalletCardsSuccess, setWalletState } from '@/loyalty/wallet/wallet.state';
import { apiGetWalletCheckoutInfo, apiPostWalletApplyCardAmount } from '@/loyalty/wallet/walletCheckout.actions';
import { announceToScreenReader } from '@/platform/announce';
import { wait } from '@/platform/wait';
import { parseAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import { cartOperations } from '../../../sandbox/cart';
import { setCartLines } from '../../../sandbox/cart/lines';
import { articles } from '../../../sandbox/catalog/articles';
import { findItemById } from '../../../sandbox/catalog/products';
import { type CheckoutChoices, updateCheckoutChoices } from '../../../sandbox/checkoutChoices';
import { resetState } from '../../../sandbox/state';
import { walletCheckoutOperations } from '../../../sandbox/loyalty/walletCheckout';
import { CheckoutTotals } from './CheckoutTotals';
import { checkOrderUnchanged } from './price.actions';
import { SummaryPrices } from './SummaryPrices';
import { VemoBPSection } from './VemoBPSection';

jest.mock('@/platform/announce', () => ({ announceToScreenReader: jest.fn() }));

/**
 * Serves the sandbox operations as ordinary routes. Tests call `server.request` directly, so no
 * port is opened and a route takes effect simply by being in one of the two lists.
 */
const server = new Hono();
for (const { method, path, respond } of [...cartOperations, ...walletCheckoutOperations])
  server.on(method, path, ({ req }) => respond(req));

/**
 * The cart lines and the choices are stored for this customer, while the app's requests carry the
 * token 'sandbox-carmen'. Both have to lead to the same customer, or the app would fetch another
 * cart.
 */
const carmen = { id: '1001' };

/** Products sold by unit and by weight, with a digital coupon, and with a promotion. */
const goods = { 'Aceite de oliva': 5, Sandía: 2315, 'Café molido natural': 2, Suavizante: 2 };

/**
 * Turns `goods` into cart lines with the ids '0' to '3'. Each key is the beginning of an article's
 * name, and the first article that matches is taken, so a key must be long enough to pick the
 * intended product.
 */
const lines = () =>
  Object.entries(goods).map(([name, amount], index) => {
    const item = findItemById(articles.find((article) => article.name.startsWith(name))?.id ?? '');
    // Stops the set-up when a product is gone from the sandbox. A shorter cart could still add up,
    // and the test would then pass without covering that kind of product.
    if (!item) throw new Error(`There is no ${name}`);
    return { id: String(index), item, amount, chosen: {} };
  });

/**
 * Both maps are keyed by card number. They are kept apart from `offers` because the last case
 * needs the two together.
 */
const familyCard = { '2830004100011': 0 };
const purse = { '2810004100020': 1234 };

/**
 * Each key completes the title of a test, and each value is laid over the basic choices in that
 * test. `satisfies` checks the values against `CheckoutChoices` while their literal types are
 * kept.
 */
const offers = {
  'no offer': {},
  'a discount code': { code: 'HOLA5' },
  'the coupon, the delivery and the bags that points buy': { rewards: ['1', '3', '4'] },
  'digital coupons': { coupons: ['FRUTA3', 'DESAYUNO1'] },
  'a code of the finance card': { credioraCode: 'CREDIORA8' },
  'a gift card': { giftCard: { number: '5010004100032', cents: 777 } },
  "the fuel partner's plan": { plan: { number: '7056904100010016', usesBalance: true } },
  'a card with a discount': { cards: familyCard },
  'a card that pays a part': { cards: purse },
} as const satisfies Record<string, CheckoutChoices>;

/**
 * Two offers have a `cards` key, and `Object.assign` keeps just the last value of a key. The
 * merged `cards` at the end puts the discount card back beside the paying one.
 */
const everything: CheckoutChoices = Object.assign({}, ...Object.values(offers), { cards: { ...familyCard, ...purse } });

/** Returns the displayed amounts in cents, from top to bottom. */
const amounts = () =>
  screen.getAllByText(/\d,\d\d\s€$/).map(({ props }) => Math.round(100 * parseAmount(String(props.children))));

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

// The sandbox keeps its carts and choices in shared state, so without this a coupon or card of one
// case would still count in the next.
beforeEach(resetState);
afterEach(() => jest.restoreAllMocks());

test.each<[string, CheckoutChoices]>([...Object.entries(offers), ['everything at once', everything]])(
  'with %s, the amounts of the summary add up to its total',
  async (_, purchase) => {
    // The lines and choices have to be stored before the app asks for its cart below.
    setCartLines(carmen.id, lines());
    // `purchase` is spread last, so its `rewards` replace the empty list, while a case without
    // rewards keeps it. Delivery costs 595 cents in each case, which gives the sum a charge to
    // include as well as goods and discounts.
    updateCheckoutChoices(carmen, {
      rewards: [],
      shipping: { method: 'delivery', cents: 595, address: {} },
      ...purchase,
    });
    const { store } = createTestApp({}, 'checkout');
    // `jest.mocked` changes the type and nothing else, so `fetch` must already be a mock at this
    // point. From here on requests reach the sandbox routes instead of the empty response table
    // passed to `createTestApp`.
    jest.mocked(global.fetch).mockImplementation(async (input, options) => server.request(String(input), options));
    store.dispatch(setUserAccessToken('sandbox-carmen'));
    store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'velmarket_gc' }));
    store.dispatch(
      getGlobalConfigSuccess({ wallet_enabled: true, crediora_coupons: { discount_label: 'Card' } } as GlobalConfig),
    );
    // This number belongs to none of the cards in `offers`. It makes the customer's list of wallet
    // cards non-empty; which cards pay is decided by the sandbox choices.
    store.dispatch(getWalletCardsSuccess({ items: [{ number: '1' }] }));
    store.dispatch(setCheckoutStep(Step.THREE));
    await store.dispatch(apiGetCart());
    renderWithStore(
      store,
      <>
        <SummaryPrices />
        <CheckoutTotals />
      </>,
    );
    // Lets the requests that mounting has started finish, and their results render, before the
    // amounts are read.
    await act(flushPromises);

    // `getAllByText` throws when it finds no amount, so a blank summary can't pass as a sum of
    // zero.
    const all = amounts();
    // The amount left to pay is shown when cards pay a part. It tells whether the list ends in
    // three closing amounts or in one.
    const isPaidByCards = screen.queryByText(strings('checkout.totalAmountToPay')) !== null;
    // `splice` takes the closing amounts out of `all`, leaving the rows that must add up. For
    // example, [2000, 595, -500, 2095, 1234, 861] leaves [2000, 595, -500], with total 2095, paid
    // 1234 and rest 861: the rows sum to 2095, and so do 1234 + 861. Without cards one amount is
    // taken, paid becomes 0 and rest falls back to the total, so the second check holds by itself.
    const [total = 0, paid = 0, rest = total] = all.splice(isPaidByCards ? -3 : -1);
    expect(sum(all)).toBe(total);
    expect(paid + rest).toBe(total);
  },
);

test('screen readers say a changed total, but not the first one', async () => {
  const { store } = createTestApp({}, 'checkout');
  store.dispatch(setCheckoutStep(Step.TWO));
  // The async callback makes `act` wait for effects and promises that the new total sets off;
  // `void` drops the result of the dispatch.
  const setTotal = (grand_total: string) =>
    act(async () => void store.dispatch(setCartInfo({ items: [], grand_total })));
  // Set before rendering, so that this is the total the component mounts with, and the one that
  // must stay silent.
  await setTotal('20,00 €');
  renderWithStore(store, <CheckoutTotals />);
  // The second value equals the total at mount. It must be announced all the same, because it
  // differs from the 15,00 € before it.
  for (const total of ['15,00 €', '20,00 €']) {
    await setTotal(total);
    // Gives short timers time to fire before the next total arrives, so that each change is
    // announced by itself.
    await act(() => wait(1));
  }
  // Compares the whole list of calls, so an announcement of the first total or a repeated one
  // would fail too.
  expect(jest.mocked(announceToScreenReader).mock.calls).toEqual([['Total: 15,00 €'], ['Total: 20,00 €']]);
});

test('blocks an order with wallet cards until a retry has fetched how much they pay', async () => {
  const items = [{ item_id: '1', product_id: '1', name: 'Oil', qty: '1' }];
  // The mapped type removes `readonly`, so that a response can be added halfway through the test.
  // There is none for 'GET wallet/checkout/info' yet, which is why the first fetch of the payments
  // can't succeed.
  const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = {
    'GET cart': [200, { items }],
    'GET timeslots/book': [400, {}],
  };
  const { store } = createTestApp(responses, 'checkout');
  // Reads the state anew on each call, so it stands for a customer who orders from what is on the
  // screen at that moment.
  const isStillShown = () => store.dispatch(checkOrderUnchanged(store.getState()));
  store.dispatch(agreeToCart({ items }));
  store.dispatch(getGlobalConfigSuccess({ wallet_enabled: true }));
  // The wallet is enabled but has no cards yet, so unknown payments don't hold up the order.
  expect(await act(isStillShown)).toBe(true);
  store.dispatch(getWalletCardsSuccess({ items: [{ number: '1' }] }));
  store.dispatch(setCheckoutStep(Step.THREE));
  renderWithStore(store, <CheckoutTotals />);
  await act(flushPromises);
  // Now there is a card, but how much it pays was never fetched. The cart itself is still the
  // agreed one, so the missing payments are what blocks the order.
  expect(await act(isStillShown)).toBe(false);
  const info = { wallet_grand_total_enabled: true, wallet_grand_total_formatted: '9,50 €' };
  responses['GET wallet/checkout/info'] = [200, info];
  fireEvent.press(screen.getByText(strings('button.retry')));
  await act(flushPromises);
  // `getByText` throws if the text is absent, so this line is a check in itself.
  screen.getByText('9,50 €');
  expect(await act(isStillShown)).toBe(true);
});

// The wallet is never enabled in this store, yet it holds payments from earlier. The cart total is
// 20,00 € on both sides; the difference lies in the 5,00 € left to pay, which the server no longer
// confirms.
test('an order is checked against the wallet payments, also after the wallet was switched off', async () => {
  const items = [{ item_id: '1', product_id: '1', name: 'Oil', qty: '1' }];
  const responses = {
    'GET cart': [200, { items, grand_total: '20,00 €' }],
    'GET timeslots/book': [400, {}],
    // Another device has removed the card.
    'GET wallet/checkout/info': [200, { applied_cards: [] }],
  } as const;
  const { store, dialogs } = createTestApp(responses, 'checkout');
  store.dispatch(agreeToCart({ items, grand_total: '20,00 €' }));
  store.dispatch(getCheckoutInfoSuccess({ wallet_grand_total_enabled: true, wallet_grand_total_formatted: '5,00 €' }));
  expect(await store.dispatch(checkOrderUnchanged(store.getState()))).toBe(false);
  expect(dialogs()).toEqual([strings('checkout.priceChanged')]);
});

test('shows that another device has removed a wallet card, also if the payments were refetched before the order', async () => {
  const items = [{ item_id: '1', product_id: '1', name: 'Oil', qty: '1' }];
  const info = { wallet_grand_total_enabled: true, wallet_grand_total_formatted: '5,00 €' };
  const responses: { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] } = {
    'GET cart': [200, { items, grand_total: '20,00 €' }],
    'GET timeslots/book': [400, {}],
    'GET wallet/checkout/info': [200, { applied_cards: [] }],
    'GET wallet/checkout/restricted': [200, { items: [] }],
    'POST wallet/checkout/apply': [200, { code: '0' }],
  };
  const { store, dialogs } = createTestApp(responses, 'checkout');
  const order = () => store.dispatch(checkOrderUnchanged(store.getState()));
  store.dispatch(getWalletCardsSuccess({ items: [{ number: '1' }] }));
  store.dispatch(getGlobalConfigSuccess({ wallet_enabled: true }));
  store.dispatch(agreeToCart({ items, grand_total: '20,00 €' }));
  // The first fetch finds no applied cards, so the payment that follows is a change made by the
  // customer on this device.
  await store.dispatch(apiGetWalletCheckoutInfo());
  responses['GET wallet/checkout/info'] = [200, info];
  // The action below receives the card but no amount, so the amount has to be in the store first.
  // Using 15 of the 20,00 € leaves the 5,00 € that `info` reports.
  store.dispatch(setWalletState({ prop: 'cardAmountToApply', value: '15' }));
  await store.dispatch(apiPostWalletApplyCardAmount({ cardId: '7', cardNumber: '1', isDiscount: false }));
  // The customer's own change of payment counts as agreed, even though `agreeToCart` ran before
  // it.
  expect(await order()).toBe(true);
  responses['GET wallet/checkout/info'] = [200, { applied_cards: [] }];
  // Brings the store level with the server before the order. Comparing just those two would find
  // no difference, so the check must also remember which payments were agreed to.
  await store.dispatch(apiGetWalletCheckoutInfo());
  expect(await order()).toBe(false);
  expect(dialogs()).toEqual([strings('checkout.priceChanged')]);
  // The dialog has told the customer about the change, so a second attempt with the same data goes
  // through.
  expect(await order()).toBe(true);
});

test("an order isn't placed in a store that another device has chosen", async () => {
  const items = [{ item_id: '1', product_id: '1', name: 'Oil', qty: '1' }];
  const { store, dialogs } = createTestApp(
    { 'GET cart': [200, { items }], 'GET timeslots/book': [400, {}] },
    'checkout',
  );
  store.dispatch(agreeToCart({ items }));
  // Keeps the state from before the store is switched. The check thus gets what the customer saw,
  // while the current state already has the other store; the cart's items are equal in both.
  const shown = store.getState();
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'tenerife' }));
  expect(await store.dispatch(checkOrderUnchanged(shown))).toBe(false);
  expect(dialogs()).toEqual([strings('checkout.priceChanged')]);
});

test.each([false, true])("opens the partner's plan late, unless the customer has ordered: %s", async (isOrdering) => {
  const CARDS = 'GET customer/bpcard';
  const { store, hold, opened } = createTestApp({ [CARDS]: [200, { bp_cards: [] }] }, 'checkout');
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setCheckoutStep(Step.THREE));
  // The response has to be held before the button is pressed, so that the customer can start an
  // order while the request is still open.
  const respond = hold(CARDS);
  renderWithStore(store, <VemoBPSection />);
  fireEvent.press(screen.getByText(strings('button.accessTheVemoBPPlan')));
  await act(flushPromises);
  // The braces of `void` matter: the callback must not return the dispatched action to `act`,
  // which expects nothing or a promise.
  act(() => void store.dispatch(setCheckoutState({ prop: 'isLoading', value: isOrdering })));
  respond();
  await act(flushPromises);
  // Compares the keys of what was opened. An order in progress must leave the list empty, since a
  // late page would cover the checkout.
  expect(opened.map(([key]) => key)).toEqual(isOrdering ? [] : ['vemoBP']);
});
