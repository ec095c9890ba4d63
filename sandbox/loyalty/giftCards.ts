/*
 * Lets a customer list, add and remove gift cards, see their movements and choose one to pay with.
 * A card belongs to whoever is its `holder`, so adding and removing only change that field. Paying
 * is merely prepared: the card number and the cents go into the checkout choices, and the balance
 * stays the same until a payment is added to the card's movements.
 */
import type { CustomerGiftCard, CustomerGiftCardMovement } from '@/loyalty/giftCards/giftCards.state';
import { getCart } from '../cart/getCart';
import { translator } from '../configuration/texts';
import { ContractError, number, record, text } from '../contract';
import { formatDay } from '../days';
import { type GiftCard, getBalance, changeGiftCard, giftCards, getGiftCards } from './issuedGiftCards';
import { parseCents, formatEuros } from '../money';
import { operation, refused } from '../operation';
import { updateCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';
import { refuseGoneCard } from './wallet';

/**
 * The id is the end of the card number without leading zeros: 5010004100018 gives "18". It stays
 * unique only as long as the cards differ in their last four digits.
 */
const toCustomerGiftCard = (card: GiftCard): CustomerGiftCard => ({
  entity_id: String(Number(card.number) % 10_000),
  card_number: card.number,
  balance: formatEuros(getBalance(card)),
  card_qr: `${card.number}.png`,
  card_pkpass: `${card.number}.pkpass`,
});

/**
 * The type follows from the sign: a payment of -1240 cents gets "1", and a top-up of 5000 gets
 * "0". The amount keeps its sign and the latest movement stays first.
 */
const toMovements = ({ movements }: GiftCard): CustomerGiftCardMovement[] =>
  movements.map(({ place, purchase, cents, time }) => ({
    store_name: place,
    order_id: purchase,
    transaction_date: formatDay(time),
    amount: formatEuros(cents),
    type: cents < 0 ? '1' : '0',
  }));

/** Requests for the customer's gift cards, and for paying with them. */
export const giftCardOperations = [
  operation('GET', 'customer/giftcards', { token: 'customer', versioned: false }, ({ customer }) => ({
    gift_cards: getGiftCards(customer).map(toCustomerGiftCard),
  })),

  operation(
    'GET',
    'customer/giftcardmovements/:cardNumber',
    { token: 'customer', versioned: false },
    ({ customer, params, language }) => {
      // Searching only the customer's own cards makes somebody else's card look the same as one
      // that is gone.
      const card = getGiftCards(customer).find(({ number }) => number === params.cardNumber);
      return card ? { movements: toMovements(card) } : refuseGoneCard(language);
    },
  ),

  operation(
    'POST',
    'customer/addgiftcard',
    { token: 'customer', versioned: false, body: { giftCardRequest: record({ card_number: number }) } },
    ({ customer, body, language }) => {
      const translate = translator(language);
      const refuse = (...message: Parameters<typeof translate>) =>
        refused({ code: '-1', message: translate(...message) });
      // The request carries the card number as a number, so the stored text is converted before
      // comparing. Thirteen digits still fit exactly into a JavaScript number.
      const card = giftCards.now.find((card) => Number(card.number) === body.giftCardRequest.card_number);
      if (!card)
        return refuse('No conocemos esta tarjeta. Revisa el número.', 'We don’t know this card. Check the number.');
      // This check has to come before the next one, which would otherwise tell customers that
      // their own card is somebody else's.
      if (card.holder === customer.id) return refuse('Ya tienes esta tarjeta.', 'You already have this card.');
      if (card.holder) return refuse('Esta tarjeta es de otra persona.', 'This card belongs to somebody else.');
      changeGiftCard(card.number, { holder: customer.id });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'DELETE',
    'customer/giftcards/:cardNumber',
    { token: 'customer', versioned: false },
    ({ customer, params, language }) => {
      const card = getGiftCards(customer).find(({ number }) => number === params.cardNumber);
      if (!card) return refuseGoneCard(language);
      // The card itself stays, with its movements and balance, and can be added to an account
      // again.
      changeGiftCard(card.number, { holder: undefined });
      // Without this, the purchase would still be set to use a card that the customer no longer
      // has. A choice of another card is left alone.
      if (getCheckoutChoices(customer).giftCard?.number === card.number)
        updateCheckoutChoices(customer, { giftCard: undefined });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'giftcard/use',
    { token: 'customer', body: { cardInfo: record({ balance: number, card_number: text }) } },
    (shopper) => {
      const { customer, language } = shopper;
      const { balance: amount, card_number } = shopper.body.cardInfo;
      const translate = translator(language);
      // Rounding is needed because decimal amounts aren't exact: 19.99 * 100 is slightly less than
      // 1999.
      const cents = Math.round(amount * 100);
      // Written as a negation so that NaN is refused too. An amount such as 0.004 rounds to 0
      // cents and is refused as well.
      if (!(cents > 0)) throw new ContractError(`${amount} is no amount to pay`);
      const card = getGiftCards(customer).find(({ number }) => number === card_number);
      if (!card) return refuseGoneCard(language);
      const balance = getBalance(card);
      // The whole balance may be used. A card with 2550 cents accepts 25.50 but not 25.51.
      if (cents > balance) {
        const message = translate(
          `En la tarjeta quedan ${formatEuros(balance)}.`,
          `There are ${formatEuros(balance)} left on the card.`,
        );
        return refused({ code: '-1', message });
      }
      const { subtotal = '' } = getCart(shopper);
      // The amount must stay below the subtotal, and an equal one is refused: for a purchase of 20
      // €, 19.99 passes and 20 doesn't.
      if (cents >= parseCents(subtotal)) {
        const message = translate(
          `Tu compra es de ${subtotal}. Usa menos.`,
          `Your purchase comes to ${subtotal}. Use less.`,
        );
        return refused({ code: '-1', message });
      }
      // Replaces any earlier choice, so a purchase uses one gift card at most. The amount is fixed
      // now and doesn't follow later changes of the cart by itself.
      updateCheckoutChoices(customer, { giftCard: { number: card.number, cents } });
      return { code: '0', message: '' };
    },
  ),

  operation('DELETE', 'giftcard/remove', { token: 'customer' }, ({ customer }) => {
    updateCheckoutChoices(customer, { giftCard: undefined });
    return { code: '0', message: '' };
  }),
];
