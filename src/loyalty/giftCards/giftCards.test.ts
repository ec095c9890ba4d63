/*
 * Runs the gift card thunks against a fake backend and checks their results, the dialogs and the
 * store. `held` and `none` define what the list request returns, which is also what the thunks
 * consult when the outcome of a change is in doubt. Each case combines one of them with a response
 * to the change itself. A change without a response counts as a network error.
 */
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { strings } from '@/ui/texts';
import { apiDelGiftCard, apiGetGiftCardMovements, apiGetGiftCards, apiPostGiftCardAdd } from './giftCards.actions';
import { getItemCardNumberFourLastNumbers, setCardNumberSpaces } from './giftCards.rules';

const READ = 'GET customer/giftcards';
const ADD = 'POST customer/addgiftcard';
const REMOVE = 'DELETE customer/giftcards/0010004100018';

/**
 * The leading zeros matter: adding sends the number as 10004100018, but the list returns it as
 * text with the zeros.
 */
const card = { entity_id: '1', card_number: '0010004100018', balance: '20,00 €' };
const networkError = strings('error.networkError');
const none: FakeResponses = { [READ]: [200, { gift_cards: [] }] };
const held: FakeResponses = { [READ]: [200, { gift_cards: [card] }] };

function open(responses: FakeResponses) {
  const app = createTestApp(responses, 'myAccountGiftCardAdd');
  app.store.dispatch(setUserAccessToken('token'));
  return app;
}

afterEach(() => jest.restoreAllMocks());

// The rows cover an incomplete last group, doubled and trailing spaces, and the empty text, for
// which `match` returns null and the text itself comes back.
test.each([
  ['1234567890123', '1234 5678 9012 3'],
  ['1234  56', '1234 56'],
  ['1234 ', '1234'],
  ['', ''],
])('shows the digits of %j in groups of four', (typed, shown) => expect(setCardNumberSpaces(typed)).toBe(shown));

test.each([
  [card, '*0018'],
  [{ ...card, card_number: '12' }, '*12'],
  [null, 'xxxx'],
])("shows only the last digits of a card's number", (given, shown) =>
  expect(getItemCardNumberFourLastNumbers(given)).toBe(shown),
);

/**
 * The HTTP status is 200 even for a refusal. The `code` in the body makes the difference.
 */
const refused: FakeResponses = { [ADD]: [200, { code: '-1', message: 'Not yours' }] };

// The store starts without cards, so finding the card in the fetched list proves that the request
// has added it. That is why a refusal with `held` succeeds, while the same refusal with `none`
// fails and shows its message.
test.each<[string, FakeResponses, boolean, string[]]>([
  ['succeeds', { ...held, [ADD]: [200, { code: '0' }] }, true, []],
  ['shows the reason for a refusal', { ...none, ...refused }, false, ['Not yours']],
  ["succeeds, though the phone's automatic retry is refused", { ...held, ...refused }, true, []],
  ['succeeds, though the response got lost', held, true, []],
  ['fails after a network error', none, false, [networkError]],
])('adding a card %s', async (_, responses, isAdded, dialogs) => {
  const app = open(responses);
  // Typed with spaces, the number still has the same value as the card's number in the list.
  expect(await app.store.dispatch(apiPostGiftCardAdd({ cardNumber: '0010 0041 0001 8' }))).toBe(isAdded);
  expect(app.dialogs()).toEqual(dialogs);
});

test('reports the refusal of a card that the customer already has', async () => {
  const app = open({ ...held, ...refused });
  // Puts the card into the store before the attempt. Finding it in the list afterwards then proves
  // nothing, so the refusal is reported.
  await app.store.dispatch(apiGetGiftCards());
  expect(await app.store.dispatch(apiPostGiftCardAdd({ cardNumber: card.card_number }))).toBe(false);
  expect(app.dialogs()).toEqual(['Not yours']);
});

test("doesn't send an invalid number, and clears the error after a valid one", async () => {
  const { store, names } = open({ ...held, [ADD]: [200, { code: '0' }] });
  await store.dispatch(apiPostGiftCardAdd({ cardNumber: '0010 0041 0001 A' }));
  // The validation fails on the letter, and the thunk returns before it sends a request.
  expect(names()).toEqual([]);
  expect(store.getState().GiftCardReducer.error).toEqual([{ key: 'cardNumber', value: 'Invalid gift card' }]);
  await store.dispatch(apiPostGiftCardAdd({ cardNumber: card.card_number }));
  // The cleared value is undefined, whereas the initial state has null, so the test accepts both.
  expect(store.getState().GiftCardReducer.error).toBeFalsy();
});

// The list's roles are reversed here: `none` proves that the card is gone, and `held` that it is
// still in the account. A retry may get a 404 because the first attempt has already removed the
// card.
test.each<[string, FakeResponses, boolean, string[]]>([
  ['succeeds', { ...none, [REMOVE]: [200, { code: '0' }] }, true, []],
  ['succeeds, though the response got lost', none, true, []],
  ["succeeds, though the phone's automatic retry is refused", { ...none, [REMOVE]: [404] }, true, []],
  ['fails after a network error', held, false, [networkError]],
])('removing a card %s', async (_, responses, isGone, dialogs) => {
  const app = open(responses);
  expect(await app.store.dispatch(apiDelGiftCard(card.card_number))).toBe(isGone);
  expect(app.dialogs()).toEqual(dialogs);
});

test('ignores a stale response with the movements of another card', async () => {
  const app = open({
    'GET customer/giftcardmovements/1': [200, { movements: [{ order_id: 'one' }] }],
    'GET customer/giftcardmovements/2': [200, { movements: [] }],
  });
  // Holds back the response for card '1' until the one for card '2' has been stored, so the older
  // request finishes last.
  const release = app.hold('GET customer/giftcardmovements/1');
  void app.store.dispatch(apiGetGiftCardMovements('1'));
  await app.store.dispatch(apiGetGiftCardMovements('2'));
  release();
  // The first dispatch wasn't awaited, so its late response needs time to be handled before the
  // check.
  await flushPromises();
  expect(app.store.getState().GiftCardReducer.dataGiftCardMovements).toEqual([]);
});
