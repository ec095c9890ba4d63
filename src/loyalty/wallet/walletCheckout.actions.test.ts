import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { strings } from '@/ui/texts';
import { setWalletState } from './wallet.state';
import {
  apiGetWalletCheckoutInfo,
  apiPostRemoveProducts,
  apiPostWalletApplyCardAmount,
  apiPostWalletRemoveCardAmount,
} from './walletCheckout.actions';

const INFO = 'GET wallet/checkout/info';
const RESTRICTED = 'GET wallet/checkout/restricted';
const APPLY = 'POST wallet/checkout/apply';
const OFF = 'POST wallet/checkout/remove';
const DELETE = 'POST cart/products/remove';

const card = { cardId: '7', cardNumber: '123', isDiscount: false };
const restrictions = [{ quote_item_id: '9' }];
const applied = { card: { number: '123' }, amount: '12.50', amount_formatted: '12,50 €' };
const done = [200, { code: '0' }] as const;
const refusal = { code: '-1', message: 'Too much' };
const nothing = [200, { applied_cards: [] }] as const;
const paidBy = (payment: typeof applied) => ({
  applied_cards: [payment],
  wallet_grand_total_enabled: true,
  wallet_grand_total_formatted: '0,00 €',
});
const row = { item_id: '9', product_id: '1', name: 'Beer', qty: '1' };

/** Opens the form that pays with a card, with a typed amount. */
function open(responses: FakeResponses = {}, typed = '12,50') {
  const app = createTestApp(
    {
      'GET cart': [200, { items: [], grand_total: '7,50 €' }],
      [INFO]: [200, { applied_cards: [applied] }],
      [RESTRICTED]: [200, { items: [] }],
      ...responses,
    },
    'myAccountWalletAssignCardForm',
  );
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setWalletState({ prop: 'cardAmountToApply', value: typed }));
  return { ...app, wallet: () => app.store.getState().WalletReducer };
}

const item = (amount_to_apply: string) => ({
  checkoutApplyCardRequest: { items: [{ card_type_id: '7', card_number: '123', amount_to_apply }] },
});

afterEach(() => jest.restoreAllMocks());

test('sends the amount with a point to apply it and with a comma to remove it, and refetches the payments', async () => {
  const { store, sent, names, dialogs, wallet } = open({
    [APPLY]: done,
    [OFF]: [200, { code: '0', message: 'Taken off' }],
  });
  expect(await store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(true);
  expect(names()).toEqual([APPLY, 'GET cart', INFO, RESTRICTED]);
  expect(wallet().appliedCards).toEqual([applied]);
  expect(store.getState().CartReducer.cart?.grand_total).toBe('7,50 €');
  expect(await store.dispatch(apiPostWalletRemoveCardAmount(card))).toBe(true);
  expect([sent[0]?.body, sent[4]?.body]).toEqual([item('12.50'), item('12,50')]);
  expect(dialogs()).toEqual(['Taken off']);
});

test('requires an amount, except for a discount card', async () => {
  const { store, names, wallet } = open({ [APPLY]: done }, '');
  expect(await store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(false);
  expect([names(), wallet().error]).toEqual([[], [{ key: 'cardAmountToApply', value: 'Invalid amount format' }]]);
  expect(await store.dispatch(apiPostWalletApplyCardAmount({ ...card, isDiscount: true }))).toBe(true);
});

const restricted = { code: '-300', message: 'Not for beer', card_restrictions: [{ card_number: '123', restrictions }] };

test.each<[string, FakeResponses, string[], string[]]>([
  ['some products are restricted', { [APPLY]: [400, restricted] }, [], ['myAccountWalletItemRestrictions']],
  [
    'restricted, without a list of products',
    { [APPLY]: [400, { ...restricted, card_restrictions: [] }] },
    [strings('error.server400')],
    [],
  ],
  ['refused with status 200', { [INFO]: nothing, [APPLY]: [200, refusal] }, [refusal.message], []],
  ['network error', { [INFO]: nothing }, [strings('error.networkError')], []],
])('paying with a card fails: %s', async (_, responses, dialogs, opened) => {
  const app = open(responses);
  expect(await app.store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(false);
  expect(app.dialogs()).toEqual(dialogs);
  expect(app.opened.map(([key]) => key)).toEqual(opened);
  expect(app.wallet()).toMatchObject({
    cardAmountToApply: '12,50',
    isLoadingPostApplyCardAmount: false,
    restrictedProductsData: opened.length > 0 ? restrictions : [],
  });
});

test.each<[string, FakeResponses]>([
  ['the response got lost', {}],
  ["the phone's automatic retry is refused", { [APPLY]: [400, refusal], [OFF]: [400, refusal] }],
])('applying and removing a card succeed, though %s', async (_, responses) => {
  expect(await open(responses).store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(true);
  const app = open({ [INFO]: nothing, ...responses });
  expect(await app.store.dispatch(apiPostWalletRemoveCardAmount(card))).toBe(true);
  expect(app.dialogs()).toEqual([]);
});

test('closes the form if another device has removed the card, and says so', async () => {
  const { store, dialogs } = open({
    [INFO]: nothing,
    [APPLY]: [400, refusal],
    'GET wallet/cards': [200, { items: [{ number: '456' }] }],
  });
  expect(await store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(true);
  expect(dialogs()).toEqual([strings('checkout.removed.card')]);
});

test.each<[string, string, FakeResponses, boolean]>([
  ['the same amount as before is applied again', '12,50', {}, true],
  ['more than the total is applied', '50', { [INFO]: [200, paidBy(applied)] }, true],
  ['another amount is refused', '9', { [APPLY]: [400, refusal] }, false],
])('a card that already pays 12,50 €: %s, and the response is lost or a refusal', async (_, typed, given, isDone) => {
  const { store, dialogs } = open(given, typed);
  await store.dispatch(apiGetWalletCheckoutInfo());
  expect(await store.dispatch(apiPostWalletApplyCardAmount(card))).toBe(isDone);
  expect(dialogs()).toEqual(isDone ? [] : [refusal.message]);
});

test.each([
  ['when the customer closes the message', 'One article less', 0],
  ['at once without a message', '', 1],
])('after removing the restricted products, the app continues %s', async (_, message, callsBefore) => {
  const { store, sent, dialogs, pressButton } = open({ [DELETE]: [200, { items: [row], code: '0', message }] });
  store.dispatch(setWalletState({ prop: 'restrictedProductsData', value: restrictions }));
  const next = jest.fn();
  await store.dispatch(apiPostRemoveProducts(next));
  expect(sent[0]?.body).toEqual({ itemsIds: ['9'] });
  expect(next).toHaveBeenCalledTimes(callsBefore);
  expect(dialogs()).toEqual(message ? [message] : []);
  pressButton();
  expect(next).toHaveBeenCalledTimes(1);
});
