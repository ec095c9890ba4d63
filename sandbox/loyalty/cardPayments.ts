import type { Cart } from '@/catalog/cart/cart.state';
import type { WalletAppliedCard, WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { cartFor } from '../cart/cartFor';
import { linesOf } from '../cart/lines';
import { deliverable } from '../cart/sums';
import type { StoreAndLanguage } from '../catalog/products';
import type { Names } from '../catalog/shelf';
import { discountsOn } from '../deductions/discountCards';
import { chargeGiftCard } from './issuedGiftCards';
import { centsOf, euros } from '../money';
import { type Shopper, checkoutChoicesOf } from '../checkoutChoices';
import { type WalletCard, balanceOf, addMovement, canPayFor, cardFor, cardsOf, decimal } from './walletCards';

/** Ids of the cart lines that a card can't pay for. */
export const restrictedLines = (card: WalletCard, { customer, store }: Shopper): string[] =>
  deliverable(linesOf(customer.id), store)
    .filter(({ item }) => !canPayFor(card, item.article))
    .map(({ id }) => id);

/** Payments with the balance of wallet cards, and what is left for a bank card. In cents. */
export function paymentsOf(shopper: Shopper, cart: Cart = cartFor(shopper)) {
  const chosenAmounts = checkoutChoicesOf(shopper.customer).cards ?? {};
  let left = centsOf(cart.grand_total ?? '');
  const payments = cardsOf(shopper.customer)
    .filter(({ number, kind }) => chosenAmounts[number] !== undefined && kind.discount === undefined)
    .map((card) => {
      const cents = Math.min(chosenAmounts[card.number] ?? 0, balanceOf(card), left);
      left -= cents;
      return { card, cents };
    });
  return { payments, left };
}

const sumOf = (amounts: readonly { cents: number }[]) => amounts.reduce((sum, { cents }) => sum + cents, 0);

/** Discounts and payments with the customer's wallet cards. */
export function usedCardsOf(shopper: Shopper, cart: Cart = cartFor(shopper)) {
  const { payments, left } = paymentsOf(shopper, cart);
  const { plan } = checkoutChoicesOf(shopper.customer);
  const planPayments = cardsOf(shopper.customer)
    .filter(({ number }) => plan?.usesBalance && number === plan.number)
    .map((card) => ({ card, cents: -centsOf(cart.bp_discount_amount ?? '') }));
  const discounts = discountsOn(shopper, centsOf(cart.subtotal ?? '') + centsOf(cart.discount_amount ?? ''));
  return { discounts, planPayments, payments, left };
}

export type UsedCards = ReturnType<typeof usedCardsOf>;

export const walletInfoOf = (
  { discounts, planPayments, payments, left }: UsedCards,
  language: StoreAndLanguage['language'],
  origin: string,
): WalletCheckoutInfo => ({
  applied_cards: [...discounts, ...planPayments, ...payments].map(({ card, cents }): WalletAppliedCard => ({
    card: cardFor(card, language, origin),
    amount: decimal(cents),
    amount_formatted: euros(cents),
  })),
  total_discount: decimal(sumOf(discounts)),
  total_discount_formatted: euros(sumOf(discounts)),
  total_payment_formatted: payments.length > 0 ? euros(sumOf(payments)) : '',
  wallet_grand_total_enabled: payments.length > 0,
  wallet_grand_total_formatted: euros(left),
});

/** Charges the customer's cards for an order. */
export function chargeCards(shopper: Shopper, cart: Cart, order: string): void {
  const concept: Names = `Pedido ${order} / Order ${order}`;
  for (const { card, cents } of paymentsOf(shopper, cart).payments) {
    addMovement(card.number, concept, -cents);
  }
  const { giftCard, plan } = checkoutChoicesOf(shopper.customer);
  if (plan?.usesBalance) addMovement(plan.number, concept, centsOf(cart.bp_discount_amount ?? ''));
  if (giftCard) chargeGiftCard(giftCard.number, order, -centsOf(cart.gift_card_discount_amount ?? ''));
}
