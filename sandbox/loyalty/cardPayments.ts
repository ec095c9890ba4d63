/*
 * Works out what the customer's wallet cards pay for a cart, and charges them when it is ordered.
 * The chosen amounts come from the checkout choices and the totals from the cart, whose discounts
 * are negative amounts. `getCardPayments` limits the choices to what can be paid, `getUsedCards`
 * adds discounts and the plan's payment, and `toWalletInfo` turns the result into the app's
 * format. Amounts stay in whole cents until then.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import type { WalletAppliedCard, WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { getCart } from '../cart/getCart';
import { getCartLines } from '../cart/lines';
import { getLinesSoldIn } from '../cart/sums';
import type { StoreAndLanguage } from '../catalog/products';
import type { BilingualText } from '../catalog/shelf';
import { getCardDiscounts } from '../deductions/discountCards';
import { payWithGiftCard } from './issuedGiftCards';
import { parseCents, formatEuros } from '../money';
import { type Shopper, getCheckoutChoices } from '../checkoutChoices';
import {
  type WalletCard,
  getBalance,
  addMovement,
  canPayFor,
  toUserCard,
  getWalletCards,
  formatDecimalEuros,
} from './walletCards';

/** Ids of the cart lines that a card can't pay for. */
export const getRestrictedLineIds = (card: WalletCard, { customer, store }: Shopper): string[] =>
  getLinesSoldIn(getCartLines(customer.id), store)
    .filter(({ item }) => !canPayFor(card, item.article))
    .map(({ id }) => id);

/**
 * Amounts that wallet cards pay, and what is left for a bank card, in cents. The cart's total already excludes what the
 * fuel partner's card pays.
 */
export function getCardPayments(shopper: Shopper, cart: Cart = getCart(shopper)) {
  const chosenAmounts = getCheckoutChoices(shopper.customer).cards ?? {};
  // What is still to be paid. It shrinks from card to card, so the order of the wallet's cards
  // decides which of them pay first.
  let left = parseCents(cart.grand_total ?? '');
  const payments = getWalletCards(shopper.customer)
    .filter(({ number, kind }) => chosenAmounts[number] !== undefined && kind.discount === undefined)
    .map((card) => {
      // A card pays no more than was chosen, than it holds, or than is left. With 2000 chosen and
      // 92 left it pays 92, and cards after it pay 0.
      const cents = Math.min(chosenAmounts[card.number] ?? 0, getBalance(card), left);
      left -= cents;
      return { card, cents };
    });
  return { payments, left };
}

const sumOf = (amounts: readonly { cents: number }[]) => amounts.reduce((sum, { cents }) => sum + cents, 0);

/** Discounts and payments with the customer's wallet cards. */
export function getUsedCards(shopper: Shopper, cart: Cart = getCart(shopper)) {
  const { payments, left } = getCardPayments(shopper, cart);
  const { plan } = getCheckoutChoices(shopper.customer);
  // The plan's card pays only if the customer chose to use its balance. The cart has the amount as
  // a negative number, hence the minus sign.
  const planPayments = getWalletCards(shopper.customer)
    .filter(({ number }) => plan?.usesBalance && number === plan.number)
    .map((card) => ({ card, cents: -parseCents(cart.bp_discount_amount ?? '') }));
  // Adding the negative `discount_amount` lowers the sum on which the cards' discounts are based.
  const discounts = getCardDiscounts(shopper, parseCents(cart.subtotal ?? '') + parseCents(cart.discount_amount ?? ''));
  return { discounts, planPayments, payments, left };
}

export type UsedCards = ReturnType<typeof getUsedCards>;

/**
 * The plan's payment is listed among the applied cards but isn't part of the payment total,
 * because the cart's total already excludes it. Without payments from other cards, that total is
 * empty and the wallet's grand total is disabled.
 */
export const toWalletInfo = (
  { discounts, planPayments, payments, left }: UsedCards,
  language: StoreAndLanguage['language'],
  origin: string,
): WalletCheckoutInfo => ({
  applied_cards: [...discounts, ...planPayments, ...payments].map(({ card, cents }): WalletAppliedCard => ({
    card: toUserCard(card, language, origin),
    amount: formatDecimalEuros(cents),
    amount_formatted: formatEuros(cents),
  })),
  total_discount: formatDecimalEuros(sumOf(discounts)),
  total_discount_formatted: formatEuros(sumOf(discounts)),
  total_payment_formatted: payments.length > 0 ? formatEuros(sumOf(payments)) : '',
  wallet_grand_total_enabled: payments.length > 0,
  wallet_grand_total_formatted: formatEuros(left),
});

/** Charges the wallet cards and the gift card that pay for an order. */
export function chargeCards(shopper: Shopper, cart: Cart, order: string): void {
  const concept: BilingualText = `Pedido ${order} / Order ${order}`;
  // The payments are worked out completely before the first charge, so a lower balance can't
  // change the amounts of this order.
  for (const { card, cents } of getCardPayments(shopper, cart).payments) {
    addMovement(card.number, concept, -cents);
  }
  const { giftCard, plan } = getCheckoutChoices(shopper.customer);
  // Already negative in the cart, so it is booked as it is, unlike the payments above.
  if (plan?.usesBalance) addMovement(plan.number, concept, parseCents(cart.bp_discount_amount ?? ''));
  // Here the sign is turned: a cart amount of -10,05 € is passed on as 1005 cents.
  if (giftCard) payWithGiftCard(giftCard.number, order, -parseCents(cart.gift_card_discount_amount ?? ''));
}
