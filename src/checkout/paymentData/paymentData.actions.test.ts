/*
 * Runs the actions for saved cards and refused payments in a test app whose backend responses are
 * set by request name. A request without a response fails with a network error. The tests then
 * compare the store, the dialogs and, for typed cards, the requests sent.
 */
import { setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { cardGateway } from '@/platform/cardGateway';
import { strings } from '@/ui/texts';
import { apiPostCustomerCards } from './newCard.actions';
import { apiDelCustomerCard } from './paymentData.actions';
import { getCustomerCardsSuccess } from './paymentData.state';
import { explainRefusedPayment } from './refusedPayment.actions';

// Restores `cardGateway.addCard`, so that one test's gateway response doesn't reach the next.
afterEach(() => jest.restoreAllMocks());

const LIST = 'GET customer/cards';
const ADD = 'POST customer/cards';
const REMOVE = 'DELETE customer/cards/7';
const cards = [{ card_id: '7' }, { card_id: '8' }];

/** Opens the app for a customer with two saved cards, and selects the first for the payment. */
function open(responses: FakeResponses) {
  // The cards go straight into the store without a request, so `sent` holds only what the tested
  // action requests.
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(getCustomerCardsSuccess({ cards }));
  app.store.dispatch(setCheckoutState({ prop: 'cardSelected', value: '7' }));
  const left = () => app.store.getState().PaymentDataReducer.data.map(({ card_id }) => card_id);
  const chosen = () => app.store.getState().CheckoutReducer.cardSelected;
  return { ...app, left, chosen };
}

// The columns after the responses are the cards left, the card selected for the payment, and the
// dialogs. In the third row the DELETE has no response, but the refetched list lacks card 7, so
// the removal counts as done. There is no backend message to show then. In the last row the list
// can't be fetched either, so nothing proves the removal and card 7 stays selected.
test.each<[string, FakeResponses, readonly string[], string, readonly string[]]>([
  [
    'succeeds',
    { [REMOVE]: [200, { code: '0', message: 'Gone' }], [LIST]: [200, { cards: [{ card_id: '8' }] }] },
    ['8'],
    '',
    ['Gone'],
  ],
  ['is refused', { [REMOVE]: [400, { code: '-1', message: 'No' }], [LIST]: [200, { cards }] }, ['7', '8'], '7', ['No']],
  ['succeeds although the response is lost', { [LIST]: [200, { cards: [{ card_id: '8' }] }] }, ['8'], '', []],
  ['fails with a network error', {}, ['7', '8'], '7', [strings('error.networkError')]],
])('removing a card: %s', async (_, responses, left, chosen, dialogs) => {
  const app = open(responses);
  await app.store.dispatch(apiDelCustomerCard('7'));
  expect([app.left(), app.chosen(), app.dialogs()]).toEqual([left, chosen, dialogs]);
});

// Only a list that was fetched and lacks card 7 deselects it. A failed fetch leaves the loaded
// cards and the selection alone.
test.each<[string, FakeResponses, boolean, string]>([
  ['explains the refusal by a card that another device has removed', { [LIST]: [200, { cards: [] }] }, true, ''],
  ['keeps a card that is still saved', { [LIST]: [200, { cards }] }, false, '7'],
  ["keeps the card if the cards can't be fetched", {}, false, '7'],
])('after a refused payment, %s', async (_, responses, isExplained, chosen) => {
  const app = open(responses);
  expect(await app.store.dispatch(explainRefusedPayment())).toBe(isExplained);
  expect([app.chosen(), app.dialogs()]).toEqual([chosen, isExplained ? [strings('checkout.removed.card')] : []]);
});

test('after a refused payment, deselects the rewards that have ended', async () => {
  const ended = { id: '1', name: 'Bread', vemitos_qty: '10' };
  const offered = { id: '2', name: 'Oil', vemitos_qty: '10' };
  const REWARDS = 'GET vemitos/rewards';
  const POINTS = 'GET vemitos/customer/totalvemitosplusquote';
  const app = open({
    [LIST]: [200, { cards }],
    [REWARDS]: [200, { items: [offered] }],
    [POINTS]: [200, { vemitos: '100' }],
  });
  app.store.dispatch(setCheckoutState({ prop: 'rewardsCurrentSelection', value: [ended, offered] }));
  // Holds back the rewards response, so that the check below can see whether the points are
  // requested meanwhile.
  const respond = app.hold(REWARDS);
  const isExplained = app.store.dispatch(explainRefusedPayment());
  await flushPromises();
  // The customer doesn't wait for one request after the other.
  expect(app.names()).toContain(POINTS);
  respond();
  expect(await isExplained).toBe(true);
  // Only the reward still offered costs points: 100 - 10 = 90. The ended one no longer counts.
  expect(app.store.getState().CheckoutReducer).toMatchObject({
    rewardsCurrentSelection: [offered],
    totalVemitosUpdated: 90,
  });
  expect(app.dialogs()).toEqual([strings('checkout.rewards.ended', { rewards: ended.name })]);
});

/**
 * Has no `paymentServiceProvider`, so each test adds the one it needs. The empty holder passes
 * validation.
 */
const typed = { cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/40', cardCVV: '123', cardHolder: '' };

// With `redsys` the backend gets the card itself, without spaces and with the expiry date split.
// With `paytpv` it gets just the gateway's id and token.
test.each([
  ['redsys', { card: expect.objectContaining({ number: '4111111111111111', exp_month: '12', exp_year: '40' }) }],
  ['paytpv', { card: { paytpv_id_user: '5', token: 'secret' } }],
])('%s: saves a typed card', async (paymentServiceProvider, body) => {
  const add = jest.spyOn(cardGateway, 'addCard').mockResolvedValue({ idUser: '5', tokenUser: 'secret' });
  const { store, sent } = open({ [ADD]: [200, { code: '0' }], [LIST]: [200, { cards }] });
  expect(await store.dispatch(apiPostCustomerCards({ ...typed, paymentServiceProvider }))).toBe(true);
  expect(sent.map((request) => [request.name, request.body])).toEqual([
    [ADD, body],
    [LIST, undefined],
  ]);
  const card = { initWithPan: '4111111111111111', expiryDate: '1240', cvv: '123' };
  // Skips the first argument, the merchant's data, and compares the card. For `redsys` the gateway
  // must not be called at all.
  expect(add.mock.calls.map(([, given]) => given)).toEqual(paymentServiceProvider === 'paytpv' ? [card] : []);
});

// The first card stops at the form's validation, because its CVV is empty. The second passes it
// and is refused by the gateway, whose description becomes the only dialog. Both return before the
// POST, so `sent` stays empty.
test("doesn't send a card that is incomplete or that the gateway refuses", async () => {
  jest.spyOn(cardGateway, 'addCard').mockResolvedValue({ errorCodeKey: 1, errorDescription: 'Expired' });
  const { store, sent, dialogs } = open({});
  await store.dispatch(apiPostCustomerCards({ ...typed, cardCVV: '' }));
  expect(store.getState().PaymentDataReducer.error?.map(({ key }) => key)).toEqual(['cardCVV']);
  await store.dispatch(apiPostCustomerCards({ ...typed, paymentServiceProvider: 'paytpv' }));
  expect([sent, dialogs()]).toEqual([[], ['Expired']]);
});
