/*
 * Handles the partner's loyalty cards: linking them by login, showing balances and movements, and
 * using the balance for a purchase. Two links are kept apart. The `holder` of a wallet card says
 * whose account it is in, and `plan` in the checkout choices says which card the current purchase
 * uses. Login sets both, and burning the balance needs the second. Requests that change the
 * purchase answer with the cart, worked out after the change.
 */
import type { VemoBPBalanceInfo, VemoBPCardMovement, VemoBPUserCard } from '@/loyalty/vemoBP/vemoBP.state';
import { getCart } from '../cart/getCart';
import { pickTranslation } from '../catalog/articles';
import { type Language, type Translate, translator } from '../configuration/texts';
import { ContractError, number, record, text } from '../contract';
import type { Customer } from '../customers';
import { formatDay } from '../days';
import { formatEuros } from '../money';
import { operation, refused } from '../operation';
import { updateCheckoutChoices, getCheckoutChoices } from '../checkoutChoices';
import { type Movement, type WalletCard, getBalance, getWalletCards, changeCard, walletCards } from './walletCards';

/** Card numbers by user name. All users have the same password. */
const users: Readonly<Record<string, string>> = {
  carmen: '7056904100010016',
  airam: '7056904100010024',
  ana: '7056904100010032',
};
const PASSWORD = 'velmarket';

/** Share of each purchase that the partner pays back. */
const CASHBACK_RATE = 0.04;

/**
 * Takes the last four digits as a number, so 7056904100010032 becomes 32. Partner cards of one
 * customer must differ in these digits, or the wrong one could be found.
 */
const idOf = ({ number }: WalletCard) => Number(number.slice(-4));

/**
 * Other kinds of wallet cards share the same storage and must not show up in the partner's plan.
 */
const getPartnerCards = (customer: Customer) => getWalletCards(customer).filter(({ kind }) => kind.isPartnerPlan);

/**
 * Finds only cards of this customer and throws otherwise, so callers needn't check for a missing
 * card. An id that isn't a number becomes NaN, matches nothing and ends here too.
 */
function findPartnerCard(id: number, customer: Customer): WalletCard {
  const card = getPartnerCards(customer).find((card) => idOf(card) === id);
  if (!card) throw new ContractError(`the customer has no card ${id} of the partner's plan`, 404);
  return card;
}

/**
 * Both balances show the same total; only the second one says when it expires, at the end of the
 * current year.
 */
function toPartnerCard(card: WalletCard, translate: Translate): VemoBPUserCard {
  const total_amount = formatEuros(getBalance(card));
  const end = `31/12/${new Date().getFullYear()}`;
  const balance = (expiration_text: string): VemoBPBalanceInfo => ({ total_amount, expiration_text, amount_text: '' });
  return {
    bp_card_id: idOf(card),
    number: card.number,
    bp_card_qr: `${card.number}.png`,
    bp_balance_info: balance(''),
    vm_balance_info: balance(translate(`Tu saldo caduca el ${end}`, `Your balance expires on ${end}`)),
  };
}

/**
 * Only the cashback is stored, so the price of the purchase is worked back from it: 40 cents at a
 * rate of 0.04 give 1000 cents, shown as 10 € with 0,40 € accumulated. Rounding removes the
 * fraction that the division can leave. A movement of -500 is a payment: amount and burned are
 * both 5 €, and nothing is accumulated.
 */
const toPartnerMovement = (
  { concept, cents, time }: Movement,
  reference: string,
  language: Language,
): VemoBPCardMovement => ({
  reference,
  store: pickTranslation(concept, language),
  date: formatDay(time),
  amount: formatEuros(cents > 0 ? Math.round(cents / CASHBACK_RATE) : -cents),
  accumulated: formatEuros(Math.max(cents, 0)),
  burned: formatEuros(Math.max(-cents, 0)),
});

/**
 * Touches only the purchase. The card stays in the customer's account.
 */
const unlinkPlanFromCheckout = (customer: Customer) => updateCheckoutChoices(customer, { plan: undefined });

/** Requests for the loyalty plan with the fuel partner. Its cards are stored with the wallet cards. */
export const partnerPlanOperations = [
  operation('GET', 'customer/bpcard', { token: 'customer' }, ({ customer, language }) => ({
    bp_cards: getPartnerCards(customer).map((card) => toPartnerCard(card, translator(language))),
  })),

  operation(
    'GET',
    'customer/bpcardmovements/:cardId',
    { token: 'customer', versioned: false },
    ({ customer, params, language }) => {
      const card = findPartnerCard(Number(params.cardId), customer);
      // Movements are listed from the latest to the oldest but numbered from the oldest. Three
      // movements on card 32 become 32-3, 32-2 and 32-1, so a reference keeps its number when a
      // newer movement is put in front.
      const count = card.movements.length;
      return {
        bp_card_movements: card.movements.map((movement, index) =>
          toPartnerMovement(movement, `${idOf(card)}-${count - index}`, language),
        ),
      };
    },
  ),

  operation(
    'POST',
    'customer/removebpcard',
    { token: 'customer', body: { bpCard: record({ bp_card_id: number }) } },
    ({ customer, body }) => {
      const card = findPartnerCard(body.bpCard.bp_card_id, customer);
      changeCard(card.number, { holder: undefined });
      // The purchase must not go on using a card that has left the account. A plan with another
      // card isn't affected.
      if (getCheckoutChoices(customer).plan?.number === card.number) unlinkPlanFromCheckout(customer);
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'vemobp/login',
    { token: 'customer', body: { bpLoginRequest: record({ card: text, username: text, password: text }) } },
    (shopper) => {
      const { card: typed, username, password } = shopper.body.bpLoginRequest;
      const translate = translator(shopper.language);
      // Card numbers may be typed in groups with spaces.
      const number = typed.replaceAll(/\s/g, '');
      // An unknown user name gives undefined, which equals no card number, so it gets the same
      // message as a wrong card or password.
      if (users[username.trim().toLowerCase()] !== number || password !== PASSWORD) {
        const message = translate(
          'La tarjeta, el usuario y la clave no van juntos. Revísalos.',
          'The card, the user name and the password don’t belong together. Check them.',
        );
        return refused({ code: '-1', message });
      }
      const holder = walletCards.now.find((card) => card.number === number)?.holder;
      // A customer may log in again with a card that is already in the account.
      if (holder !== undefined && holder !== shopper.customer.id) {
        const message = translate(
          'Esta tarjeta está en la cuenta de otra persona.',
          'This card is in somebody else’s account.',
        );
        return refused({ code: '-1', message });
      }
      changeCard(number, { holder: shopper.customer.id });
      // The balance isn't used until the customer asks for it. Logging in again also turns that
      // choice off.
      updateCheckoutChoices(shopper.customer, { plan: { number, usesBalance: false } });
      return getCart(shopper);
    },
  ),

  operation('POST', 'vemobp/burn/:flag', { token: 'customer', body: {} }, (shopper) => {
    const { plan } = getCheckoutChoices(shopper.customer);
    // A login has to come first, as it is what puts a plan into the purchase.
    if (!plan) throw new ContractError("the partner's plan isn't linked to the purchase");
    if (!['0', '1'].includes(shopper.params.flag)) throw new ContractError('burn is 0 or 1');
    // Copying the plan keeps its card number; only the use of the balance changes, and a flag of 0
    // turns it off again.
    updateCheckoutChoices(shopper.customer, { plan: { ...plan, usesBalance: shopper.params.flag === '1' } });
    return getCart(shopper);
  }),

  operation('POST', 'vemobp/remove', { token: 'customer', body: {} }, (shopper) => {
    unlinkPlanFromCheckout(shopper.customer);
    return getCart(shopper);
  }),
];
