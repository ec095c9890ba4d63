import AsyncStorage from '@react-native-async-storage/async-storage';
import { Alert } from 'react-native';
import { articles } from '../../../sandbox/catalog/articles';
import { build } from '../../../sandbox/server';
import { resetState } from '../../../sandbox/state';
import { apiGetCustomerInfo } from '@/account/accessData/accessData.actions';
import { startSession } from '@/account/login/loginSuccess.actions';
import { setUserLogout } from '@/account/session/user.actions';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { getUrlSuccess } from '@/app/configuration/app.state';
import { setNavigator } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { type AppDispatch, createAppStore } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { openHome } from '@/catalog/home/home.actions';
import { chooseMethod } from '@/checkout/shipping/shipping.actions';
import { askBankAgain } from '@/checkout/payment/payment.actions';
import { onOrderSeen } from '@/checkout/result/result.actions';
import type { Order } from '@/orders/orders/orders.state';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { apiGetCartShipping } from './cartShipping.actions';
import { shippingMethods } from './checkout.rules';
import { type CheckoutState, clearDataCheckout, setCheckoutState } from './checkout.state';
import { goBackInCheckout } from './continue.actions';
import { openCheckout } from './openCheckout.actions';
import { closeCheckout, endBankPage } from './order.actions';
import { isOrderPending } from './order.rules';
import { checkoutChangeStep } from './steps.actions';

/*
 * Buys in every way, and interrupts the order wherever it can be. In the end, what the app says, what the customer's orders
 * hold and what is left in the cart agree, and whoever tries again until it is made has one order.
 */

const CUSTOMER = 'sandbox-carmen';
const STORE = 'velmarket_gc';

type Purchase = { cartons: number; choice: Partial<CheckoutState>; password?: string };

const card = { cardSelected: '0', cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/40', cardCVV: '123' };
const atHome: Purchase = {
  cartons: 6,
  choice: { shippingMethod: 'delivery', addressSelected: '10011', ...card },
};
const inShop: Purchase = {
  cartons: 6,
  choice: { shippingMethod: 'pickup', shop: '101', phone: '612345678', cardSelected: '501' },
  password: 'Guanche1',
};
/** So much that the bank's page takes the money. */
const inLocker: Purchase = {
  cartons: 350,
  choice: { shippingMethod: 'taquillas', dataTaquillaSelect: 901, phone: '612345678' },
};

const sandbox = build();

async function ask(method: string, path: string, body?: object) {
  const headers = { Authorization: `Bearer ${CUSTOMER}`, 'Content-Type': 'application/json' };
  const address = `/rest/${STORE}/app/V1/${path}?apiVersion=12`;
  return (await sandbox.request(address, { method, headers, body: body && JSON.stringify(body) })).json();
}

const ordersOf = async (): Promise<Order[]> => (await ask('GET', 'customer/ordersList')).orders;

/** What happens to a request that is sent. `make` is the backend's work. */
type Line = (make: () => Promise<Response>) => Promise<Response>;

const lost = () => Promise.reject<Response>(new TypeError('Network request failed'));
const empty = async () => Response.json({});
const no = async () => Response.json({ code: '-1', message: 'No' }, { status: 400 });
const never = () => new Promise<never>(() => {});
const pass = (milliseconds = 1000) => jest.advanceTimersByTimeAsync(milliseconds);

/** A phone in the hands of a customer, with their purchase on its way to the summary. */
async function open(purchase: Purchase) {
  const ordersBefore = (await ordersOf()).length;
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  let app = createAppStore();
  let life = 1;
  let scene: SceneKey = 'home';
  let line: Line | undefined;
  let listLine: Line | undefined;
  let payment: { endsAt: number; end: () => Promise<unknown> } | undefined;

  const dispatch = ((action: never) => app.store.dispatch(action)) as AppDispatch;
  const checkout = () => app.store.getState().CheckoutReducer;
  const currentScene = () => scene;
  const openScene = (key: SceneKey) => {
    scene = key;
    if (key === 'checkout') dispatch(openCheckout());
  };
  const still = { pop: never, popTo: never, refresh: never };
  setNavigator({ ...still, open: openScene, currentScene, sceneBeneath: currentScene });

  jest.spyOn(global, 'fetch').mockImplementation(async (input, options = {}) => {
    const { pathname, search } = new URL(String(input));
    const own = life;
    const make = async () => sandbox.request(pathname + search, options);
    const isOrder = options.method === 'POST' && pathname.endsWith('cart/order');
    const happens = (isOrder && line) || (pathname.endsWith('customer/ordersList') && listLine);
    const response = await (happens ? happens(make) : make());
    // Whoever has asked may be no more.
    return own === life ? response : never();
  });

  const choose = (fields: Partial<CheckoutState>) => {
    for (const [prop, value] of Object.entries(fields)) {
      dispatch(setCheckoutState({ prop, value } as Parameters<typeof setCheckoutState>[0]));
    }
  };

  const waitForBank = () => {
    if (payment) setTimeout(payment.end, payment.endsAt - Date.now());
  };

  const phone = {
    dispatch,
    order: () => checkout().order,
    scene: () => scene,
    told: () => alert.mock.calls.map(([, message]) => message),
    /** Presses the last button of the last dialog, or the one with this text. */
    accept: async (text?: string) => {
      await pass();
      const buttons = alert.mock.lastCall?.[2] ?? [];
      (text ? buttons.find((button) => button.text === text) : buttons.at(-1))?.onPress?.();
      await pass();
    },
    /** What happens from now on to each reading of the customer's orders. */
    readOrders: (happens?: Line) => void (listLine = happens),
    close: () => {
      scene = 'home';
      dispatch(closeCheckout());
    },
    /** The phone ends the app without a warning, and the customer opens it again. */
    restart: async () => {
      life += 1;
      jest.clearAllTimers();
      waitForBank();
      scene = 'home';
      app = createAppStore();
      await pass();
      dispatch(openHome());
      await pass();
    },
    goToSummary: async () => {
      const { choice, password } = purchase;
      void dispatch(apiGetCart());
      dispatch(clearDataCheckout());
      void dispatch(apiGetCartShipping());
      await pass();
      openScene('checkout');
      await pass();
      for (const way of shippingMethods.filter(({ method }) => method === choice.shippingMethod)) {
        dispatch(chooseMethod(way));
        const slot = (checkout()[way.quote] || {}).timeslots?.find(({ available }) => available);
        choose({ ...choice, scheduleDays: slot, scheduleHours: slot });
      }
      void dispatch(checkoutChangeStep());
      await pass();
      void dispatch(checkoutChangeStep(password));
      await pass();
    },
    /** Orders what the summary shows, and sees so many milliseconds of it. */
    send: async (happens?: Line, milliseconds?: number) => {
      line = happens;
      void dispatch(checkoutChangeStep());
      await pass(milliseconds);
      line = undefined;
    },
    /** Pays on the bank's page. The bank needs some time for it, whatever happens to the phone. */
    payAtBank: (seconds: number) => {
      const { paymentRedirectUrl: url } = checkout();
      payment = { endsAt: Date.now() + 1000 * seconds, end: () => phone.answerBank('pay', url) };
      waitForBank();
    },
    /** Answers on the bank's page. The app hears of it only when that comes to its end. */
    answerBank: async (answer: 'pay' | 'refuse', url = checkout().paymentRedirectUrl) => {
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
      const { pathname } = new URL(url);
      await sandbox.request(pathname, { method: 'POST', headers, body: `answer=${answer}` });
    },
    endAtBank: async (answer: 'pay' | 'refuse') => {
      await phone.answerBank(answer);
      await Promise.all([dispatch(endBankPage(answer === 'pay')), pass()]);
    },
    newOrders: async () => (await ordersOf()).slice(0, -ordersBefore),
  };

  await pass();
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

const AT_ONCE = 10;

/** The app ends, and is opened again, while the backend is making the order. Resolves to what ends the making. */
async function endWhileMaking(phone: Phone) {
  let finish: () => Promise<unknown> = never;
  await phone.send((make) => {
    finish = make;
    return never();
  }, AT_ONCE);
  await phone.restart();
  return () => finish();
}

const onTheWay: Record<string, Interruption> = {
  'that nothing happens to': (phone) => phone.send(),
  'that never arrives': (phone) => phone.send(lost),
  'whose answer is lost': (phone) => phone.send((make) => make().then(lost)),
  'that the phone sends twice': (phone) => phone.send((make) => make().then(make)),
  'that the backend refuses': (phone) => phone.send(no),
  'whose answer the backend loses': (phone) =>
    phone.send((make) => make().then(() => new Response('', { status: 504 }))),
  'whose checkout is closed meanwhile': async (phone) => {
    await phone.send((make) => wait(5000).then(make));
    phone.close();
  },
  'that has not arrived when the app ends': async (phone) => {
    await phone.send(never, AT_ONCE);
    await phone.restart();
  },
  'that is made when the app ends': async (phone) => {
    await phone.send((make) => make().then(never), AT_ONCE);
    await phone.restart();
  },
  'that is still being made when the app is opened again': async (phone) => {
    const finish = await endWhileMaking(phone);
    await pass(60_000);
    await finish();
  },
};

const atTheBank: Record<string, Interruption> = {
  'and is paid': (phone) => phone.endAtBank('pay'),
  'and is refused': (phone) => phone.endAtBank('refuse'),
  'and is refused once it was paid': async (phone) => {
    await phone.answerBank('pay');
    await phone.endAtBank('refuse');
  },
  'and is left there': (phone) => phone.dispatch(goBackInCheckout()),
  'and is left after it was paid': async (phone) => {
    await phone.answerBank('pay');
    phone.dispatch(goBackInCheckout());
  },
  'and whose checkout is closed after it was paid': async (phone) => {
    await phone.answerBank('pay');
    phone.close();
  },
  'when the app ends': (phone) => phone.restart(),
  'and is paid when the app ends': async (phone) => {
    await phone.answerBank('pay');
    await phone.restart();
  },
};

/** Whatever has happened, it is clear after a while. */
async function expectOneOrder(phone: Phone) {
  await pass(300_000);
  if (phone.order().is === 'atBank' && phone.scene() === 'checkout') await phone.endAtBank('pay');
  // The bank's page has expired by then.
  if (isOrderPending(phone.order())) await pass(3_600_000);
  const isMade = (await phone.newOrders()).length > 0;
  expect(phone.order().is).toMatch(isMade ? 'made' : /notBegun|refused/);
  if (!isMade) {
    await phone.goToSummary();
    await phone.send();
    if (phone.order().is === 'atBank') await phone.endAtBank('pay');
  }
  const [{ increment_id: number, grand_total: total } = {}, ...others] = await phone.newOrders();
  expect(phone.order()).toMatchObject({ is: 'made', number, total });
  expect(others).toEqual([]);
  expect((await ask('GET', 'cart')).items).toEqual([]);
}

async function buy(purchase: Purchase, readOrders?: Line) {
  const product_id = articles.find(({ name }) => name.startsWith('Leche entera'))?.id;
  const items = [{ item_id: '', product_id, qty: String(purchase.cartons), options: [] }];
  await ask('POST', 'cart/products', { productItemRequestList: { items } });
  await ask('POST', 'giftcard/use', { cardInfo: { balance: 2, card_number: '5010004100032' } });
  const phone = await open(purchase);
  phone.readOrders(readOrders);
  await phone.goToSummary();
  return phone;
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  jest.spyOn(console, 'log').mockImplementation(() => {});
  resetState();
  await AsyncStorage.clear();
});

afterEach(() => {
  jest.clearAllTimers();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe.each([
  ['brought home, with a typed card', atHome],
  ['collected in a shop, with a saved card', inShop],
  ["in a locker, with the bank's page", inLocker],
])('one order is made, %s,', (_, purchase) => {
  test.each(Object.entries(onTheWay))('%s', async (_, interrupt) => {
    const phone = await buy(purchase);
    await interrupt(phone);
    await expectOneOrder(phone);
  });
});

test.each(Object.entries(atTheBank))('one order is made that is at the bank %s', async (_, interrupt) => {
  const phone = await buy(inLocker);
  await phone.send();
  await interrupt(phone);
  await expectOneOrder(phone);
});

test('what was paid at the bank is never called refused, and is found, however few orders could be read', async () => {
  const phone = await buy(inLocker, lost);
  await phone.send();
  await phone.answerBank('pay');
  await phone.endAtBank('refuse');
  expect(phone.order().is).toBe('unknown');
  phone.readOrders();
  await pass(60_000);
  expect(phone.order().is).toBe('made');
});

test.each([
  ['was refused, and nobody hears of it again', onTheWay['that the backend refuses'], 1],
  ['never arrived, and the customer hears it', onTheWay['that has not arrived when the app ends'], 1],
])('an empty cart makes no order of one that %s', async (_, interrupt, told) => {
  const phone = await buy(atHome);
  await interrupt?.(phone);
  await ask('POST', 'cart/products/removeAll');
  await phone.restart();
  await pass(300_000);
  expect(phone.order().is).toBe('notBegun');
  expect(phone.told()).toHaveLength(told);
});

test("the bank's page stays as long as the customer needs it, also where it opens by itself", async () => {
  const phone = await buy(inLocker);
  await phone.send((make) => wait(5000).then(make));
  phone.close();
  await pass(300_000);
  expect(phone.order().is).toBe('atBank');
});

test.each([
  ['could not be read', lost],
  ['were answered with nothing', empty],
])('no earlier order is taken for a new one where the orders %s before', async (_, readOrders) => {
  const phone = await buy(atHome, readOrders);
  await phone.send(lost);
  phone.readOrders();
  await pass(300_000);
  expect(phone.told()).toHaveLength(1);
  await expectOneOrder(phone);
});

test.each([
  ['before', empty, undefined],
  ['afterwards', undefined, empty],
])('the reason of a refusal is told, also where the orders can not be read %s', async (_, before, afterwards) => {
  const phone = await buy(atHome, before);
  phone.readOrders(afterwards);
  await phone.send(no);
  expect(phone.told()).toEqual(['No']);
});

test('an order that was made while the customer looked elsewhere is shown at the next start, and only once', async () => {
  const phone = await buy(atHome);
  await phone.send();
  await phone.restart();
  expect(phone.scene()).toBe('checkout');
  phone.dispatch(onOrderSeen());
  await pass();
  await phone.restart();
  expect(phone.scene()).not.toBe('checkout');
});

test.each<[string, Interruption]>([
  ['from the same summary', () => {}],
  ['from another checkout', (phone) => phone.close()],
  ['after the app has ended', (phone) => phone.restart()],
])('no second order goes out %s while the backend may be making the first one', async (_, interrupt) => {
  const phone = await buy(atHome);
  let finish: () => Promise<unknown> = never;
  const sent = jest.fn((make: () => Promise<Response>) => {
    finish = make;
    return lost();
  });
  await phone.send(sent);
  await interrupt(phone);
  void wait(10_000).then(() => finish());
  if (phone.scene() !== 'checkout') await phone.goToSummary();
  await phone.send(sent, 20_000);
  expect(phone.order().is).toBe('made');
  expect(sent).toHaveBeenCalledTimes(1);
});

test('an order that is made late is shown, also to who has begun another checkout and left it', async () => {
  const phone = await buy(atHome);
  const finish = await endWhileMaking(phone);
  phone.dispatch(clearDataCheckout());
  await finish();
  await pass(60_000);
  expect(phone.scene()).toBe('checkout');
  expect(phone.order().is).toBe('made');
});

test('who can not find out what became of an order decides whether to order again', async () => {
  const phone = await buy(atHome);
  phone.readOrders(empty);
  await phone.send(lost);
  await phone.send();
  expect(phone.order().is).toBe('unknown');
  await phone.accept();
  expect(phone.order().is).toBe('made');
});

test.each([
  ['was made', (make: () => Promise<Response>) => make().then(lost), 'made', 0],
  ['never arrived', lost, 'notBegun', 1],
])('an order that %s is mentioned after the next login if the session expired meanwhile', async (_, line, is, told) => {
  const phone = await buy(atHome);
  phone.readOrders(async () => Response.json({}, { status: 401 }));
  await phone.send(line);
  await phone.accept();
  phone.dispatch(setUserLogout());
  phone.readOrders();
  const before = phone.told().length;
  phone.dispatch(startSession({ token: CUSTOMER }, {}, false));
  await pass(200_000);
  expect(phone.order().is).toBe(is);
  expect(phone.told()).toHaveLength(before + told);
});

const leavingBank: Record<string, Interruption> = {
  'by going back': (phone) => phone.dispatch(goBackInCheckout()),
  'by closing the checkout': (phone) => phone.close(),
  'because the app ends': (phone) => phone.restart(),
  'because of a network error': (phone) => void phone.dispatch(askBankAgain()),
};

/** Continues in the checkout, or in another one. */
async function orderAgain(phone: Phone) {
  if (phone.scene() !== 'checkout') await phone.goToSummary();
  await phone.send();
}

describe.each([4, 12, 40, 90])('nobody pays twice if the bank needs %i s, and its page is left', (seconds) => {
  test.each(Object.entries(leavingBank))('%s', async (_, leave) => {
    const phone = await buy(inLocker);
    await phone.send();
    phone.payAtBank(seconds);
    await leave(phone);
    await orderAgain(phone);
    await phone.accept(strings('checkout.wait'));
    await pass(200_000);
    const [{ increment_id: number } = {}, ...others] = await phone.newOrders();
    expect(phone.order()).toMatchObject({ is: 'made', number });
    expect(others).toEqual([]);
  });
});

test.each([
  ['canceled', 0],
  ['redsyspro_pending', 1],
])('an order at the bank that is listed as %s holds up the next one: %i', async (status_code, questions) => {
  const phone = await buy(inLocker);
  await phone.send();
  const first = phone.order();
  const listed = { increment_id: 'number' in first ? first.number : '', status_code };
  phone.readOrders(async (make) => {
    const { orders } = await (await make()).json();
    return Response.json({ orders: [listed, ...orders] });
  });
  phone.dispatch(goBackInCheckout());
  await phone.send();
  expect(phone.told()).toHaveLength(questions);
  expect(phone.order().is).toBe(questions ? 'unknown' : 'atBank');
});

test.each<[string, isSecondPaid: boolean, Interruption]>([
  ['which is paid, too', true, (phone) => phone.endAtBank('pay')],
  [
    'which is paid, too, before the app ends',
    true,
    async (phone) => {
      await phone.endAtBank('pay');
      await phone.restart();
    },
  ],
  ['which waits at the bank', false, () => {}],
  ['which is refused', false, (phone) => phone.endAtBank('refuse')],
  ['which is left without paying', false, (phone) => phone.dispatch(goBackInCheckout())],
])('an order that is paid late is shown after another one %s', async (_, isSecondPaid, end) => {
  const phone = await buy(inLocker);
  await phone.send();
  const first = phone.order();
  phone.payAtBank(40);
  phone.dispatch(goBackInCheckout());
  await phone.send();
  await phone.accept(strings('checkout.orderAgain'));
  await end(phone);
  await pass(100_000);
  const number = 'number' in first ? String(first.number) : 'none';
  if (isSecondPaid) expect(phone.told().at(-1)).toContain(number);
  else expect(phone.order()).toMatchObject({ is: 'made', number });
});
