/*
 * Tests the switching, refetching and adding of coupons against a fake backend. A test scripts the
 * responses by method and path, dispatches actions, and compares the requests sent, the dialogs
 * shown and the coupons that are on. A request without a scripted response counts as a network
 * error. Holding a request back makes its timing predictable, so taps before the release overlap
 * with it.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { strings } from '@/ui/texts';
import { apiGetCoupons, apiPostCouponsAssignCoupon, switchCoupon } from './coupons.actions';
import { isCouponOn } from './coupons.rules';
import { type Coupon, setCouponsState } from './coupons.state';

const LISTS = 'GET kupla/coupons';
const SWITCH = 'POST kupla/coupons/active';
const ADD = 'POST kupla/coupons/add';
const CART_CODE = 'POST cart/coupon';
const CART = 'GET cart';

const cart = { items: [] };
/**
 * This one is switched by its own request. The three coupons below go through the cart, which
 * holds one code at a time. HELLO starts switched on.
 */
const fruit: Coupon = { coupon_code: 'FRUIT', manual_selection: false };
const welcome: Coupon = { coupon_code: 'HELLO', manual_selection: true, is_magento_coupon: true };
const weekend: Coupon = { coupon_code: 'WEEKEND', manual_selection: false, is_magento_coupon: true };
const summer: Coupon = { coupon_code: 'SUMMER', manual_selection: false, is_magento_coupon: true };

/**
 * Removes readonly, so that a test can replace a response while its app is running.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

function open(responses: Changing = {}) {
  // Object.assign returns the caller's own object, so a response that a test changes later still
  // reaches the app. The spread at the end lets a test's own cart response win over the default.
  const app = createTestApp(Object.assign(responses, { [CART]: [200, cart], ...responses }));
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  // Both lists get the same coupons, so a switch that changes only one of them makes a test fail.
  for (const prop of ['couponsActiveData', 'couponsApplied'] as const) {
    dispatch(setCouponsState({ prop, value: [fruit, welcome, weekend] }));
  }
  return {
    ...app,
    dispatch,
    /** For each of the two lists, returns the codes of the coupons that are on. */
    on: () => {
      const { couponsActiveData, couponsApplied, switches } = getState().CouponsReducer;
      return [couponsActiveData, couponsApplied].map((list) =>
        list.filter((coupon) => isCouponOn(coupon, switches)).map(({ coupon_code }) => coupon_code),
      );
    },
    switchedTo: () =>
      app.sent.flatMap(({ name, body }) =>
        name === SWITCH ? [(body as { activeCouponRequest: { active: boolean } }).activeCouponRequest.active] : [],
      ),
  };
}

afterEach(() => {
  jest.restoreAllMocks();
});

/**
 * Builds the expected result of on() when both lists agree: everywhere('HELLO') is [['HELLO'],
 * ['HELLO']].
 */
const everywhere = (...codes: string[]) => [codes, codes];

// Taps during a pending request change the position at once, but a further request follows only if
// the final position differs from the one sent. On, off, on ends where the first request already
// put it, so only true is sent. On, off needs a second request with false.
test.each<[string, boolean[], boolean[], string[]]>([
  ['one tap', [true], [true], ['FRUIT', 'HELLO']],
  ['two taps', [true, false], [true, false], ['HELLO']],
  ['three taps', [true, false, true], [true], ['FRUIT', 'HELLO']],
])('%s while a request is pending: the last position counts', async (_, taps, sent, on) => {
  const app = open({ [SWITCH]: [200, { code: '0' }] });
  const release = app.hold(SWITCH);
  for (const position of taps) void app.dispatch(switchCoupon(fruit, position));
  await flushPromises();
  expect(app.on()).toEqual(everywhere(...on));
  release();
  await flushPromises();
  expect(app.on()).toEqual(everywhere(...on));
  expect(app.switchedTo()).toEqual(sent);
  // The cart is fetched after the last switch request, not between two of them.
  expect(app.names().at(-1)).toBe(CART);
});

/**
 * After a failed switch the action checks the backend's list to see whether the change was saved.
 * These are the two possible answers.
 */
const storedOff: Changing = { [LISTS]: [200, { items: [fruit] }] };
const storedOn: Changing = { [LISTS]: [200, { items: [{ ...fruit, manual_selection: true }] }] };
/**
 * The status is 200, so the refusal shows only in the body's code.
 */
const tooLate: FakeResponse = [200, { code: '-1', message: 'Too late' }];

test.each<[string, Changing, string]>([
  ['a refusal', { ...storedOff, [SWITCH]: tooLate }, 'Too late'],
  ['a refusal without a message', { ...storedOff, [SWITCH]: [404] }, strings('error.server400')],
  ['a network error', storedOff, strings('error.networkError')],
])("switches back after %s, shows one error, and doesn't retry", async (_, responses, message) => {
  const app = open(responses);
  const release = app.hold(SWITCH);
  const first = app.dispatch(switchCoupon(fruit, true));
  void app.dispatch(switchCoupon(fruit, false));
  void app.dispatch(switchCoupon(fruit, true));
  await flushPromises();
  release();
  await expect(first).resolves.toBe(false);
  // HELLO is still on although the fetched list lacks it: the list that is fetched for the check
  // doesn't replace the stored ones.
  expect(app.on()).toEqual(everywhere('HELLO'));
  expect(app.dialogs()).toEqual([message]);
  // The later taps are dropped with the failed request, even though the last one asks for on
  // again.
  expect(app.switchedTo()).toEqual([true]);
});

test.each<[string, Changing]>([
  ['the response got lost', storedOn],
  ["the phone's automatic retry is refused", { ...storedOn, [SWITCH]: tooLate }],
])('keeps a coupon switched on if the backend has saved the change, though %s', async (_, responses) => {
  const app = open(responses);
  await expect(app.dispatch(switchCoupon(fruit, true))).resolves.toBe(true);
  expect(app.on()).toEqual(everywhere('FRUIT', 'HELLO'));
  expect(app.dialogs()).toEqual([]);
  expect(app.names()).toContain(CART);
});

test("a stale list doesn't undo a switch", async () => {
  const responses: Changing = { [SWITCH]: [200, { code: '0' }], [LISTS]: [200, { items: [fruit] }] };
  const app = open(responses);
  // The list is requested before the switch but answered after it.
  const releaseList = app.hold(LISTS);
  const request = app.dispatch(apiGetCoupons());
  await app.dispatch(switchCoupon(fruit, true));
  expect(app.on()[0]).toEqual(['FRUIT', 'HELLO']);
  // HELLO is missing from this answer. The result FRUIT alone therefore proves that the new list
  // has replaced the stored one, and not just that the switch was kept.
  responses[LISTS] = [200, { items: [{ ...fruit, manual_selection: true }] }];
  releaseList();
  await request;
  expect(app.on()[0]).toEqual(['FRUIT']);
});

// In the first case HELLO goes off without a request of its own, though its manual_selection is
// still true, because the cart now holds WEEKEND.
test.each<[string, FakeResponse, boolean, string[]]>([
  ['replaces the previous one', [200, { ...cart, coupon_code: 'WEEKEND' }], true, ['WEEKEND']],
  ['stays off if the cart refuses it', [400, { ...cart, code: '-1', message: 'From 60 €' }], false, ['HELLO']],
])('a cart coupon %s', async (_, response, isDone, on) => {
  const app = open({ [CART_CODE]: response });
  await expect(app.dispatch(switchCoupon(weekend, true))).resolves.toBe(isDone);
  expect(app.sent[0]?.body).toEqual({ couponRequest: { coupon_code: 'WEEKEND', remove: false } });
  expect(app.on()).toEqual(everywhere(...on));
  expect(app.store.getState().CheckoutReducer.coupon).toBe(isDone ? 'WEEKEND' : '');
});

const done: FakeResponse = [200, cart];
const refused: FakeResponse = [400, { code: '-1', message: 'From 60 €' }];

// In the expected requests, plus applies a code and minus removes it. Applying HELLO needs no
// removal of WEEKEND first, as the new code replaces it. If HELLO is tapped on and off while
// WEEKEND is pending, HELLO isn't sent at all, but WEEKEND has to be removed. After a refusal the
// waiting tap on another coupon is still sent.
test.each<[string, FakeResponse, [Coupon, boolean][], string[], string[]]>([
  [
    'another coupon',
    done,
    [
      [weekend, true],
      [welcome, true],
    ],
    ['+WEEKEND', '+HELLO'],
    ['HELLO'],
  ],
  [
    'no coupon',
    done,
    [
      [weekend, true],
      [welcome, true],
      [welcome, false],
    ],
    ['+WEEKEND', '-WEEKEND'],
    [],
  ],
  [
    'another coupon, after a refusal',
    refused,
    [
      [weekend, true],
      [summer, true],
    ],
    ['+WEEKEND', '+SUMMER'],
    ['HELLO'],
  ],
])('the last of several quick taps on cart coupons counts: %s', async (_, response, taps, sent, on) => {
  const app = open({ [CART_CODE]: response });
  const release = app.hold(CART_CODE);
  for (const [coupon, position] of taps) void app.dispatch(switchCoupon(coupon, position));
  release();
  await flushPromises();
  const codes = app.sent.flatMap(({ name, body }) =>
    name === CART_CODE ? [(body as { couponRequest: { coupon_code: string; remove: boolean } }).couponRequest] : [],
  );
  expect(codes.map(({ coupon_code, remove }) => (remove ? '-' : '+') + coupon_code)).toEqual(sent);
  expect(app.on()).toEqual(everywhere(...on));
});

test('adds a coupon by its code, and shows an error for an invalid code', async () => {
  const responses: Changing = {
    [ADD]: [200, { code: '-1', message: 'No such coupon' }],
    [LISTS]: [200, { items: [] }],
  };
  const app = open(responses);
  const add = (value: string) => {
    app.dispatch(setCouponsState({ prop: 'couponNumber', value }));
    return app.dispatch(apiPostCouponsAssignCoupon());
  };
  // A blank code is rejected before any request, and the error belongs to the field instead of a
  // dialog.
  await expect(add(' ')).resolves.toBe(false);
  const { error } = app.store.getState().CouponsReducer;
  expect(error).toEqual([{ key: 'couponNumber', value: 'The code entered is invalid' }]);
  expect(app.sent).toEqual([]);

  // The new attempt clears the field's error. The refused code stays in the form exactly as typed,
  // with its trailing space.
  await expect(add('SUMMER ')).resolves.toBe(false);
  expect(app.dialogs()).toEqual(['No such coupon']);
  expect(app.store.getState().CouponsReducer).toMatchObject({ couponNumber: 'SUMMER ', error: [] });

  responses[ADD] = [200, { code: '0' }];
  await expect(add('SUMMER')).resolves.toBe(true);
  await flushPromises();
  // A success refreshes the cart and then the lists. Taking the last three names leaves out the
  // requests of the refused attempt.
  expect(app.names().slice(-3)).toEqual([ADD, CART, LISTS]);
});

const refusal: FakeResponse = [400, { code: '-1', message: 'You have it' }];

// After a failed request the action looks for the code among the customer's coupons. The typed
// "summer" matches SUMMER, so case doesn't count and the attempt is a success without a dialog. If
// only WINTER is found, the original error is shown.
test.each<[string, Changing, string, boolean, string[]]>([
  ['succeeds, though the response got lost', {}, 'SUMMER', true, []],
  ['fails after a network error', {}, 'WINTER', false, [strings('error.networkError')]],
  ["succeeds, though the phone's automatic retry is refused", { [ADD]: refusal }, 'SUMMER', true, []],
  ['fails after a refusal', { [ADD]: refusal }, 'WINTER', false, ['You have it']],
])('adding a coupon %s', async (_, responses, ownCode, isDone, messages) => {
  const app = open({ ...responses, [LISTS]: [200, { items: [{ coupon_code: ownCode }] }] });
  app.dispatch(setCouponsState({ prop: 'couponNumber', value: 'summer' }));
  await expect(app.dispatch(apiPostCouponsAssignCoupon())).resolves.toBe(isDone);
  expect(app.dialogs()).toEqual(messages);
});

// Finding the code isn't enough here: FRUIT was in the stored lists before the attempt, so its
// presence doesn't show that this request added it.
test('reports the refusal of a coupon that the customer already has', async () => {
  const app = open({ [ADD]: refusal, [LISTS]: [200, { items: [fruit] }] });
  app.dispatch(setCouponsState({ prop: 'couponNumber', value: 'FRUIT' }));
  await expect(app.dispatch(apiPostCouponsAssignCoupon())).resolves.toBe(false);
  expect(app.dialogs()).toEqual(['You have it']);
});
