/*
 * Collects the discounts of the wallet cards, the cart's coupon list and the cart's other fields
 * into one flat list. `SummaryPrices` shows it, and `price.actions.ts` puts it into the snapshot
 * that it compares before an order, so a label, amount or position that differs between two states
 * counts as a changed price there.
 */
import {
  getCartBPBurnBPCard,
  getCartBPDiscountAmount,
  getCartCouponCodeCredioraDiscountAmount,
  getCartCouponCodeCredioraUse,
  getCartDiscount,
  getCartDiscountDescription,
  getCartKuplaCouponsList,
  getGiftCardDescription,
  getGiftCardDiscount,
} from '@/catalog/cart/cart.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import type { WalletAppliedCard } from '@/loyalty/wallet/wallet.state';
import { parseAmount } from '@/ui/format/money';
import { strings } from '@/ui/texts';

export type Discount = {
  label: string;
  amount: string;
  /** Shows the discount in the accent color. */
  isOwn?: boolean;
};

type DiscountSources = {
  cart: Cart | null;
  appliedCards: readonly WalletAppliedCard[];
  /** Label of the discount for the partner's finance card. */
  credioraLabel: string;
};

/**
 * An empty string counts as no amount and is ruled out before parsing.
 */
export const isNonZeroAmount = (amount: string) => amount !== '' && parseAmount(amount) !== 0;

export function getWalletCardDiscounts(cards: readonly WalletAppliedCard[]): Discount[] {
  return cards.flatMap(({ card, amount_formatted: amount }) => {
    // A card without a type yields neither field and is skipped by the next line.
    const { is_discount: isDiscount, description: label } = card.card_type ?? {};
    // Returning an empty array makes `flatMap` drop the card. A discount card with a label and the
    // amount `$20` gives one entry with `-$20`.
    return isDiscount && label && amount ? [{ label, amount: `-${amount}`, isOwn: true }] : [];
  });
}

/**
 * A coupon without an amount keeps its row with an empty amount, not a lone minus: `$50` becomes
 * `-$50`, while a missing amount stays empty.
 */
const getCouponDiscounts = (cart: Cart | null): Discount[] =>
  getCartKuplaCouponsList(cart).map(({ label, amount = '' }) => ({
    label,
    amount: amount && `-${amount}`,
    isOwn: true,
  }));

/**
 * Builds all four candidates, applied or not, and leaves the filtering to `getDiscounts`. Unlike
 * the cards and coupons above, these amounts are passed on as the cart gives them, with no minus
 * added.
 */
const getOtherDiscounts = (cart: Cart | null, credioraLabel: string): (Discount & { isApplied: boolean })[] => {
  const discount = getCartDiscount(cart);
  const credioraCoupon = getCartCouponCodeCredioraDiscountAmount(cart);
  const giftCard = getGiftCardDiscount(cart);
  return [
    { isApplied: isNonZeroAmount(discount), label: getCartDiscountDescription(cart), amount: discount, isOwn: true },
    {
      isApplied: getCartBPBurnBPCard(cart),
      label: strings('placeholder.discountVemoBP'),
      amount: getCartBPDiscountAmount(cart),
    },
    {
      isApplied: getCartCouponCodeCredioraUse(cart) && isNonZeroAmount(credioraCoupon),
      label: credioraLabel,
      amount: credioraCoupon,
    },
    { isApplied: isNonZeroAmount(giftCard), label: getGiftCardDescription(cart), amount: giftCard },
  ];
};

/** Returns the applied discounts, in the order of the summary. */
export const getDiscounts = ({ cart, appliedCards, credioraLabel }: DiscountSources): Discount[] => [
  ...getWalletCardDiscounts(appliedCards),
  ...getCouponDiscounts(cart),
  ...getOtherDiscounts(cart, credioraLabel).filter(({ isApplied }) => isApplied),
];
