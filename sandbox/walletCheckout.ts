/*
 * Lets customers use the cards of their wallet for a purchase, and tells what those cards
 * contribute. The choice is kept with the purchase as a map from card number to cents: applying
 * writes an entry, removing drops it. The info request calculates its amounts anew from the cart
 * and that choice. Amounts are handled in cents and formatted only for the response.
 */
import type { WalletAppliedCard, WalletCardRestriction, WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { barredLines, paymentsOf } from './cardPayments';
import { cartFor } from './cart/cartFor';
import { speak } from './configuration/texts';
import { Breach, list, record, text } from './contract';
import type { Customer } from './customers';
import { discountsOn } from './deductions/discountCards';
import { centsOf, euros } from './money';
import { operation, refused } from './operation';
import { type Shopper, choose, purchaseOf } from './purchase';
import { type WalletCard, balanceOf, cardFor, cardsOf, decimal } from './walletCards';

/**
 * Lists the cart lines that this card can't pay for. An empty list means that it can be applied.
 */
const restrictionOf = (card: WalletCard, shopper: Shopper): WalletCardRestriction => ({
  card_number: card.number,
  restrictions: barredLines(card, shopper).map((id) => ({ quote_item_id: id })),
});

/**
 * Leaves out cards without barred lines, so an empty result means that no card is restricted.
 */
const restricted = (cards: readonly WalletCard[], shopper: Shopper) =>
  cards.map((card) => restrictionOf(card, shopper)).filter(({ restrictions }) => restrictions.length > 0);

const sumOf = (amounts: readonly { cents: number }[]) => amounts.reduce((sum, { cents }) => sum + cents, 0);

/**
 * Combines three sources: discount cards, the partner plan's card if its points are burnt, and
 * cards that pay. All three appear among the applied cards, but `total_discount` sums only the
 * first and the payment total only the last.
 */
function infoFor(shopper: Shopper, origin: string): WalletCheckoutInfo {
  const cart = cartFor(shopper);
  const { payments, left } = paymentsOf(shopper, cart);
  const discounts = discountsOn(shopper, centsOf(cart.subtotal ?? '') + centsOf(cart.discount_amount ?? ''));
  const plan = purchaseOf(shopper.customer).plan;
  // Yields no card unless the plan is burnt. The minus flips the sign of the cart's discount: -300
  // cents there become 300 on the card.
  const burnt = cardsOf(shopper.customer)
    .filter(({ number }) => plan?.isBurnt && number === plan.number)
    .map((card) => ({ card, cents: -centsOf(cart.bp_discount_amount ?? '') }));
  return {
    applied_cards: [...discounts, ...burnt, ...payments].map(({ card, cents }): WalletAppliedCard => ({
      card: cardFor(card, shopper.language, origin),
      amount: decimal(cents),
      amount_formatted: euros(cents),
    })),
    card_restrictions: restricted(
      payments.map(({ card }) => card),
      shopper,
    ),
    total_discount: decimal(sumOf(discounts)),
    total_discount_formatted: euros(sumOf(discounts)),
    total_payment_formatted: payments.length > 0 ? euros(sumOf(payments)) : '',
    wallet_grand_total_enabled: payments.length > 0,
    wallet_grand_total_formatted: euros(left),
  };
}

/**
 * The amount stays text here, because the handler for applying a card answers a malformed one with
 * a message for the customer.
 */
const request = record({
  items: list(record({ card_type_id: text, card_number: text, amount_to_apply: text })),
});

type Sent = { customer: Customer; body: { checkoutApplyCardRequest: ReturnType<typeof request> } };

/** The card that a request speaks of, and the amount. */
function cardIn({ customer, body }: Sent) {
  // The request has a list, but exactly one item is accepted: none or two are a breach.
  const [item, ...more] = body.checkoutApplyCardRequest.items;
  if (!item || more.length > 0) throw new Breach('one card at a time');
  // Number and kind must both match, and only the customer's own cards are searched.
  const card = cardsOf(customer).find(
    ({ number, kind }) => number === item.card_number && kind.id === item.card_type_id,
  );
  if (!card) throw new Breach(`the customer has no card ${item.card_number} of the kind ${item.card_type_id}`, 404);
  if (card.kind.isPartnerPlan) throw new Breach('the partner plan has requests of its own');
  return { card, amount: item.amount_to_apply };
}

/** What the cards of the customer's wallet do for the purchase at hand. */
export const walletCheckout = [
  operation('GET', 'wallet/checkout/info', { token: 'customer' }, ({ origin, ...shopper }) => infoFor(shopper, origin)),

  operation('GET', 'wallet/checkout/restricted', { token: 'customer' }, (shopper) => ({
    items: restricted(cardsOf(shopper.customer), shopper),
  })),

  operation(
    'POST',
    'wallet/checkout/apply',
    { token: 'customer', body: { checkoutApplyCardRequest: request } },
    (shopper) => {
      const say = speak(shopper.language);
      const { card, amount } = cardIn(shopper);
      // Checked before anything is stored, so a refused card leaves the purchase as it was. The
      // response names the barred lines.
      const restriction = restrictionOf(card, shopper);
      if (restriction.restrictions.length > 0) {
        const message = say(
          'Con esta tarjeta no puedes pagar todo lo que llevas.',
          'This card can’t pay for everything in your cart.',
        );
        return Response.json({ code: '-300', message, card_restrictions: [restriction] }, { status: 400 });
      }
      const { cards } = purchaseOf(shopper.customer);
      // A discount card has no amount to choose, so the one sent is ignored. The entry with 0 only
      // marks the card as applied.
      if (card.kind.discount !== undefined) {
        choose(shopper.customer, { cards: { ...cards, [card.number]: 0 } });
        return { code: '0', message: '' };
      }
      // Accepts digits with up to two decimals after a point: `12.50` gives 1250, while `-5` and
      // `1.234` give 0 and are refused below like a real zero. Rounding is needed because `19.99 *
      // 100` is slightly less than 1999.
      const cents = /^\d+(?:\.\d{1,2})?$/.test(amount) ? Math.round(Number(amount) * 100) : 0;
      if (cents === 0) {
        const message = say('Escribe cuánto quieres usar, por ejemplo 12,50.', 'Enter how much to use, such as 12,50.');
        return refused({ code: '-1', message });
      }
      if (cents > balanceOf(card)) {
        const balance = euros(balanceOf(card));
        return refused({
          code: '-1',
          message: say(`En la tarjeta hay ${balance}.`, `There are ${balance} on the card.`),
        });
      }
      // The number is the key, so applying a card again replaces its amount and keeps the other
      // cards. The full balance is allowed.
      choose(shopper.customer, { cards: { ...cards, [card.number]: cents } });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'wallet/checkout/remove',
    { token: 'customer', body: { checkoutApplyCardRequest: request } },
    (shopper) => {
      // Copies all entries except this card's. If the card wasn't applied, the choice stays the
      // same.
      const { [cardIn(shopper).card.number]: _removed, ...cards } = purchaseOf(shopper.customer).cards ?? {};
      choose(shopper.customer, { cards });
      return { code: '0', message: '' };
    },
  ),
];
