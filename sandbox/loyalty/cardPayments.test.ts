/*
 * Tests how wallet cards and a gift card pay for a cart, through the same requests that the app
 * sends, always as one customer. The helpers fill the cart, apply or remove a card and read the
 * totals; the last test also places orders and checks the balances afterwards. The expected values
 * count on a cart that holds only what the test itself has put in, and on the sample balances of
 * the cards.
 */
import { setUpSandbox } from '../setUpSandbox';
import { articles } from '../catalog/articles';
import { parseCents } from '../money';

const { request } = setUpSandbox();

/**
 * `purse` and `food` pay an amount from their balance, while `family` gives a percentage off and
 * is applied without an amount.
 */
const purse = { card_type_id: 1, card_number: '2810004100020' };
const food = { card_type_id: 2, card_number: '2820004100012' };
const family = { card_type_id: 3, card_number: '2830004100011' };
const giftCard = '5010004100032';

/**
 * Finds an article by the start of its name, so the tests don't depend on catalog ids.
 */
const idOf = (name: string) => articles.find((article) => article.name.startsWith(name))?.id ?? '';

/**
 * Returns the response with the cart's items, from which some tests take the ids of the lines.
 */
const fill = (name: string, qty: string) =>
  request('POST', 'cart/products', {
    as: 'carmen',
    body: {
      productItemRequestList: { items: [{ item_id: '', product_id: idOf(name), qty, options: [] }] },
    },
  });

const change = (action: 'apply' | 'remove', card: typeof purse, amount = '') =>
  request('POST', `wallet/checkout/${action}`, {
    as: 'carmen',
    body: { checkoutApplyCardRequest: { items: [{ ...card, amount_to_apply: amount }] } },
  });

const info = () => request('GET', 'wallet/checkout/info', { as: 'carmen' });
const cart = () => request('GET', 'cart', { as: 'carmen' });

// The amounts are awkward on purpose of exactness: 12.50 + 3.33 must give 15.83, with no cent lost
// to rounding between the steps.
test('a discount card, a gift card and two cards with a balance add up exactly', async () => {
  await fill('Aceite de oliva virgen extra', '7');
  const { subtotal } = await cart();
  await change('apply', family);
  await request('POST', 'giftcard/use', {
    as: 'carmen',
    body: { cardInfo: { balance: 10.05, card_number: giftCard } },
  });
  await change('apply', purse, '12.5');
  await change('apply', food, '3.33');

  const { grand_total, gift_card_discount_amount } = await cart();
  const { total_discount_formatted, total_payment_formatted, wallet_grand_total_formatted } = await info();
  // Five percent of the subtotal, rounded to whole cents as the cards' amounts are.
  const discount = Math.round(parseCents(subtotal) * 0.05);
  expect(gift_card_discount_amount).toBe('-10,05\u00A0€');
  expect(parseCents(total_discount_formatted)).toBe(discount);
  // The cart's total already excludes the discount and the 1005 cents of the gift card, but not
  // what the cards with a balance pay.
  expect(parseCents(grand_total)).toBe(parseCents(subtotal) - discount - 1005);
  expect(total_payment_formatted).toBe('15,83\u00A0€');
  // Only the wallet's own total also takes off the 1583 cents of those two cards.
  expect(parseCents(wallet_grand_total_formatted)).toBe(parseCents(grand_total) - 1583);
});

test('cards pay no more than the price of the purchase', async () => {
  await fill('Leche entera', '1');
  await change('apply', purse, '20');
  const { applied_cards, wallet_grand_total_formatted } = await info();
  // Of the 20 euros offered, the card pays just the 0.92 that the milk costs, which leaves nothing
  // to pay.
  expect([applied_cards[0].amount, wallet_grand_total_formatted]).toEqual(['0.92', '0,00\u00A0€']);
  // The amount is written differently from the one applied, and the card is still removed.
  await change('remove', purse, '20,00');
  expect(await info()).toMatchObject({ applied_cards: [], wallet_grand_total_enabled: false });
});

test("the refusal of a card names the products that it can't pay for", async () => {
  await fill('Leche entera', '1');
  const { items } = await fill('Cerveza', '6');
  // The beer went in second, so it is `items[1]`. The milk must not be listed, as this card can
  // pay for it.
  const restrictions = [{ quote_item_id: items[1].item_id }];
  const restricted = [{ card_number: food.card_number, restrictions }];
  expect(await change('apply', food, '1')).toMatchObject({ status: 400, code: '-300', card_restrictions: restricted });
  // The same restrictions can be fetched afterwards with a request of their own.
  expect((await request('GET', 'wallet/checkout/restricted', { as: 'carmen' })).items).toEqual(restricted);
});

test.each([
  ['more than the balance', '999.99'],
  ['an amount of zero', '0'],
  ['a malformed amount', '1,5,0'],
])('refuses to pay %s', async (_, amount) => {
  await fill('Leche entera', '1');
  expect(await change('apply', purse, amount)).toMatchObject({ status: 400, code: '-1' });
  // A refused amount must not leave the card applied.
  expect((await info()).applied_cards).toEqual([]);
});

const bankCard = {
  card_id: '',
  token: '',
  last4: '',
  name: 'Carmen',
  type: '',
  number: '4111111111111111',
  exp_month: '12',
  exp_year: '40',
  cvc: '123',
};

/** Places an order with the first free time slot. */
async function order() {
  const { delivery } = await request('GET', 'timeslots', { as: 'carmen' });
  const slot = delivery.timeslots.find(({ available }: { available: boolean }) => available);
  await request('POST', 'timeslots/book', {
    as: 'carmen',
    body: { timeslotBookRequest: { timeslot_id: slot.id, book_date: slot.date } },
  });
  const body = { paymentMethodRequest: { payment_card: bankCard, save_card: false } };
  return request('POST', 'cart/order', { as: 'carmen', body });
}

test("an order charges the cards, but is refused if one can't pay for a product", async () => {
  await fill('Leche entera', '5');
  await change('apply', food, '1.5');
  await request('POST', 'giftcard/use', {
    as: 'carmen',
    body: { cardInfo: { balance: 2, card_number: giftCard } },
  });
  const { items } = await fill('Cerveza', '1');
  // The card was applied while there was only milk in the cart. The beer came later, so the order
  // has to check the cards again.
  expect(await order()).toMatchObject({ status: 400, code: '-1' });
  await request('POST', 'cart/products/remove', { as: 'carmen', body: { itemsIds: [items[1].item_id] } });
  expect(await order()).toMatchObject({ status: 200 });

  const { items: cards } = await request('GET', 'wallet/cards', { as: 'carmen' });
  const balance = cards.find(({ number }: { number: string }) => number === food.card_number).balance_amount;
  const { gift_cards } = await request('GET', 'customer/giftcards', { as: 'carmen', versioned: false });
  // The card paid 1.50 and the gift card 2.00, so they had 88.80 and 100.00 before. The refused
  // order must have charged nothing, or the balances would be lower.
  expect([balance, gift_cards[0].balance]).toEqual(['87.30', '98,00\u00A0€']);
});
