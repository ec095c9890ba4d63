import { type Discount, discountCards, isNonZeroAmount } from '@/checkout/summary/discounts.rules';
import type { WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { parseAmount, toBackendAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import type { Order } from './orders.state';

type Paid = {
  order: Order;
  /** What wallet cards have paid of it, once that is known. */
  info: WalletCheckoutInfo | undefined;
  /** What the bags are called that points have paid. */
  bagsText?: string;
};

/** What has lowered an order's price, in the order in which it is listed. */
export function getOrderDiscounts({ order, info, bagsText = '' }: Paid): Discount[] {
  const { discount_amount = '', bp_discount_amount = '', kupla_discount_split = [], vemitos_bags_reward } = order;
  const bags = parseAmount(vemitos_bags_reward?.discount_amount) || 0;
  return [
    ...kupla_discount_split.map(({ label, amount = '' }) => ({ label, amount: `-${amount}`, isOwn: true })),
    { label: strings('label.discount'), amount: discount_amount },
    ...discountCards(info?.applied_cards ?? []),
    { label: strings('placeholder.discountVemoBP'), amount: bp_discount_amount },
    { label: bagsText, amount: bags ? `-${toBackendAmount(bags)} €` : '' },
  ].filter(({ amount }) => isNonZeroAmount(amount));
}

/** How an order was paid, where wallet cards took part in it. */
export function getOrderPayments(info: WalletCheckoutInfo | undefined): Omit<Discount, 'isOwn'>[] {
  if (!info?.wallet_grand_total_enabled) return [];
  const cards = (info.applied_cards ?? []).filter(
    ({ card }) => !card.card_type?.is_discount && !card.card_type?.is_vemobp,
  );
  return [
    ...cards.map(({ card, amount_formatted }) => ({
      label: `${card.card_type?.description ?? ''} ${card.number}`,
      amount: amount_formatted,
    })),
    { label: 'Tarjeta de crédito/débito', amount: info.wallet_grand_total_formatted ?? '' },
  ];
}
