/*
 * Answers the app's requests to list, add and remove the cards in a customer's wallet. The cards
 * and their kinds live in walletCards, and being in a wallet just means that a card's `holder` is
 * the customer's id. Adding and removing therefore change that one field through changeCard, and
 * later requests read the new state. Mistakes that a customer can make get a translated refusal,
 * while requests that break the agreed format throw a ContractError.
 */
import { readSettings } from '../../settings';
import { pickTranslation } from '../catalog/articles';
import { type Language, translator } from '../configuration/texts';
import { ContractError, type Check, flag, number, optional, record, text } from '../contract';
import type { Customer } from '../customers';
import { operation, refused } from '../operation';
import {
  type WalletCard,
  toUserCard,
  cardKinds,
  getWalletCards,
  changeCard,
  toCardType,
  toTransaction,
  walletCards,
} from './walletCards';

/**
 * Read once when the module loads, so a later change of the environment has no effect here.
 */
const settings = readSettings(process.env);

/**
 * Accepts null and nothing else; even undefined throws. It is for fields that a request carries
 * without a value.
 */
const nullOnly: Check<null> = (value, path) => {
  if (value !== null) throw new ContractError(`${path} must be null`);
  return value;
};

/**
 * Without a code, the id is enough. With one, both must belong to the same kind: id 1 with
 * 'MONEDERO' is found, id 1 with 'ALIMENTOS' gives the 404.
 */
const findKind = (id: number, code?: string) => {
  const kind = cardKinds.find((kind) => kind.id === id && (code === undefined || kind.code === code));
  if (!kind) throw new ContractError(`there is no kind of card ${id} ${code ?? ''}`, 404);
  return kind;
};

/** Card in the customer's wallet, if it is there. */
const findCard = (customer: Customer, kindId: number, number: string): WalletCard | undefined =>
  getWalletCards(customer).find((card) => card.number === number && card.kind.id === kindId);

/** Response if the customer doesn't have the card. It may have been removed on another phone. */
export const refuseGoneCard = (language: Language): Response =>
  refused({ code: '-1', message: translator(language)('Ya no tienes esta tarjeta.', 'You no longer have this card.') });

const addedCardSchema = record({
  card_type: record({ code: text, id: number }),
  number: text,
  pin_code: text,
  accept_wallet_crm: flag,
});

/**
 * Stricter than the schema for adding: the fields of a card that hold no information for the
 * removal have to be null.
 */
const removedCardSchema = record({
  card_type: record({
    code: text,
    id: number,
    name: nullOnly,
    active: nullOnly,
    image: nullOnly,
    description: nullOnly,
  }),
  number: text,
  status_label: nullOnly,
  balance_amount: nullOnly,
  has_restrict: nullOnly,
  history: nullOnly,
  pin_code: text,
  accept_wallet_crm: flag,
});

/** Requests for the cards in the customer's wallet. */
export const walletOperations = [
  operation('GET', 'wallet/cardtypes', { token: 'customer' }, ({ language, origin }) => ({
    items: cardKinds.map((kind) => toCardType(kind, language, origin)),
  })),

  operation('GET', 'wallet/customer/cardtypes', { token: 'customer' }, ({ customer, language, origin }) => {
    // Filtering cardKinds by these gives each kind once and in a fixed order, although customer
    // 1001 has two purses. `includes` compares objects by identity, which works because the cards
    // refer to the same objects as cardKinds.
    const ownKinds = getWalletCards(customer).map(({ kind }) => kind);
    return {
      items: cardKinds.filter((kind) => ownKinds.includes(kind)).map((kind) => toCardType(kind, language, origin)),
    };
  }),

  operation(
    'GET',
    'wallet/cards',
    { token: 'customer', query: { type: optional(text) } },
    ({ customer, query: { type }, language, origin }) => ({
      items: getWalletCards(customer)
        .filter(({ kind }) => type === undefined || kind === findKind(Number(type)))
        .map((card) => toUserCard(card, language, origin)),
    }),
  ),

  operation(
    'GET',
    'wallet/cardhistory/:cardTypeId/:cardNumber',
    { token: 'customer' },
    ({ customer, params: { cardTypeId, cardNumber }, language }) => {
      // The kind's id arrives as text in the path and is converted. The card number stays text, as
      // it is stored.
      const card = findCard(customer, Number(cardTypeId), cardNumber);
      if (!card) return refuseGoneCard(language);
      return { items: card.movements.map((movement, index) => toTransaction(movement, index, language)) };
    },
  ),

  operation(
    'GET',
    'wallet/cardrestricts/:cardTypeId/:cardNumber',
    { token: 'customer' },
    ({ customer, params: { cardTypeId, cardNumber }, language }) => {
      const card = findCard(customer, Number(cardTypeId), cardNumber);
      if (!card) return refuseGoneCard(language);
      const { restriction } = card.kind;
      // The response is a list with one message, or an empty list for a kind without a
      // restriction.
      return restriction ? [pickTranslation(restriction.message, language)] : [];
    },
  ),

  operation(
    'POST',
    'wallet/card/assign',
    { token: 'customer', body: { card: addedCardSchema } },
    ({ customer, body: { card: sent }, language }) => {
      const translate = translator(language);
      const refuse = (...message: Parameters<typeof translate>) =>
        refused({ code: '-1', message: translate(...message) });
      // Throws for an unknown kind before any card is looked up.
      const kind = findKind(sent.card_type.id, sent.card_type.code);
      // Searches the whole state and not the customer's wallet, because a card that can be added
      // has no holder yet. Spaces are dropped, so '2810 0041 00044' finds '2810004100044'.
      const card = walletCards.now.find((card) => card.number === sent.number.replaceAll(' ', ''));
      // Covers two cases at once: no card has this number, or the card is of another kind than the
      // one chosen. After this, `card` is certain to exist.
      if (card?.kind !== kind) {
        return refuse(
          'No conocemos este número de tarjeta. Revísalo, por favor.',
          'We don’t know this card number. Please check it.',
        );
      }
      // Must come before the next check, which is true for any holder, including this customer.
      if (card.holder === customer.id) return refuse('Ya tienes esta tarjeta.', 'You already have this card.');
      if (card.holder) return refuse('Esta tarjeta es de otra persona.', 'This card belongs to somebody else.');
      if ((card.pin ?? '') !== sent.pin_code) return refuse('El PIN no es correcto.', 'The PIN is not right.');
      // Just the holder changes, so the card brings its movements and its balance along.
      changeCard(card.number, { holder: customer.id });
      return { code: '0', message: '' };
    },
  ),

  operation(
    'POST',
    'wallet/card/remove',
    { token: 'customer', body: { card: removedCardSchema } },
    ({ customer, body: { card: sent }, language }) => {
      // Compared with a value from the settings and not with the card's own PIN. A difference is a
      // fault in the request, so it throws instead of answering with a message for the customer.
      if (sent.pin_code !== settings.WALLET_REMOVE_PIN_CODE)
        throw new ContractError('body.card.pin_code is not the agreed one');
      const kind = findKind(sent.card_type.id, sent.card_type.code);
      const card = findCard(customer, kind.id, sent.number);
      if (!card) return refuseGoneCard(language);
      // The card stays in the state without a holder, so it can be added again with its old
      // balance.
      changeCard(card.number, { holder: undefined });
      return { code: '0', message: translator(language)('Tarjeta eliminada.', 'Card removed.') };
    },
  ),
];
