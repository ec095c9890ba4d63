import type { SavedCard } from '@/checkout/paymentData/paymentData.state';
import { getConfigOverride } from '../app';
import { BANK_PAGE_FROM_EUROS } from '../configuration/checkout';
import type { Translate } from '../configuration/texts';
import { ContractError, oneOf, record, text } from '../contract';
import type { Customer } from '../customers';
import { createResettableState } from '../state';

/**
 * Card in a request: a new one with its number, or a saved one with its id only. It has neither if the customer enters
 * the card on the bank's page.
 */
export const paymentCardSchema = record({
  card_id: text,
  token: oneOf(''),
  last4: oneOf(''),
  name: text,
  type: oneOf(''),
  number: text,
  exp_month: text,
  exp_year: text,
  cvc: text,
});
type Card = ReturnType<typeof paymentCardSchema>;

/** Saved cards by customer id. */
const savedCards = createResettableState(
  () =>
    new Map<string, readonly SavedCard[]>([
      [
        '1001',
        [
          { card_id: '501', name: 'Visa', last4: '4242', type: 'visa' },
          { card_id: '502', name: 'Mastercard', last4: '4444', type: 'mastercard' },
        ],
      ],
    ]),
);
const lastCardId = createResettableState(() => 600);

export const getSavedCards = ({ id }: Pick<Customer, 'id'>): readonly SavedCard[] => savedCards.now.get(id) ?? [];

export function saveCard(customer: Pick<Customer, 'id'>, number: string): void {
  lastCardId.now += 1;
  const brand = number.startsWith('4') ? { name: 'Visa', type: 'visa' } : { name: 'Mastercard', type: 'mastercard' };
  const added = { card_id: String(lastCardId.now), last4: number.slice(-4), ...brand };
  savedCards.now.set(customer.id, [...getSavedCards(customer), added]);
}

/** Returns false if the customer didn't have the card. */
export function deleteCard(customer: Pick<Customer, 'id'>, cardId: string): boolean {
  const cards = getSavedCards(customer);
  const rest = cards.filter(({ card_id }) => card_id !== cardId);
  savedCards.now.set(customer.id, rest);
  return rest.length < cards.length;
}

/** Checks the length and the check digit (Luhn algorithm). */
const isCardNumber = (number: string) =>
  /^\d{13,19}$/.test(number) &&
  [...number].toReversed().reduce((sum, digit, index) => {
    const worth = Number(digit) * (index % 2 === 0 ? 1 : 2);
    return sum + (worth > 9 ? worth - 9 : worth);
  }, 0) %
    10 ===
    0;

/** Error message for a new card, if it is invalid. Month and year have two digits. */
export function findNewCardError(
  number: string,
  month: string,
  year: string,
  translate: Translate,
): string | undefined {
  if (!isCardNumber(number))
    return translate('El número de la tarjeta no es correcto.', 'The card number is not right.');
  const end = new Date(2000 + Number(year), Number(month));
  return end.getTime() > Date.now() ? undefined : translate('La tarjeta está caducada.', 'The card has expired.');
}

/** With the payment gateway "paytpv", customers without a selected card pay on the bank's page. */
const isEnteredAtPaytpv = ({ card_id, number }: Card) =>
  !card_id && !number && getConfigOverride('payment_service_provider') === 'paytpv';

/** True if the customer enters the card on the bank's page. The total is in cents. */
export const usesBankPage = (card: Card, total: number): boolean =>
  total >= Number(getConfigOverride('redsys_inapp_limit') ?? BANK_PAGE_FROM_EUROS) * 100 || isEnteredAtPaytpv(card);

/** Error message if the card can't pay for the purchase. */
export function findCardError(card: Card, total: number, customer: Customer, translate: Translate): string | undefined {
  const { card_id, number, exp_month, exp_year, cvc } = card;
  if (usesBankPage(card, total)) {
    if (card_id || number || cvc) throw new ContractError('the bank takes the card: none is sent');
    return undefined;
  }
  if (!card_id) return findNewCardError(number, exp_month, exp_year, translate);
  if (number || cvc) throw new ContractError('a saved card goes out with its id only');
  const isSaved = getSavedCards(customer).some((saved) => saved.card_id === card_id);
  return isSaved ? undefined : translate('Esa tarjeta ya no está guardada.', 'That card is no longer saved.');
}
