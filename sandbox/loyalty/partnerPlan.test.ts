/*
 * Follows a partner card from linking through paying to unlinking, and checks which logins are
 * refused. Logging in links the card to the purchase, burning marks its balance for use, and only
 * the placed order spends it. The steps of the first test therefore depend on their order.
 */
import { setUpSandbox } from '../setUpSandbox';
import { setCartLines } from '../cart/lines';
import { articles } from '../catalog/articles';
import { findItemById } from '../catalog/products';
import { parseCents } from '../money';
import { placeOrder } from '../checkout/placedOrders';

const { request } = setUpSandbox();

const as = 'ana';
const post = (path: string, body: object = {}) => request('POST', path, { as, body });
const logIn = (card: string, username: string) =>
  post('vemobp/login', { bpLoginRequest: { card, username, password: 'velmarket' } });

/**
 * Fetched anew each time, since the balance and the links change during a test.
 */
const cards = async () => (await request('GET', 'customer/bpcard', { as })).bp_cards;
const mine = '7056904100010032';

test('the balance of a linked card pays a part of an order, and is then used up', async () => {
  const item = findItemById(articles.find(({ name }) => name.startsWith('Leche entera'))?.id ?? '');
  if (!item) throw new Error('There is no milk');
  // Six units, because the purchase must cost at least as much as the balance for the price to
  // drop by all of it.
  setCartLines('1000', [{ id: '1', item, amount: 6, chosen: {} }]);
  expect(await logIn(mine, 'ana')).toMatchObject({ use_bp_card: true, burn_bp_card: false, can_burn_bp_card: true });
  const [card] = await cards();
  const before = await request('GET', 'cart', { as });
  const after = await post('vemobp/burn/1');
  const balance = parseCents(card.vm_balance_info.total_amount);
  expect(balance).toBeGreaterThan(0);
  expect(parseCents(before.grand_total) - parseCents(after.grand_total)).toBe(balance);

  placeOrder(100_000_001, { customer: { id: '1000' }, store: 'velmarket_gc', language: 'es' });
  const [spent] = await cards();
  expect(parseCents(spent.vm_balance_info.total_amount)).toBe(0);
  const { bp_card_movements: movements } = await request('GET', `customer/bpcardmovements/${card.bp_card_id}`, {
    as,
    versioned: false,
  });
  // The latest movement comes first, so this is the payment of the order just placed.
  expect(parseCents(movements[0].burned)).toBe(balance);

  await post('customer/removebpcard', { bpCard: { bp_card_id: card.bp_card_id } });
  expect(await cards()).toEqual([]);
});

test.each([
  [mine, 'carmen'],
  ['7056904100010016', 'carmen'],
])("Ana can't link the card %s with the user name %s", async (card, username) => {
  expect(await logIn(card, username)).toMatchObject({ status: 400, code: '-1' });
  expect(await cards()).toEqual([]);
});
