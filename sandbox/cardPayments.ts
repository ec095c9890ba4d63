import type { Cart } from '@/catalog/cart/cart.state';
import { cartFor } from './cart/cartFor';
import { linesOf } from './cart/lines';
import { deliverable } from './cart/sums';
import type { Names } from './catalog/shelf';
import { spend } from './issuedGiftCards';
import { centsOf } from './money';
import { type Shopper, purchaseOf } from './purchase';
import { type WalletCard, balanceOf, book, canPayFor, cardsOf } from './walletCards';

/** The ids of the cart's lines that a card may not pay for. */
export const barredLines = (card: WalletCard, { customer, store }: Shopper): string[] =>
  deliverable(linesOf(customer.id), store)
    .filter(({ item }) => !canPayFor(card, item.article))
    .map(({ id }) => id);

/** What the cards with a balance pay of a purchase, and what is left for a bank card. In cents. */
export function paymentsOf(shopper: Shopper, cart: Cart = cartFor(shopper)) {
  const wanted = purchaseOf(shopper.customer).cards ?? {};
  let left = centsOf(cart.grand_total ?? '');
  const payments = cardsOf(shopper.customer)
    .filter(({ number, kind }) => wanted[number] !== undefined && kind.discount === undefined)
    .map((card) => {
      const cents = Math.min(wanted[card.number] ?? 0, balanceOf(card), left);
      left -= cents;
      return { card, cents };
    });
  return { payments, left };
}

/** An order takes from the customer's cards what they pay of it. */
export function payByCards(shopper: Shopper, cart: Cart, order: string): void {
  const concept: Names = `Pedido ${order} / Order ${order}`;
  for (const { card, cents } of paymentsOf(shopper, cart).payments) {
    book(card.number, concept, -cents);
  }
  const { giftCard, plan } = purchaseOf(shopper.customer);
  if (plan?.isBurnt) book(plan.number, concept, centsOf(cart.bp_discount_amount ?? ''));
  if (giftCard) spend(giftCard.number, order, -centsOf(cart.gift_card_discount_amount ?? ''));
}
