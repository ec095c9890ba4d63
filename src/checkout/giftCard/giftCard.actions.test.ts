import { type Answers, openApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { strings } from '@/ui/texts';
import { apiDeleteGiftCard, apiPostCardShipping } from './giftCard.actions';

const USE = 'POST giftcard/use';
const REMOVE = 'DELETE giftcard/remove';
const refusal = { code: '-1', message: 'The card is empty' };

afterEach(() => jest.restoreAllMocks());

const use = apiPostCardShipping(20.5, '123');

test.each<[string, ReturnType<typeof apiDeleteGiftCard>, Answers, boolean, string[]]>([
  ['pays', use, { [USE]: [200, { code: '0' }] }, true, []],
  ['is refused within an answer', use, { [USE]: [200, refusal] }, false, [refusal.message]],
  ['gets no answer', use, {}, false, [strings('error.networkError')]],
  ['is taken off', apiDeleteGiftCard(), { [REMOVE]: [200, { code: '0' }] }, true, []],
  ['stays when that is refused', apiDeleteGiftCard(), { [REMOVE]: [400, refusal] }, false, [refusal.message]],
])('a gift card %s, and the cart is read again', async (_, action, answers, isDone, told) => {
  const cart = { items: [], grand_total: '7,50 €', gift_card_discount_amount: '-5,00 €' };
  const app = openApp({ 'GET cart': [200, cart], ...answers }, 'listGifCar');
  app.store.dispatch(setUserAccessToken('token'));
  expect(await app.store.dispatch(action)).toBe(isDone);
  expect(app.told()).toEqual(told);
  expect(app.store.getState().CartReducer.cart?.grand_total).toBe('7,50 €');
  expect(app.store.getState().CheckoutReducer.isLoadingGiftCard).toBe(false);
});
