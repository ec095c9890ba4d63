/*
 * Runs the thunks of the partner's plan against a fake backend, and checks their results, the
 * store, the dialogs and the requests. `open` logs in and puts a cart into the store. Tests can
 * change `responses` between two requests, so that a reload gets another answer than the first
 * load. A request without an entry there ends as a network error.
 */
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { strings } from '@/ui/texts';
import {
  apiGetVemoBPCards,
  apiGetVemoBPMovements,
  apiPostVemoBPBurn,
  apiPostVemoBPCardRemove,
  apiPostVemoBPLogin,
} from './vemoBP.actions';

const CARDS = 'GET customer/bpcard';
const REMOVE = 'POST customer/removebpcard';
const LOGIN = 'POST vemobp/login';
const MOVEMENTS = 'GET customer/bpcardmovements';

/**
 * The totals show which cart is in the store: 20,00 € without the card's balance, 15,00 € with it.
 */
const before = { items: [], grand_total: '20,00 €' };
const after = { items: [], grand_total: '15,00 €', use_bp_card: true };
/**
 * The code marks a refusal, even with status 200. The message is what the dialog must show.
 */
const refusal = { code: '-1', message: 'Not today' };
/**
 * The space in the number and the password of six spaces would reveal any trimming on the way to
 * the backend.
 */
const form = { cardNumber: '7056 9000', username: 'ana', password: '      ' };

const list = (ids: readonly number[]) => [200, { bp_cards: ids.map((bp_card_id) => ({ bp_card_id })) }] as const;
const movements = (reference: string) => [200, { bp_card_movements: [{ reference }] }] as const;

/**
 * `first` is spread last, so a test can also replace the answer for the cart.
 */
function open(first: FakeResponses = {}) {
  const responses: Record<string, FakeResponse> = { 'GET cart': [200, before], ...first };
  const app = createTestApp(responses);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setCartInfo(before));
  const plan = () => app.store.getState().VemoBPReducer;
  return {
    ...app,
    responses,
    plan,
    // A function, like `plan` and `total`: each call reads the current state, not the one at the
    // start.
    cards: () => plan().dataCards.map(({ bp_card_id }) => bp_card_id),
    total: () => app.store.getState().CartReducer.cart?.grand_total,
  };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  ['done', [200, after], true, after.grand_total, undefined],
  ['refused', [400, refusal], false, before.grand_total, refusal.message],
  ['refused with status 200', [200, refusal], false, before.grand_total, refusal.message],
  ['network error', undefined, false, before.grand_total, strings('error.networkError')],
] as const)("paying with the card's balance: %s", async (_, response, isDone, total, message) => {
  const app = open(response && { 'POST vemobp/burn/1': response });
  expect(await app.store.dispatch(apiPostVemoBPBurn(true))).toBe(isDone);
  expect([app.total(), app.dialogs()[0]]).toEqual([total, message]);
  // The `true` travels as the 1 at the end of the path, so the body stays empty.
  expect(app.sent[0]?.body).toEqual({});
});

test('a login sends the fields unchanged, and fetches the cards', async () => {
  const { store, sent, cards, total } = open({
    [LOGIN]: [200, after],
    [CARDS]: [200, { bp_cards: [{ bp_card_id: 7 }] }],
  });
  expect(await store.dispatch(apiPostVemoBPLogin(form))).toBe(true);
  // The list of cards may still be on its way when the login resolves.
  await flushPromises();
  expect(sent[0]?.body).toEqual({ bpLoginRequest: { card: '7056 9000', username: 'ana', password: '      ' } });
  expect([cards(), total()]).toEqual([[7], after.grand_total]);
});

test("doesn't send a login with invalid fields", async () => {
  const { store, plan, names } = open();
  // Five characters are too short for a password, while the six spaces in `form` are accepted. The
  // blank number and the empty username fail, too.
  expect(await store.dispatch(apiPostVemoBPLogin({ cardNumber: ' ', username: '', password: '12345' }))).toBe(false);
  expect(plan().error?.map(({ key }) => key)).toEqual(['cardNumber', 'username', 'password']);
  expect(names()).toEqual([]);
});

// `held` is the backend's list at the time of the reload, `shown` is what the store must have
// afterwards. If the response got lost but the reload has no card 7, the removal counts as done
// and no dialog appears. If card 7 is still there, the failure is shown.
test.each([
  ["done, though the list can't be fetched", [200, { code: '0' }], undefined, [8], undefined],
  ['done, though the response got lost', undefined, [8], [8], undefined],
  ['network error', undefined, [7, 8], [7, 8], strings('error.networkError')],
  ['refused', [400, refusal], [7, 8], [7, 8], refusal.message],
] as const)('removing a card: %s', async (_, response, held, shown, message) => {
  const { store, responses, cards, dialogs } = open({ [CARDS]: list([7, 8]), ...(response && { [REMOVE]: response }) });
  await store.dispatch(apiGetVemoBPCards());
  // Without `held`, the reload now fails. After a confirmed removal, card 7 must disappear all the
  // same.
  delete responses[CARDS];
  if (held) responses[CARDS] = list(held);
  await store.dispatch(apiPostVemoBPCardRemove(7));
  expect([cards(), dialogs()[0]]).toEqual([shown, message]);
});

test('updates the cart after removing a card that paid part of it', async () => {
  const { store, total } = open({ [REMOVE]: [200, { code: '0' }] });
  // The store starts with the 15,00 € cart, but the backend answers with the 20,00 € one. The new
  // total proves that the cart was fetched again.
  store.dispatch(setCartInfo(after));
  await store.dispatch(apiPostVemoBPCardRemove(7));
  await flushPromises();
  expect(total()).toBe(before.grand_total);
});

test('never shows the movements of another card', async () => {
  const { store, plan, hold } = open({ [`${MOVEMENTS}/7`]: movements('of 7'), [`${MOVEMENTS}/8`]: movements('of 8') });
  await store.dispatch(apiGetVemoBPMovements(7));
  // Holds back the second answer for card 7, so that it arrives after the one for card 8.
  const release = hold(`${MOVEMENTS}/7`);
  void store.dispatch(apiGetVemoBPMovements(7));
  const request = store.dispatch(apiGetVemoBPMovements(8));
  // Checked before the answer for card 8 is awaited: the loaded movements of card 7 must already
  // be gone.
  expect(plan().dataCardMovements).toEqual([]);
  await request;
  release();
  await flushPromises();
  // The late answer for card 7 must not replace the movements of card 8.
  expect(plan().dataCardMovements).toEqual([{ reference: 'of 8' }]);
});
