/*
 * Drives the app's real store and actions against a sandbox backend in the same process, without
 * rendering screens. `buy` fills the cart through the backend, opens a simulated phone with `open`
 * and leads it to the summary; a test then disturbs the order and compares the page, the messages
 * and the backend's orders. `fetch` is mocked so that single requests can be lost, delayed,
 * repeated or answered differently. Time is fake and moves only when a test advances it, mostly
 * with `pass`, so actions are usually started without `await` and completed by `pass`. The
 * backend's state and AsyncStorage outlive a simulated restart, but are reset before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { Alert } from 'react-native';
import { articles } from '../../../sandbox/catalog/articles';
import { updateCheckoutChoices } from '../../../sandbox/checkoutChoices';
import { createServer } from '../../../sandbox/server';
import { resetState } from '../../../sandbox/state';
import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { startSession } from '@/account/login/loginSuccess.actions';
import { setShoppingPlace } from '@/account/session/place.actions';
import type { ShoppingPlace } from '@/account/session/place.rules';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { setNavigator } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { type AppDispatch, createAppStore } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { loadHomeScreen } from '@/catalog/home/home.actions';
import { chooseDeliveryMethod } from '@/checkout/shipping/shipping.actions';
import { placeOrderAgain } from '@/checkout/payment/payment.actions';
import { fetchAmountPaidByWallet } from '@/checkout/summary/price.actions';
import type { Order } from '@/orders/orders/orders.state';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { apiGetCartShipping } from './cartShipping.actions';
import { Step, shippingMethods } from './checkout.rules';
import { type CheckoutState, clearDataCheckout, setCheckoutState, setCheckoutStep } from './checkout.state';
import { goBackInCheckout } from './continue.actions';
import { loadCheckoutScreen } from './loadCheckoutScreen.actions';
import { cleanUpCheckout, handleBankResult, markOrderSeen, setCheckoutPage } from './order.actions';
import { getOpenTotal, getOwnOrders } from './order.rules';
import { apiPostCartOrder } from './placeOrder.actions';
import { checkoutChangeStep } from './steps.actions';

/*
 * Places orders with three delivery methods and interrupts them at different moments. Afterwards the app's state must
 * match the customer's orders.
 */

const CUSTOMER = 'sandbox-carmen';
/**
 * Used both in the addresses that `ask` builds and as the app's store code, so that the tests and
 * the phone name the same store.
 */
const STORE = 'velmarket_gc';

/**
 * `cartons` is the quantity that `buy` puts into the cart, and `choice` is copied into the
 * checkout's state field by field. `password` is only needed for a saved card.
 */
type Purchase = { cartons: number; choice: Partial<CheckoutState>; password?: string };

const card = { cardSelected: '0', cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/40', cardCVV: '123' };
const atHome: Purchase = {
  cartons: 6,
  choice: { shippingMethod: 'delivery', addressSelected: '10011', ...card },
};
/**
 * `goToSummary` passes the password directly to `checkoutChangeStep`, so neither the fingerprint
 * nor the password dialog takes part in these tests.
 */
const inShop: Purchase = {
  cartons: 6,
  choice: { shippingMethod: 'pickup', shop: '101', phone: '612345678', cardSelected: '501' },
  password: 'Guanche1',
};
/** The total is so high that the customer pays on the bank's page. */
const inLocker: Purchase = {
  cartons: 350,
  choice: { shippingMethod: 'taquillas', dataTaquillaSelect: 901, phone: '612345678' },
};

const sandbox = createServer();

/**
 * Talks to the backend directly instead of through the mocked `fetch`. Simulated network trouble
 * and restarts therefore don't affect it, and the app doesn't notice its changes until it fetches
 * again, as if another device had made them.
 */
async function ask(method: string, path: string, body?: object) {
  const headers = { Authorization: `Bearer ${CUSTOMER}`, 'Content-Type': 'application/json' };
  const address = `/rest/${STORE}/app/V1/${path}?apiVersion=12`;
  return (await sandbox.request(address, { method, headers, body: body && JSON.stringify(body) })).json();
}

const ordersOf = async (): Promise<Order[]> => (await ask('GET', 'customer/ordersList')).orders;

/** Simulates the network for one request. `make` passes the request to the backend. */
type Network = (make: () => Promise<Response>) => Promise<Response>;

/**
 * Ignores `make`, so the backend doesn't hear of the request. To lose only the response, tests
 * write `make().then(loseRequest)`: the backend does its work first, and the app still sees a
 * network failure.
 */
const loseRequest = () => Promise.reject<Response>(new TypeError('Network request failed'));
/**
 * A successful response without the expected fields; for the list of orders, `orders` is absent.
 * The app must not take this for a customer without orders.
 */
const respondEmpty = async () => Response.json({});
/**
 * Answers in the backend's place, so no order is created and the cart stays as it was.
 */
const refuse = async () => Response.json({ code: '-1', message: 'No' }, { status: 400 });
/**
 * Stays pending forever, like a request whose app was closed. It also serves as a filler where a
 * function is required.
 */
const never = () => new Promise<never>(() => {});
/**
 * Advances the fake clock and lets promises continue between the timers. One second is enough for
 * requests that the sandbox answers without delay.
 */
const pass = (milliseconds = 1000) => jest.advanceTimersByTimeAsync(milliseconds);

/** Opens the app for a logged-in customer. */
async function open(purchase: Purchase) {
  const ordersBefore = (await ordersOf()).length;
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  // Replaced by `restart`. The helpers below read `app.store` anew on each call, so the same
  // `phone` goes on working with the new store.
  let app = createAppStore();
  let session = 1;
  let scene: SceneKey = 'home';
  let orderNetwork: Network | undefined;
  let ordersNetwork: Network | undefined;
  let payment: { endsAt: number; end: () => Promise<unknown> } | undefined;

  const dispatch = ((action: never) => app.store.dispatch(action)) as AppDispatch;
  const checkout = () => app.store.getState().CheckoutReducer;
  const currentScene = () => scene;
  // No screen is mounted, so opening the checkout has to start its loading here.
  const openScene = (key: SceneKey) => {
    scene = key;
    if (key === 'checkout') dispatch(loadCheckoutScreen());
  };
  const unused = { pop: never, popTo: never, refresh: never };
  setNavigator({ ...unused, open: openScene, currentScene, sceneBehindLightBox: currentScene });

  jest.spyOn(global, 'fetch').mockImplementation(async (input, options = {}) => {
    const { pathname, search } = new URL(String(input));
    // Read before the first `await`. A restart during the request raises `session`, so the
    // comparison at the end fails and the new store gets no answer that was meant for the old one.
    const sentIn = session;
    // Each call sends the request to the backend again. `make().then(make)` thus simulates a
    // repeated request, of which the app sees only the second response.
    const make = async () => sandbox.request(pathname + search, options);
    const isOrder = options.method === 'POST' && pathname.endsWith('cart/order');
    // The simulation is chosen when the request starts. Resetting `orderNetwork` after `pass`
    // therefore doesn't change a request that is already under way, such as one that waits for 5
    // s.
    const happens = (isOrder && orderNetwork) || (pathname.endsWith('customer/ordersList') && ordersNetwork);
    const response = await (happens ? happens(make) : make());
    // Drop responses to requests that were sent before a restart.
    return sentIn === session ? response : never();
  });

  const choose = (fields: Partial<CheckoutState>) => {
    for (const [prop, value] of Object.entries(fields)) {
      dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
    }
  };

  // Sets the timer from the absolute end time, because `restart` deletes all timers, although the
  // bank goes on working while the app is closed. With 40 s at the bank and a restart after 10 s,
  // the new timer runs for 30 s.
  const waitForBank = () => {
    if (payment) setTimeout(payment.end, payment.endsAt - Date.now());
  };

  const phone = {
    dispatch,
    page: () => checkout().page,
    step: () => checkout().checkoutStep,
    /** The current customer's orders whose result they haven't seen. */
    sent: () => getOwnOrders(app.store.getState()),
    openTotal: () => getOpenTotal(app.store.getState()),
    scene: () => scene,
    messages: () => alert.mock.calls.map(([, message]) => message),
    /** Presses the button with this text in the last dialog, or its last button. */
    accept: async (text?: string) => {
      // Gives a dialog that is about to appear the time to do so. If there is no dialog or no
      // matching button, nothing is pressed, and only the test's later expectations can reveal it.
      await pass();
      const buttons = alert.mock.lastCall?.[2] ?? [];
      (text ? buttons.find((button) => button.text === text) : buttons.at(-1))?.onPress?.();
      await pass();
    },
    /** Answers the question whether to order again, and lets `milliseconds` pass. */
    orderAgain: async (milliseconds?: number, happens?: Network) => {
      // Fails early if the question isn't open; otherwise a test could place an ordinary order by
      // mistake.
      expect(checkout().page.is).toBe('question');
      orderNetwork = happens;
      void dispatch(apiPostCartOrder());
      // If `milliseconds` is omitted, the default of `pass` applies: one second.
      await pass(milliseconds);
      orderNetwork = undefined;
    },
    /** Simulates the network for all later requests that fetch the customer's orders. */
    setOrdersNetwork: (happens?: Network) => void (ordersNetwork = happens),
    // Unlike `restart`, this keeps the store, the timers and pending requests, so an order that is
    // under way can still finish in the background.
    close: () => {
      scene = 'home';
      dispatch(cleanUpCheckout());
    },
    /** Closes the app without warning and opens it again. */
    restart: async () => {
      // Must precede the new store: from here on, responses to the old app's requests are dropped.
      // Clearing the timers then stops its polling and any delayed requests. AsyncStorage is left
      // alone, so the new store can find what the old one saved.
      session += 1;
      jest.clearAllTimers();
      waitForBank();
      scene = 'home';
      app = createAppStore();
      await pass();
      dispatch(loadHomeScreen());
      await pass();
    },
    // Walks through the checkout from the start and ends at the summary, after four seconds of
    // fake time. The thunks aren't awaited, since one that waits for a timer couldn't finish
    // before `pass` moves the clock.
    goToSummary: async () => {
      const { choice, password } = purchase;
      void dispatch(apiGetCart());
      dispatch(clearDataCheckout());
      void dispatch(apiGetCartShipping());
      await pass();
      openScene('checkout');
      await pass();
      // At most one method matches, so the loop runs its body once or not at all.
      for (const method of shippingMethods.filter(({ method }) => method === choice.shippingMethod)) {
        dispatch(chooseDeliveryMethod(method));
        // Takes the first available slot. A method without a quote or without time slots yields
        // `undefined`, which is then stored as the schedule.
        const slot = (checkout()[method.quoteField] || {}).timeslots?.find(({ available }) => available);
        choose({ ...choice, scheduleDays: slot, scheduleHours: slot });
      }
      void dispatch(checkoutChangeStep());
      await pass();
      // The second step is the payment. The password is `undefined` for purchases that don't use a
      // saved card.
      void dispatch(checkoutChangeStep(password));
      await pass();
    },
    /** Places the order, and lets `milliseconds` pass. */
    send: async (happens?: Network, milliseconds?: number) => {
      orderNetwork = happens;
      void dispatch(checkoutChangeStep());
      await pass(milliseconds);
      orderNetwork = undefined;
    },
    /** Pays on the bank's page. The bank accepts the payment after `seconds`, even if the app is closed by then. */
    payAtBank: (seconds: number) => {
      // Remembered now, because the checkout's state may have lost the address by the time the
      // bank finishes, for example after a restart.
      const url = checkout().paymentRedirectUrl;
      payment = { endsAt: Date.now() + 1000 * seconds, end: () => phone.answerBank('pay', url) };
      waitForBank();
    },
    /**
     * Makes the bank accept or refuse the payment. The app only notices with `endAtBank`, or when it fetches the
     * orders.
     */
    answerBank: async (answer: 'pay' | 'refuse', url = checkout().paymentRedirectUrl) => {
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
      // Goes straight to the sandbox, so the bank's answer arrives even while the app is closed,
      // and the app isn't told.
      await sandbox.request(new URL(url).pathname, { method: 'POST', headers, body: `answer=${answer}` });
    },
    endAtBank: async (answer: 'pay' | 'refuse') => {
      await phone.answerBank(answer);
      // The clock has to move while the result is handled: awaiting the action first could block
      // if it waits for a timer.
      await Promise.all([dispatch(handleBankResult(answer === 'pay')), pass()]);
    },
    // Relies on the newest orders coming first and on at least one earlier order, since `slice(0,
    // -0)` is empty. With 3 earlier orders and 4 now, `slice(0, -3)` leaves the new one.
    newOrders: async () => (await ordersOf()).slice(0, -ordersBefore),
  };

  await pass();
  // The host is arbitrary, because the mocked `fetch` passes only the path and the query to the
  // sandbox. The address, token and store are set before the two requests below, which depend on
  // them.
  dispatch(getUrlSuccess('https://backend.test'));
  dispatch(setUserAccessToken(CUSTOMER));
  dispatch(setUserDataProps({ prop: 'storeCode', value: STORE }));
  dispatch(setUserDataProps({ prop: 'postalCode', value: '35002' }));
  void dispatch(apiGetGlobalConfig());
  void dispatch(apiGetCustomerInfo());
  await pass();
  return phone;
}

type Phone = Awaited<ReturnType<typeof open>>;
type Interruption = (phone: Phone) => unknown;

/** Simulates that the customer looks at the result for a second. */
function seeResult(phone: Phone) {
  // Does nothing on other pages, so a test that needs the result to be seen should have checked
  // the page before.
  const page = phone.page();
  if (page.is === 'result') phone.dispatch(markOrderSeen(page.order));
}

const AT_ONCE = 10;

/** Restarts the app while the backend is creating the order. Returns a function that lets the backend finish. */
async function endWhileMaking(phone: Phone) {
  // If the app sent no order at all, `finish` would stay pending and the test would time out
  // instead of passing by accident.
  let finish: () => Promise<unknown> = never;
  await phone.send((make) => {
    finish = make;
    return never();
  }, AT_ONCE);
  await phone.restart();
  return () => finish();
}

/**
 * Each key completes the title "if …". The ten cases run for all three purchases, which gives 30
 * tests, and each must end with exactly one order.
 */
const whileSending: Record<string, Interruption> = {
  'nothing goes wrong': (phone) => phone.send(),
  'the request is lost': (phone) => phone.send(loseRequest),
  'the response is lost': (phone) => phone.send((make) => make().then(loseRequest)),
  'the phone repeats the request automatically': (phone) => phone.send((make) => make().then(make)),
  'the backend refuses it': (phone) => phone.send(refuse),
  'a gateway times out': (phone) => phone.send((make) => make().then(() => new Response('', { status: 504 }))),
  'the customer closes the checkout': async (phone) => {
    // `send` returns after one second, so the checkout closes four seconds before the request
    // reaches the backend.
    await phone.send((make) => wait(5000).then(make));
    phone.close();
  },
  'the app restarts before the request arrives': async (phone) => {
    await phone.send(never, AT_ONCE);
    await phone.restart();
  },
  'the app restarts before the response arrives': async (phone) => {
    // The backend has created the order, but the app was closed before it could learn of it.
    await phone.send((make) => make().then(never), AT_ONCE);
    await phone.restart();
  },
  'the app restarts while the backend is creating the order': async (phone) => {
    const finish = await endWhileMaking(phone);
    // The order appears a minute after the restart, so the app must not conclude too early that it
    // doesn't exist.
    await pass(60_000);
    await finish();
  },
};

const atTheBank: Record<string, Interruption> = {
  'the customer pays': (phone) => phone.endAtBank('pay'),
  'the payment is refused': (phone) => phone.endAtBank('refuse'),
  'a duplicate payment is refused': async (phone) => {
    // The bank has the money, but the app is then told of a refusal. The result must come from the
    // list of orders, not from the bank's last answer.
    await phone.answerBank('pay');
    await phone.endAtBank('refuse');
  },
  'the customer goes back': (phone) => phone.dispatch(goBackInCheckout()),
  'the customer pays and goes back': async (phone) => {
    await phone.answerBank('pay');
    phone.dispatch(goBackInCheckout());
  },
  'the customer pays and closes the checkout': async (phone) => {
    await phone.answerBank('pay');
    phone.close();
  },
  'the app restarts': (phone) => phone.restart(),
  'the customer pays and the app restarts': async (phone) => {
    await phone.answerBank('pay');
    await phone.restart();
  },
};

/** Waits until the order's result is clear. Orders again if no order was made. Expects exactly one order. */
async function expectOneOrder(phone: Phone) {
  // Five minutes without any action by the customer: in most cases the app must find out the
  // result by itself.
  await pass(300_000);
  if (phone.page().is === 'bank' && phone.scene() === 'checkout') await phone.endAtBank('pay');
  // An order that is still unclear gets another hour, after which the app must have given up
  // waiting.
  if (phone.sent().some(({ is }) => is !== 'made')) await pass(3_600_000);
  const isMade = (await phone.newOrders()).length > 0;
  // Works in both directions: an existing order must be shown, and no result may be shown without
  // one.
  expect(phone.page().is === 'result').toBe(isMade);
  if (!isMade) {
    await phone.goToSummary();
    await phone.send();
    if (phone.page().is === 'bank') await phone.endAtBank('pay');
  }
  // The default `{}` turns an empty list into a readable failure of the next expectation instead
  // of a destructuring error.
  const [{ increment_id: number, grand_total: total } = {}, ...others] = await phone.newOrders();
  expect(phone.page()).toMatchObject({ is: 'result', order: { number, total } });
  expect(others).toEqual([]);
  expect((await ask('GET', 'cart')).items).toEqual([]);
}

async function fillCart(product: string, quantity: number) {
  // Finds the article by the beginning of its name, so the tests don't depend on its ID.
  const product_id = articles.find(({ name }) => name.startsWith(product))?.id;
  const items = [{ item_id: '', product_id, qty: String(quantity), options: [] }];
  // The app isn't informed. Later tests use this to change the cart behind its back, as another
  // device would.
  await ask('POST', 'cart/products', { productItemRequestList: { items } });
}

async function buy(purchase: Purchase, ordersNetwork?: Network) {
  await fillCart('Leche entera', purchase.cartons);
  await ask('POST', 'giftcard/use', { cardInfo: { balance: 2, card_number: '5010004100032' } });
  const phone = await open(purchase);
  // Set before the checkout opens, so that the list of orders that serves as a comparison for the
  // new one is already affected.
  phone.setOrdersNetwork(ordersNetwork);
  await phone.goToSummary();
  return phone;
}

beforeEach(async () => {
  // `queueMicrotask` stays real, so code that relies on it continues without the clock being
  // advanced. `Date` is faked too, which keeps the end times consistent with the timers.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  resetState();
  // Otherwise an order that the previous test left unresolved could turn up in this one.
  await AsyncStorage.clear();
});

afterEach(() => {
  // Must come before the return to real timers, because it deletes the fake ones, such as polling
  // that is still scheduled.
  jest.clearAllTimers();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe.each([
  ['delivered to the home, paid with a new card', atHome],
  ['collected in a shop, paid with a saved card', inShop],
  ["collected in a locker, paid on the bank's page", inLocker],
])('%s: exactly one order is made', (_, purchase) => {
  test.each(Object.entries(whileSending))('if %s', async (_, interrupt) => {
    const phone = await buy(purchase);
    await interrupt(phone);
    await expectOneOrder(phone);
  });
});

test.each(Object.entries(atTheBank))('exactly one order is made if, at the bank, %s', async (_, interrupt) => {
  const phone = await buy(inLocker);
  await phone.send();
  await interrupt(phone);
  await expectOneOrder(phone);
});

test('shows an order that was paid at the bank, even if the list of orders was missing until then', async () => {
  const phone = await buy(inLocker, loseRequest);
  await phone.send();
  await phone.answerBank('pay');
  await phone.endAtBank('refuse');
  expect(phone.page().is).toBe('refusal');
  // The bank reported a refusal, but the app couldn't verify it without the list, so the amount
  // counts as open. Once the list is available, the paid order replaces the refusal.
  expect(phone.openTotal()).not.toBe('');
  phone.setOrdersNetwork();
  await pass(60_000);
  expect(phone.page().is).toBe('result');
});

test.each([
  ['was refused', whileSending['the backend refuses it'], 'No'],
  [
    'never arrived',
    whileSending['the app restarts before the request arrives'],
    expect.stringMatching(/not placed, and not charged/),
  ],
])("an empty cart doesn't count as a placed order: one message if the last one %s", async (_, interrupt, message) => {
  const phone = await buy(atHome);
  await interrupt?.(phone);
  // An order empties the cart, so an empty cart could look like proof of one. Here the products
  // were removed in another way.
  await ask('POST', 'cart/products/removeAll');
  await phone.restart();
  await pass(300_000);
  expect(phone.sent()).toEqual([]);
  expect(phone.messages()).toEqual([message]);
});

test("the bank's page stays open until the customer leaves it, even if it opened automatically", async () => {
  const phone = await buy(inLocker);
  // The checkout closes after one second, and the request arrives after five. The bank's page thus
  // opens without any action by the customer and must still be there five minutes later.
  await phone.send((make) => wait(5000).then(make));
  phone.close();
  await pass(300_000);
  expect(phone.page().is).toBe('bank');
});

test("sends no request while the bank's page is open", async () => {
  const phone = await buy(inLocker);
  await phone.send();
  // Lets the requests through and counts them, so the test doesn't change what the app receives.
  const fetched = jest.fn((make: () => Promise<Response>) => make());
  phone.setOrdersNetwork(fetched);
  await pass(240_000);
  expect(fetched).not.toHaveBeenCalled();
  await phone.endAtBank('pay');
  await pass(240_000);
  // Only the result's page fetches the orders.
  expect(fetched).toHaveBeenCalledTimes(1);
});

test.each([
  ["couldn't be fetched before", loseRequest],
  ['was empty before', respondEmpty],
])("doesn't mistake an old order for a new one if the list of orders %s", async (_, ordersNetwork) => {
  const phone = await buy(atHome, ordersNetwork);
  await phone.send(loseRequest);
  // From now on the list contains the old orders. The app had no usable list when it ordered, so
  // it can't tell whether one of them is new and has to call the result unclear.
  phone.setOrdersNetwork();
  await pass(300_000);
  expect(phone.messages()).toEqual([strings('checkout.orderUnclear')]);
  await expectOneOrder(phone);
});

test('says that an order without a response is unclear, even after the next one was made', async () => {
  const phone = await buy(atHome, loseRequest);
  await phone.send(loseRequest);
  phone.setOrdersNetwork();
  await phone.orderAgain(40_000);
  expect(phone.page().is).toBe('result');
  expect(phone.messages()).toEqual([]);
  await pass(300_000);
  expect(phone.messages()).toEqual([strings('checkout.orderUnclear')]);
});

test.each([
  ['before', respondEmpty, undefined],
  ['afterwards', undefined, respondEmpty],
])('shows the reason of a refusal, even if the list of orders is missing %s', async (_, before, afterwards) => {
  const phone = await buy(atHome, before);
  // Replaces the network after the checkout has loaded, so the list is absent either before the
  // order or after it.
  phone.setOrdersNetwork(afterwards);
  await phone.send(refuse);
  expect(phone.messages()).toEqual(['No']);
});

test('if the list of orders is missing, an empty cart shows that only a duplicate was refused', async () => {
  const phone = await buy(atHome, respondEmpty);
  // The first request creates the order and empties the cart; the second is refused. The app sees
  // only that refusal and must ask instead of reporting it.
  await phone.send((make) => make().then(make));
  expect(phone.page().is).toBe('question');
  phone.setOrdersNetwork();
  await pass(300_000);
  expect(phone.messages()).toEqual([strings('checkout.orderUnclear')]);
});

test("doesn't show a refused duplicate as a refused order while the orders can't be fetched", async () => {
  const phone = await buy(atHome);
  phone.setOrdersNetwork(loseRequest);
  await phone.send((make) => make().then(make));
  expect(phone.page().is).toBe('question');
  phone.setOrdersNetwork();
  await pass(10_000);
  expect(phone.page().is).toBe('result');
  expect(phone.messages()).toEqual([]);
});

test("shows a result that the customer hasn't seen at the next start, but only once", async () => {
  const phone = await buy(atHome);
  await phone.send();
  // The result was on the screen, but not marked as seen, so the app opens it again at the start.
  // After `seeResult` the next start stays away from the checkout.
  await phone.restart();
  expect(phone.scene()).toBe('checkout');
  seeResult(phone);
  await pass();
  await phone.restart();
  expect(phone.scene()).not.toBe('checkout');
});

/** Orders, and closes the checkout while the price is being checked. */
async function leaveEarly(phone: Phone) {
  // Not awaited yet: `send` dispatches the order at once and pauses at `pass`, so `close` runs
  // while the first requests are still under way.
  const isSent = phone.send(undefined, 5000);
  phone.close();
  await isSent;
}

describe('the customer leaves the checkout while the price is being checked', () => {
  test('the order is placed if the price is the same', async () => {
    const phone = await buy(atHome);
    await leaveEarly(phone);
    expect(phone.page().is).toBe('result');
    expect(await phone.newOrders()).toHaveLength(1);
  });

  test("the app says that it wasn't placed if the price has changed", async () => {
    const phone = await buy(atHome);
    await fillCart('Leche sin lactosa', 1);
    await leaveEarly(phone);
    expect(phone.messages()).toEqual([expect.stringMatching(/not placed, and not charged/)]);
    expect(await phone.newOrders()).toEqual([]);
  });
});

const tenerife: ShoppingPlace = {
  matched: true,
  storeCodeId: '2',
  storeDescription: '',
  shopCodeId: '',
  storeCode: 'velmarket_tf',
  postalCode: '38201',
  defaultPickupShop: '',
  corrivelaRealPostcode: '',
};

test('if another device changes the store while the payment step is being sent, the next step stays closed', async () => {
  const phone = await buy(atHome);
  // Goes back to the payment step, so that `send` sends this step instead of the order.
  phone.dispatch(setCheckoutStep(Step.TWO));
  const isSent = phone.send();
  phone.dispatch(setShoppingPlace(tenerife));
  await isSent;
  expect(phone.step()).toBe(Step.ONE);
});

test.each<[string, Interruption]>([
  ['from the same checkout', () => {}],
  ['from another checkout', (phone) => phone.close()],
  ['after a restart', (phone) => phone.restart()],
])("doesn't send a second order %s while the backend may be creating the first one", async (_, interrupt) => {
  const phone = await buy(atHome);
  let finish: () => Promise<unknown> = never;
  const sent = jest.fn((make: () => Promise<Response>) => {
    finish = make;
    return loseRequest();
  });
  await phone.send(sent);
  await interrupt(phone);
  // Scheduled after the interruption, because a restart would delete the timer. From the app's
  // view the order is lost, while the backend creates it ten seconds later.
  void wait(10_000).then(() => finish());
  if (phone.scene() !== 'checkout') {
    await phone.goToSummary();
    // `goToSummary` takes four seconds and `send` one, so the question appears about five seconds
    // before the first order exists. `sent` must not be called a second time.
    await phone.send(sent);
  }
  await phone.orderAgain(20_000);
  expect(phone.page().is).toBe('result');
  expect(sent).toHaveBeenCalledTimes(1);
});

test('shows an order that is created late, even if the customer has opened and left another checkout', async () => {
  const phone = await buy(atHome);
  const finish = await endWhileMaking(phone);
  // Resets the checkout's data, as a new checkout does. The order that is still being created must
  // not be forgotten with it.
  phone.dispatch(clearDataCheckout());
  await finish();
  await pass(60_000);
  expect(phone.scene()).toBe('checkout');
  expect(phone.page().is).toBe('result');
});

test("asks whether to order again if the result of an order can't be found out", async () => {
  const phone = await buy(atHome);
  phone.setOrdersNetwork(respondEmpty);
  await phone.send(loseRequest);
  await phone.orderAgain(40_000);
  expect(phone.page().is).toBe('result');
});

test.each([
  ['was made', (make: () => Promise<Response>) => make().then(loseRequest), 'result', 0],
  ['was lost', loseRequest, 'steps', 1],
])('after a session expired, the next login shows the result of an order that %s', async (_, network, is, messages) => {
  const phone = await buy(atHome);
  // A 401 for the list of orders ends the session, so the app can't look up the result before the
  // next login.
  phone.setOrdersNetwork(async () => Response.json({}, { status: 401 }));
  await phone.send(network);
  await phone.accept();
  phone.dispatch(setUserLogout());
  phone.setOrdersNetwork();
  // Counts the earlier messages, including the one about the session, so that only those after the
  // login are compared.
  const before = phone.messages().length;
  phone.dispatch(startSession({ token: CUSTOMER }, {}, true));
  await pass(200_000);
  expect(phone.page().is).toBe(is);
  expect(phone.messages()).toHaveLength(before + messages);
});

test("asks about an order at the bank after another login, even if the profile wasn't loaded then", async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.dispatch(setUserLogout());
  // Only the token is set, without fetching the profile. The question must appear although the
  // customer's details aren't loaded.
  phone.dispatch(setUserAccessToken(CUSTOMER));
  await phone.goToSummary();
  await phone.send();
  expect(phone.page().is).toBe('question');
});

const leavingBank: Record<string, Interruption> = {
  'by going back': (phone) => phone.dispatch(goBackInCheckout()),
  'by closing the checkout': (phone) => phone.close(),
  'because the app restarts': (phone) => phone.restart(),
  'because of a network error': (phone) => void phone.dispatch(placeOrderAgain()),
};

/** Presses "Continue" in the summary of the open checkout, or of a new one. */
async function orderOnceMore(phone: Phone) {
  if (phone.scene() !== 'checkout') await phone.goToSummary();
  await phone.send();
}

// Four durations and four ways to leave give 16 tests. The 200 s at the end exceed the longest
// duration of 90 s, so each payment is complete when the orders are counted.
describe.each([4, 12, 40, 90])('nobody pays twice if the bank needs %i s and its page is left', (seconds) => {
  test.each(Object.entries(leavingBank))('%s', async (_, leave) => {
    const phone = await buy(inLocker);
    await phone.send();
    phone.payAtBank(seconds);
    await leave(phone);
    await orderOnceMore(phone);
    // Nobody touches the question, if it appears.
    await pass(200_000);
    const [{ increment_id: number } = {}, ...others] = await phone.newOrders();
    expect(phone.page()).toMatchObject({ is: 'result', order: { number } });
    expect(others).toEqual([]);
  });
});

test.each([
  ['canceled', 'bank'],
  ['redsyspro_pending', 'question'],
])('after an order at the bank with the status %s, the next order opens this page: %s', async (status_code, is) => {
  const phone = await buy(inLocker);
  await phone.send();
  // The order's own number with an invented status, placed before the real orders. A canceled
  // payment opens the bank's page for a new order at once, while a pending one leads to the
  // question.
  const listed = { increment_id: phone.sent()[0]?.number, status_code };
  phone.setOrdersNetwork(async (make) => {
    const { orders } = await (await make()).json();
    return Response.json({ orders: [listed, ...orders] });
  });
  phone.dispatch(goBackInCheckout());
  await phone.send();
  expect(phone.page().is).toBe(is);
});

test('shows the refusal instead of the question if the bank has canceled the payment', async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.dispatch(goBackInCheckout());
  await phone.send();
  const listed = { increment_id: phone.sent()[0]?.number, status_code: 'canceled' };
  // The cancellation becomes known while the question is open. It settles the matter, so nothing
  // remains open and the question gives way to the refusal.
  phone.setOrdersNetwork(async () => Response.json({ orders: [listed] }));
  await pass(10_000);
  expect(phone.page().is).toBe('refusal');
  expect(phone.openTotal()).toBe('');
});

describe('the customer orders again while the bank is processing the first payment', () => {
  const SLOW = 40;

  /** Returns the number of the first order. The second one is on the bank's page. */
  async function orderTwice(phone: Phone, secondNetwork?: Network) {
    await phone.send();
    // Read while the first order is the only one; after the second, `sent` may contain both.
    const number = String(phone.sent()[0]?.number);
    phone.payAtBank(SLOW);
    phone.dispatch(goBackInCheckout());
    await phone.send();
    // The question is answered about one second after the bank started, and another second passes
    // here. The first payment therefore needs some 38 s more when this function returns.
    await phone.orderAgain(1000, secondNetwork);
    return number;
  }

  test.each<[string, Interruption]>([
    ["opens the bank's page", () => {}],
    ['is refused by the bank', (phone) => phone.endAtBank('refuse')],
    ["leaves the bank's page", (phone) => phone.dispatch(goBackInCheckout())],
  ])('shows the first order as soon as it is paid if the second one %s', async (_, end) => {
    const phone = await buy(inLocker);
    const number = await orderTwice(phone);
    await end(phone);
    await pass(100_000);
    expect(phone.page()).toMatchObject({ is: 'result', order: { number } });
  });

  test.each<[string, Network | undefined, Interruption]>([
    ['bank', undefined, (phone) => phone.endAtBank('refuse')],
    ['backend', refuse, () => {}],
  ])('asks again before the third order if the %s refuses the second one', async (_, network, end) => {
    const phone = await buy(inLocker);
    await orderTwice(phone, network);
    await end(phone);
    expect(phone.openTotal()).not.toBe('');
    // Returns from the refusal to the steps. The second order's failure doesn't settle the first,
    // so the next attempt must ask again.
    phone.dispatch(setCheckoutPage({ is: 'steps' }));
    await phone.send();
    expect(phone.page().is).toBe('question');
  });

  test('a message about the first order survives a restart and a logout, and no other customer sees it', async () => {
    const phone = await buy(inLocker);
    const number = await orderTwice(phone);
    await phone.endAtBank('pay');
    seeResult(phone);
    await pass(100_000);
    const isAboutFirst = expect.stringContaining(number);
    expect(phone.messages()).toEqual([isAboutFirst]);
    await phone.restart();
    // The `alert` spy outlives the restart and goes on counting. The message wasn't accepted, so
    // it appears a second time.
    expect(phone.messages()).toEqual([isAboutFirst, isAboutFirst]);
    phone.dispatch(setUserLogout());
    phone.dispatch(startSession({ token: 'sandbox-ana' }, {}, true));
    await pass(10_000);
    // Still two: the other customer sees nothing. The third message comes after the first
    // customer's next login, and accepting it ends the series.
    expect(phone.messages()).toHaveLength(2);
    phone.dispatch(setUserLogout());
    phone.dispatch(startSession({ token: CUSTOMER }, {}, true));
    await pass(10_000);
    expect(phone.messages()).toHaveLength(3);
    await phone.accept();
    await phone.restart();
    expect(phone.messages()).toHaveLength(3);
  });

  test('a new purchase is not asked about the first order once the second one was made', async () => {
    const phone = await buy(inLocker);
    await phone.send();
    phone.dispatch(goBackInCheckout());
    await phone.send();
    await phone.orderAgain();
    await phone.endAtBank('pay');
    seeResult(phone);
    // The paid order has emptied the cart, so a new purchase needs new products.
    await fillCart('Leche entera', inLocker.cartons);
    await phone.goToSummary();
    await phone.send();
    expect(phone.page().is).toBe('bank');
  });
});

test("doesn't mistake later orders for one that got lost", async () => {
  const phone = await buy(atHome);
  await phone.send(loseRequest);
  await phone.orderAgain(40_000);
  expect(phone.page().is).toBe('result');
  seeResult(phone);
  await fillCart('Leche entera', atHome.cartons);
  await phone.goToSummary();
  // The response of the second purchase is lost, so the app has to find this order in the list,
  // without confusing it with the lost one from the first purchase.
  await phone.send((make) => make().then(loseRequest));
  expect(phone.page().is).toBe('result');
  seeResult(phone);
  await pass(300_000);
  expect(phone.messages()).toEqual([]);
  expect(phone.sent()).toEqual([]);
});

test('shows an order whose duplicate the bank refuses while it is still processing the payment', async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.payAtBank(40);
  // Reports a refusal without sending an answer to the bank, whose payment goes on for 40 s. The
  // refusal is shown first and later replaced by the result.
  await phone.dispatch(handleBankResult(false));
  expect(phone.page().is).toBe('refusal');
  await pass(100_000);
  expect(phone.page().is).toBe('result');
});

test("if the phone's clock is set forward, the app still expects a payment that is being processed", async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.payAtBank(40);
  phone.dispatch(goBackInCheckout());
  // Moves `Date` two hours ahead without firing timers, so the bank still needs its 40 s. An age
  // measured with the phone's clock alone would make the order look long expired.
  jest.setSystemTime(Date.now() + 2 * 3_600_000);
  await phone.send();
  expect(phone.page().is).toBe('question');
  await pass(60_000);
  expect(phone.page().is).toBe('result');
});

test('"Order again" doesn\'t order what another device has added since the summary', async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.dispatch(goBackInCheckout());
  await phone.send();
  await fillCart('Leche sin lactosa', 1);
  // Now the app's cart contains the new product too. What counts is the total that the customer
  // agreed to in the summary, so the order stops with a message.
  await phone.dispatch(apiGetCart());
  await phone.orderAgain();
  expect(phone.page().is).toBe('steps');
  expect(phone.messages()).toEqual([strings('checkout.priceChanged')]);
});

test('products of another device are only ordered after a message, even if the summary has shown them', async () => {
  const phone = await buy(atHome);
  await fillCart('Leche sin lactosa', 1);
  await phone.dispatch(apiGetCart());
  await phone.send();
  expect(phone.messages()).toEqual([strings('checkout.priceChanged')]);
  expect(await phone.newOrders()).toEqual([]);
  // The message has shown the new price, so the second press counts as consent and places the
  // order.
  await phone.send();
  expect(phone.page().is).toBe('result');
});

test("doesn't order what another device adds while the reserved time slot loads slowly", async () => {
  const phone = await buy(atHome);
  // Keeps the implementation from `open` and wraps it, so that only the booking of the time slot
  // is delayed.
  const network = jest.mocked(fetch).getMockImplementation() ?? never;
  jest.mocked(fetch).mockImplementation(async (...request) => {
    if (String(request[0]).includes('timeslots/book')) await wait(9000);
    return network(...request);
  });
  // After four seconds the booking, which takes nine, is still pending. The product added now must
  // be noticed before the order is sent.
  await phone.send(undefined, 4000);
  await fillCart('Leche sin lactosa', 1);
  await pass(30_000);
  expect(phone.messages()).toEqual([strings('checkout.priceChanged')]);
  expect(await phone.newOrders()).toEqual([]);
});

test('explains once why the checkout closes if another device has ordered the cart', async () => {
  const phone = await buy(atHome);
  await ask('POST', 'cart/products/removeAll');
  await phone.send(undefined, 10_000);
  expect(phone.scene()).toBe('drawer');
  expect(phone.messages()).toEqual([strings('checkout.cartEmptied')]);
});

test.each<[string, Interruption]>([
  ['gets lost', (phone) => phone.send((make) => make().then(loseRequest))],
  ['is interrupted by a restart', whileSending['the app restarts before the response arrives'] ?? never],
])("the customer can order again at once if a response with the bank's page %s", async (_, interrupt) => {
  const phone = await buy(inLocker);
  await interrupt(phone);
  await pass(5000);
  // Without the response the app doesn't have the bank's page, so the order can't be paid. The
  // customer is told so within seconds and needn't wait for a payment.
  expect(phone.messages()).toEqual([expect.stringMatching(/not placed, and not charged/)]);
  if (phone.scene() !== 'checkout') await phone.goToSummary();
  await phone.send();
  expect(phone.page().is).toBe('bank');
});

test("expects a payment on the bank's page even if the response lacked the order's number", async () => {
  const phone = await buy(inLocker);
  await phone.send(async (make) => {
    const { payment_redirect_url } = await (await make()).json();
    // Drops everything but the bank's address, including the order's number, so the app has to
    // recognize the order without it.
    return Response.json({ payment_redirect_url });
  });
  phone.payAtBank(200);
  // The payment survives the restart: `restart` sets its timer again for what is left of the 200
  // s, which ends within the 300 s below.
  await phone.restart();
  await pass(300_000);
  expect(phone.messages()).toEqual([]);
  expect(phone.page().is).toBe('result');
});

test('names the amount that the bank takes after the wallet cards', async () => {
  updateCheckoutChoices({ id: '1001' }, { cards: { '2810004100020': 1234 } });
  const phone = await buy(inLocker);
  await phone.dispatch(fetchAmountPaidByWallet());
  await phone.send();
  // Asks the backend for the remainder after the wallet, so the expected amount isn't computed by
  // the test itself.
  const { wallet_grand_total_formatted: left } = await ask('GET', 'wallet/checkout/info');
  expect(phone.openTotal()).toBe(left);
});

test('reports only the last of several orders that never arrived', async () => {
  const phone = await buy(atHome);
  await phone.send(loseRequest);
  // The replacement is lost as well. Two orders never arrived, but the customer may get only one
  // message.
  await phone.orderAgain(40_000, loseRequest);
  await pass(300_000);
  expect(phone.sent()).toEqual([]);
  expect(phone.messages()).toEqual([expect.stringMatching(/not placed, and not charged/)]);
});

test('says nothing about a lost order that the customer is just replacing', async () => {
  const phone = await buy(atHome);
  await phone.send(loseRequest);
  await pass(125_000);
  await phone.orderAgain();
  expect(phone.page().is).toBe('result');
  expect(phone.messages()).toEqual([]);
});

test('polls for a lost order quickly again after an outage', async () => {
  const phone = await buy(atHome);
  phone.setOrdersNetwork(loseRequest);
  await phone.send(loseRequest);
  // Fifteen minutes in which the list can't be fetched. The question must stay, since a failed
  // request proves nothing about the order.
  await pass(900_000);
  expect(phone.page().is).toBe('question');
  phone.setOrdersNetwork();
  // Three minutes must be enough to settle it, so the pauses between requests can't stay long
  // after the outage.
  await pass(180_000);
  expect(phone.page().is).toBe('steps');
});

test("if the phone's clock is set back, the question disappears after the usual time", async () => {
  const phone = await buy(inLocker);
  await phone.send();
  phone.dispatch(goBackInCheckout());
  // An end time compared with the phone's clock would now lie ten hours further away. The question
  // must still disappear within the 3,700 s below, a little over an hour.
  jest.setSystemTime(Date.now() - 10 * 3_600_000);
  await pass(3_700_000);
  expect(phone.sent()).toEqual([]);
});
