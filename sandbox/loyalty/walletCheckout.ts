/*
 * Lets a customer choose wallet cards to pay an order and shows what the chosen cards cover. The
 * choice is kept in the checkout choices as a map from card number to cents; no money leaves a
 * card here. Applying a card runs through a series of checks and writes to that map when they have
 * passed, and removing one takes its entry out. The info request then reads the chosen cards back
 * through getUsedCards.
 */
import type { WalletCardRestriction, WalletCheckoutInfo } from '@/loyalty/wallet/wallet.state';
import { getRestrictedLineIds, getUsedCards, toWalletInfo } from './cardPayments';
import { translator } from '../configuration/texts';
import { ContractError, list, number, record, text } from '../contract';
import type { Customer } from '../customers';
import { formatEuros } from '../money';
import { operation, refused } from '../operation';
import { type Shopper, updateCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';
import { refuseGoneCard } from './wallet';
import { type WalletCard, getBalance, getWalletCards } from './walletCards';

/**
 * Pairs a card with the cart lines that it can't pay for. The list is empty if the card has no
 * such lines.
 */
const toRestriction = (card: WalletCard, shopper: Shopper): WalletCardRestriction => ({
  card_number: card.number,
  restrictions: getRestrictedLineIds(card, shopper).map((id) => ({ quote_item_id: id })),
});

/**
 * Leaves out cards that can pay for the whole cart, so an empty result means that there is no
 * conflict.
 */
const restrictionsOf = (cards: readonly WalletCard[], shopper: Shopper) =>
  cards.map((card) => toRestriction(card, shopper)).filter(({ restrictions }) => restrictions.length > 0);

function getCheckoutInfo(shopper: Shopper, origin: string): WalletCheckoutInfo {
  // Restrictions are worked out for the cards in use here, whereas 'wallet/checkout/restricted'
  // checks the customer's whole wallet.
  const used = getUsedCards(shopper);
  return {
    ...toWalletInfo(used, shopper.language, origin),
    card_restrictions: restrictionsOf(
      used.payments.map(({ card }) => card),
      shopper,
    ),
  };
}

/**
 * The amount is text and is checked when a card is applied, so an unreadable one leads to a
 * message for the customer instead of a ContractError.
 */
const cardAmountsSchema = record({
  items: list(record({ card_type_id: number, card_number: text, amount_to_apply: text })),
});

type CardAmountsRequest = {
  customer: Customer;
  body: { checkoutApplyCardRequest: ReturnType<typeof cardAmountsSchema> };
};

/**
 * Card and amount in a request. The app always sends one card. `undefined` if the customer has removed it, for example
 * on another phone.
 */
function getRequestedCard({ customer, body }: CardAmountsRequest) {
  // Both an empty list and a second item throw.
  const [item, ...otherItems] = body.checkoutApplyCardRequest.items;
  if (!item || otherItems.length > 0) throw new ContractError('one card at a time');
  // Looks in the customer's own wallet, so the number of somebody else's card counts as not found.
  const card = getWalletCards(customer).find(
    (card) => card.number === item.card_number && card.kind.id === item.card_type_id,
  );
  if (!card) return undefined;
  if (card.kind.isPartnerPlan) throw new ContractError('the partner plan has requests of its own');
  return { card, amount: item.amount_to_apply };
}

/** Requests for paying an order with wallet cards. */
export const walletCheckoutOperations = [
  operation('GET', 'wallet/checkout/info', { token: 'customer' }, ({ origin, ...shopper }) =>
    getCheckoutInfo(shopper, origin),
  ),

  operation('GET', 'wallet/checkout/restricted', { token: 'customer' }, (shopper) => ({
    items: restrictionsOf(getWalletCards(shopper.customer), shopper),
  })),

  operation(
    'POST',
    'wallet/checkout/apply',
    { token: 'customer', body: { checkoutApplyCardRequest: cardAmountsSchema } },
    (shopper) => {
      const translate = translator(shopper.language);
      const requested = getRequestedCard(shopper);
      if (!requested) return refuseGoneCard(shopper.language);
      const { card, amount } = requested;
      // Comes before the amount is read, so a card that can't pay for some line is refused
      // whatever the amount.
      const restriction = toRestriction(card, shopper);
      if (restriction.restrictions.length > 0) {
        const message = translate(
          'Con esta tarjeta no puedes pagar todo lo que llevas.',
          'This card can’t pay for everything in your cart.',
        );
        // Built by hand because the app also gets the lines in question, next to the code and the
        // message.
        return Response.json({ code: '-300', message, card_restrictions: [restriction] }, { status: 400 });
      }
      const { cards } = getCheckoutChoices(shopper.customer);
      // A discount card has no balance to draw on, so the amount in the request is ignored. The
      // entry with 0 cents marks the card as chosen.
      if (card.kind.discount !== undefined) {
        updateCheckoutChoices(shopper.customer, { cards: { ...cards, [card.number]: 0 } });
        return { code: '0', message: '' };
      }
      // Takes digits with up to two decimals after a point: "12.5" gives 1250. Text such as "-3"
      // or "1.234" doesn't match and becomes 0. Rounding is needed because 19.99 * 100 is slightly
      // less than 1999 in floating point.
      const cents = /^\d+(?:\.\d{1,2})?$/.test(amount) ? Math.round(Number(amount) * 100) : 0;
      // Catches a typed zero as well as text that couldn't be read.
      if (cents === 0) {
        const message = translate(
          'Escribe cuánto quieres usar, por ejemplo 12,50.',
          'Enter how much to use, such as 12,50.',
        );
        return refused({ code: '-1', message });
      }
      // Using the exact balance is allowed: with 2450 cents on the card, 2450 passes and 2451 is
      // refused.
      if (cents > getBalance(card)) {
        const balance = formatEuros(getBalance(card));
        return refused({
          code: '-1',
          message: translate(`En la tarjeta hay ${balance}.`, `There are ${balance} on the card.`),
        });
      }
      // Keeps the other chosen cards. Applying the same card again replaces its amount and doesn't
      // add to it.
      updateCheckoutChoices(shopper.customer, { cards: { ...cards, [card.number]: cents } });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'wallet/checkout/remove',
    { token: 'customer', body: { checkoutApplyCardRequest: cardAmountsSchema } },
    (shopper) => {
      const requested = getRequestedCard(shopper);
      if (!requested) return refuseGoneCard(shopper.language);
      // Copies the choices without this card's entry. The fallback covers a customer who hasn't
      // chosen any cards, and a card that wasn't applied is simply not there, so the request still
      // succeeds.
      const { [requested.card.number]: _removed, ...cards } = getCheckoutChoices(shopper.customer).cards ?? {};
      updateCheckoutChoices(shopper.customer, { cards });
      return { code: '0', message: '' };
    },
  ),
];
