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
  /** True for discounts of the customer's own cards and coupons. They are highlighted. */
  isOwn?: boolean;
};

type Purchase = {
  cart: Cart | null;
  appliedCards: readonly WalletAppliedCard[];
  /** Label of the partner's finance card discount. */
  credioraLabel: string;
};

export const isNonZeroAmount = (amount: string) => amount !== '' && parseAmount(amount) !== 0;

export function discountCards(cards: readonly WalletAppliedCard[]): Discount[] {
  return cards.flatMap(({ card, amount_formatted: amount }) => {
    const { is_discount: isDiscount, description: label } = card.card_type ?? {};
    return isDiscount && label && amount ? [{ label, amount: `-${amount}`, isOwn: true }] : [];
  });
}

const digitalCoupons = (cart: Cart | null): Discount[] =>
  getCartKuplaCouponsList(cart).map(({ label, amount = '' }) => ({ label, amount: `-${amount}`, isOwn: true }));

const otherOffers = (cart: Cart | null, credioraLabel: string): (Discount & { isOn: boolean })[] => {
  const discount = getCartDiscount(cart);
  const credioraCoupon = getCartCouponCodeCredioraDiscountAmount(cart);
  const giftCard = getGiftCardDiscount(cart);
  return [
    { isOn: isNonZeroAmount(discount), label: getCartDiscountDescription(cart), amount: discount, isOwn: true },
    {
      isOn: getCartBPBurnBPCard(cart),
      label: strings('placeholder.discountVemoBP'),
      amount: getCartBPDiscountAmount(cart),
    },
    {
      isOn: getCartCouponCodeCredioraUse(cart) && isNonZeroAmount(credioraCoupon),
      label: credioraLabel,
      amount: credioraCoupon,
    },
    { isOn: isNonZeroAmount(giftCard), label: getGiftCardDescription(cart), amount: giftCard },
  ];
};

/** Returns all discounts, in the order of the summary. */
export const getDiscounts = ({ cart, appliedCards, credioraLabel }: Purchase): Discount[] => [
  ...discountCards(appliedCards),
  ...digitalCoupons(cart),
  ...otherOffers(cart, credioraLabel).filter(({ isOn }) => isOn),
];
