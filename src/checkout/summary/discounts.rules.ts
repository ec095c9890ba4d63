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
import { formatEuros } from '@/ui/format/money';
import { strings } from '@/ui/texts';

export type Discount = {
  label: string;
  amount: string;
  /** The customer brought it to this purchase: a card or a coupon. */
  isOwn?: boolean;
};

type Purchase = {
  cart: Cart | null;
  appliedCards: readonly WalletAppliedCard[];
  /** What the discount of the partner's finance card is called. */
  credioraLabel: string;
};

const isSomething = ({ amount }: Discount) => amount !== '' && amount !== formatEuros(0);

function discountCards(cards: readonly WalletAppliedCard[]): Discount[] {
  return cards.flatMap(({ card, amount_formatted: amount }) => {
    const { is_discount: isDiscount, description: label } = card.card_type ?? {};
    return isDiscount && label && amount ? [{ label, amount: `-${amount}`, isOwn: true }] : [];
  });
}

const digitalCoupons = (cart: Cart | null): Discount[] =>
  getCartKuplaCouponsList(cart).map(({ label, amount = '' }) => ({ label, amount: `-${amount}`, isOwn: true }));

/** What lowers the price of the purchase, in the order in which the summary shows it. */
export const getDiscounts = ({ cart, appliedCards, credioraLabel }: Purchase): Discount[] => [
  ...discountCards(appliedCards),
  ...digitalCoupons(cart),
  ...[{ label: getCartDiscountDescription(cart), amount: getCartDiscount(cart), isOwn: true }].filter(isSomething),
  ...(getCartBPBurnBPCard(cart)
    ? [{ label: strings('placeholder.discountVemoBP'), amount: getCartBPDiscountAmount(cart) }]
    : []),
  ...[
    {
      label: credioraLabel,
      amount: getCartCouponCodeCredioraUse(cart) ? getCartCouponCodeCredioraDiscountAmount(cart) : '',
    },
    { label: getGiftCardDescription(cart), amount: getGiftCardDiscount(cart) },
  ].filter(isSomething),
];
