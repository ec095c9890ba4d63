/*
 * Checks how an order and its wallet info become rows of discounts and payments. One shared `info`
 * with three kinds of cards serves both tests, so each also shows which cards are left out.
 */
import type { WalletAppliedCard } from '@/loyalty/wallet/wallet.state';
import { getOrderDiscounts, getOrderPayments } from './orderTotals.rules';

/**
 * `kind` is spread last, so its flags end up in `card_type`.
 */
const card = (description: string, amount_formatted: string, kind: object = {}): WalletAppliedCard => ({
  card: { number: '1234', card_type: { id: 1, name: '', description, ...kind } },
  amount: '',
  amount_formatted,
});

const info = {
  applied_cards: [
    card('Family', '5,00 €', { is_discount: true }),
    card('Purse', '10,00 €'),
    card('BP', '1,00 €', { is_vemobp: true }),
  ],
  wallet_grand_total_enabled: true,
  wallet_grand_total_formatted: '20,00 €',
};

const texts = (rows: readonly { label: string; amount: string }[]) => rows.map((row) => `${row.label} ${row.amount}`);

// A zero with a no-break space, another zero and a missing amount must all give no row.
test.each(['0,00\u00A0€', '0,00 €', undefined])('lists all discounts except one of %p', (nothing) => {
  const order = {
    kupla_discount_split: [{ label: 'Milk week', amount: '1,50 €' }, { label: 'Bread week' }],
    discount_amount: '-2,00 €',
    bp_discount_amount: nothing,
    vemitos_bags_reward: { discount_amount: '1.5' },
  };
  // 'Bread week' has no amount and is dropped. Each row gets exactly one minus: '1,50 €' gains it,
  // '-2,00 €' keeps its own, and the raw '1.5' becomes '-1.50 €'.
  expect(texts(getOrderDiscounts({ order, info, bagsText: 'Bags' }))).toEqual([
    'Milk week -1,50 €',
    'Discount -2,00 €',
    'Family -5,00 €',
    'Bags -1.50 €',
  ]);
});

test('splits the total between wallet cards and the bank card', () => {
  expect(texts(getOrderPayments(info))).toEqual(['Purse 1234 10,00 €', 'Tarjeta de crédito/débito 20,00 €']);
  expect(getOrderPayments({ ...info, wallet_grand_total_enabled: false })).toEqual([]);
});
