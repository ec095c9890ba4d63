/*
 * Runs the two gift card actions against a fake backend and checks what each returns, which
 * dialogs it shows and what it leaves in the store. Every row also expects a refetched cart and a
 * cleared loading flag, whether the action succeeds or not.
 */
import { type FakeResponses, createTestApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { strings } from '@/ui/texts';
import { apiDeleteGiftCard, apiPostCardShipping } from './giftCard.actions';

const USE = 'POST giftcard/use';
const REMOVE = 'DELETE giftcard/remove';
/**
 * The code decides, not only the HTTP status: this body counts as a refusal even with status 200.
 */
const refusal = { code: '-1', message: 'The card is empty' };

afterEach(() => jest.restoreAllMocks());

/**
 * A thunk does nothing until it is dispatched, so the rows can share this one.
 */
const use = apiPostCardShipping(20.5, '123');

test.each<[string, ReturnType<typeof apiDeleteGiftCard>, FakeResponses, boolean, string[]]>([
  ['pays an amount', use, { [USE]: [200, { code: '0' }] }, true, []],
  ['is refused with status 200', use, { [USE]: [200, refusal] }, false, [refusal.message]],
  [
    'was removed on another device',
    use,
    { [USE]: [400, refusal], 'GET customer/giftcards': [200, { gift_cards: [] }] },
    false,
    [strings('checkout.removed.card')],
  ],
  ['pays nothing after a network error', use, {}, false, [strings('error.networkError')]],
  ['is removed', apiDeleteGiftCard(), { [REMOVE]: [200, { code: '0' }] }, true, []],
  ['stays if removing it is refused', apiDeleteGiftCard(), { [REMOVE]: [400, refusal] }, false, [refusal.message]],
])('a gift card %s, and the cart is refetched', async (_, action, responses, isDone, dialogs) => {
  // A discount of -5,00 € means 5 euros paid, which is neither the 20.5 of the payment nor the 0
  // of a removal, so this cart never confirms a failed change.
  const cart = { items: [], grand_total: '7,50 €', gift_card_discount_amount: '-5,00 €' };
  const app = createTestApp({ 'GET cart': [200, cart], ...responses }, 'listGifCar');
  app.store.dispatch(setUserAccessToken('token'));
  expect(await app.store.dispatch(action)).toBe(isDone);
  expect(app.dialogs()).toEqual(dialogs);
  // The test puts no cart in the store itself, so this total can only come from 'GET cart'.
  expect(app.store.getState().CartReducer.cart?.grand_total).toBe('7,50 €');
  expect(app.store.getState().CheckoutReducer.isLoadingGiftCard).toBe(false);
});
