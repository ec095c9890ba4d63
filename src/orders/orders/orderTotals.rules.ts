import { type Discount, getWalletCardDiscounts, isNonZeroAmount } from '@/checkout/summary/discounts.rules';
import type { WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { parseAmount, toBackendAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';
import type { Order } from './orders.state';

type DiscountSources = {
  order: Order;
  /** Applied wallet cards, once they are loaded. */
  info: WalletCheckoutInfo | undefined;
  /** Label for bags that were paid with points. */
  bagsText?: string;
};

/** Returns the discounts of an order in their display order. */
export function getOrderDiscounts({ order, info, bagsText = '' }: DiscountSources): Discount[] {
  const { discount_amount = '', bp_discount_amount = '', kupla_discount_split = [], vemitos_bags_reward } = order;
  const bags = parseAmount(vemitos_bags_reward?.discount_amount) || 0;
  return [
    ...kupla_discount_split.map(({ label, amount = '' }) => ({ label, amount: amount && `-${amount}`, isOwn: true })),
    { label: strings('label.discount'), amount: discount_amount },
    ...getWalletCardDiscounts(info?.applied_cards ?? []),
    { label: strings('placeholder.discountVemoBP'), amount: bp_discount_amount },
    { label: bagsText, amount: bags ? `-${toBackendAmount(bags)} €` : '' },
  ].filter(({ amount }) => isNonZeroAmount(amount));
}

/**
 * Returns the payments with the bank card and with wallet cards, except discount and VemoBP cards. Returns an empty
 * list unless `wallet_grand_total_enabled` is true.
 */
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
