import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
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
const fruit: Coupon = { coupon_code: 'FRUIT', manual_selection: false };
const welcome: Coupon = { coupon_code: 'HELLO', manual_selection: true, is_magento_coupon: true };
const weekend: Coupon = { coupon_code: 'WEEKEND', manual_selection: false, is_magento_coupon: true };
const summer: Coupon = { coupon_code: 'SUMMER', manual_selection: false, is_magento_coupon: true };

type Changing = { -readonly [Name in keyof Answers]: Answers[Name] };

function open(answers: Changing = {}) {
  const app = openApp(Object.assign(answers, { [CART]: [200, cart], ...answers }));
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  for (const prop of ['couponsActiveData', 'couponsApplied'] as const) {
    dispatch(setCouponsState({ prop, value: [fruit, welcome, weekend] }));
  }
  return {
    ...app,
    dispatch,
    /** The codes of the coupons whose switch is on, in each list that shows them. */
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

const everywhere = (...codes: string[]) => [codes, codes];

test.each<[string, boolean[], boolean[], string[]]>([
  ['one tap', [true], [true], ['FRUIT', 'HELLO']],
  ['two taps', [true, false], [true, false], ['HELLO']],
  ['three taps', [true, false, true], [true], ['FRUIT', 'HELLO']],
])('%s within one slow answer end where the customer left the switch', async (_, taps, sent, on) => {
  const app = open({ [SWITCH]: [200, { code: '0' }] });
  const answer = app.hold(SWITCH);
  for (const position of taps) void app.dispatch(switchCoupon(fruit, position));
  await flushPromises();
  expect(app.on()).toEqual(everywhere(...on));
  answer();
  await flushPromises();
  expect(app.on()).toEqual(everywhere(...on));
  expect(app.switchedTo()).toEqual(sent);
  expect(app.names().at(-1)).toBe(CART);
});

const heldOff: Changing = { [LISTS]: [200, { items: [fruit] }] };
const heldOn: Changing = { [LISTS]: [200, { items: [{ ...fruit, manual_selection: true }] }] };
const tooLate: Answers[string] = [200, { code: '-1', message: 'Too late' }];

test.each<[string, Changing, string]>([
  ['refused', { ...heldOff, [SWITCH]: tooLate }, 'Too late'],
  ['refused without a word', { ...heldOff, [SWITCH]: [404] }, strings('error.server400')],
  ['networkError', heldOff, strings('error.networkError')],
])('a switch that is %s goes back, is told once, and is not sent again', async (_, answers, message) => {
  const app = open(answers);
  const answer = app.hold(SWITCH);
  const first = app.dispatch(switchCoupon(fruit, true));
  void app.dispatch(switchCoupon(fruit, false));
  void app.dispatch(switchCoupon(fruit, true));
  await flushPromises();
  answer();
  await expect(first).resolves.toBe(false);
  expect(app.on()).toEqual(everywhere('HELLO'));
  expect(app.told()).toEqual([message]);
  expect(app.switchedTo()).toEqual([true]);
});

test.each<[string, Changing]>([
  ['its answer was lost', heldOn],
  ['it was refused when the phone sent it again', { ...heldOn, [SWITCH]: tooLate }],
])('a switch that the backend has turned stays on, though %s', async (_, answers) => {
  const app = open(answers);
  await expect(app.dispatch(switchCoupon(fruit, true))).resolves.toBe(true);
  expect(app.on()).toEqual(everywhere('FRUIT', 'HELLO'));
  expect(app.told()).toEqual([]);
  expect(app.names()).toContain(CART);
});

test('a list that was asked for before a switch had its answer does not undo it', async () => {
  const answers: Changing = { [SWITCH]: [200, { code: '0' }], [LISTS]: [200, { items: [fruit] }] };
  const app = open(answers);
  const list = app.hold(LISTS);
  const reading = app.dispatch(apiGetCoupons());
  await app.dispatch(switchCoupon(fruit, true));
  expect(app.on()[0]).toEqual(['FRUIT', 'HELLO']);
  answers[LISTS] = [200, { items: [{ ...fruit, manual_selection: true }] }];
  list();
  await reading;
  expect(app.on()[0]).toEqual(['FRUIT']);
});

test.each<[string, Answers[string], boolean, string[]]>([
  ['takes the place of the one before it', [200, { ...cart, coupon_code: 'WEEKEND' }], true, ['WEEKEND']],
  ['stays off when the cart refuses it', [400, { ...cart, code: '-1', message: 'From 60 €' }], false, ['HELLO']],
])("a code of the shop's own %s", async (_, answer, isDone, on) => {
  const app = open({ [CART_CODE]: answer });
  await expect(app.dispatch(switchCoupon(weekend, true))).resolves.toBe(isDone);
  expect(app.sent[0]?.body).toEqual({ couponRequest: { coupon_code: 'WEEKEND', remove: false } });
  expect(app.on()).toEqual(everywhere(...on));
  expect(app.store.getState().CheckoutReducer.coupon).toBe(isDone ? 'WEEKEND' : '');
});

const done: Answers[string] = [200, cart];
const refused: Answers[string] = [400, { code: '-1', message: 'From 60 €' }];

test.each<[string, Answers[string], [Coupon, boolean][], string[], string[]]>([
  [
    'another',
    done,
    [
      [weekend, true],
      [welcome, true],
    ],
    ['+WEEKEND', '+HELLO'],
    ['HELLO'],
  ],
  [
    'none',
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
    'another, after a refusal',
    refused,
    [
      [weekend, true],
      [summer, true],
    ],
    ['+WEEKEND', '+SUMMER'],
    ['HELLO'],
  ],
])("who taps the shop's own codes quickly ends with the last one: %s", async (_, answer, taps, sent, on) => {
  const app = open({ [CART_CODE]: answer });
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

test('a coupon is added by its code, and what is wrong with it is told', async () => {
  const answers: Changing = { [ADD]: [200, { code: '-1', message: 'No such coupon' }], [LISTS]: [200, { items: [] }] };
  const app = open(answers);
  const add = (value: string) => {
    app.dispatch(setCouponsState({ prop: 'couponNumber', value }));
    return app.dispatch(apiPostCouponsAssignCoupon());
  };
  await expect(add(' ')).resolves.toBe(false);
  const { error } = app.store.getState().CouponsReducer;
  expect(error).toEqual([{ key: 'couponNumber', value: 'The code entered is invalid' }]);
  expect(app.sent).toEqual([]);

  await expect(add('SUMMER ')).resolves.toBe(false);
  expect(app.told()).toEqual(['No such coupon']);
  expect(app.store.getState().CouponsReducer).toMatchObject({ couponNumber: 'SUMMER ', error: [] });

  answers[ADD] = [200, { code: '0' }];
  await expect(add('SUMMER')).resolves.toBe(true);
  await flushPromises();
  expect(app.names().slice(-3)).toEqual([ADD, CART, LISTS]);
});

const refusal: Answers[string] = [400, { code: '-1', message: 'You have it' }];

test.each<[string, Changing, string, boolean, string[]]>([
  ['gets no answer, and has it all the same', {}, 'SUMMER', true, []],
  ['gets no answer, and does not have it', {}, 'WINTER', false, [strings('error.networkError')]],
  ['has it, though the phone has sent it twice', { [ADD]: refusal }, 'SUMMER', true, []],
  ['is refused', { [ADD]: refusal }, 'WINTER', false, ['You have it']],
])('who adds a coupon and %s', async (_, answers, held, isDone, words) => {
  const app = open({ ...answers, [LISTS]: [200, { items: [{ coupon_code: held }] }] });
  app.dispatch(setCouponsState({ prop: 'couponNumber', value: 'summer' }));
  await expect(app.dispatch(apiPostCouponsAssignCoupon())).resolves.toBe(isDone);
  expect(app.told()).toEqual(words);
});

test('a coupon that the customer has already is no new one', async () => {
  const app = open({ [ADD]: refusal, [LISTS]: [200, { items: [fruit] }] });
  app.dispatch(setCouponsState({ prop: 'couponNumber', value: 'FRUIT' }));
  await expect(app.dispatch(apiPostCouponsAssignCoupon())).resolves.toBe(false);
  expect(app.told()).toEqual(['You have it']);
});
