/*
 * Handles the requests that list, add and delete a customer's bank cards, and the one that returns
 * the URLs of the card page. A new card first passes through `newCardSchema`, which brings both
 * accepted body formats to one shape, so that the POST handler doesn't need to know which one was
 * sent. Listing, saving and deleting go through the functions of `./cards`.
 */
import { findGatewayCard, createCardPageUrls } from './bank';
import { deleteCard, findNewCardError, saveCard, getSavedCards, paymentCardSchema } from './cards';
import { translator } from '../configuration/texts';
import { type Check, isRecord, oneOf, record, text } from '../contract';
import { operation, refused } from '../operation';

const gatewayCardSchema = record({ paytpv_id_user: text, token: text });

/** Accepts a card by its payment gateway token, or by its number. */
const newCardSchema: Check<{ number: string; month?: string; year?: string }> = (value, path) => {
  // Both keys must be present for the gateway format. A body with just one of them is checked as a
  // card with a number.
  if (isRecord(value) && 'token' in value && 'paytpv_id_user' in value)
    return findGatewayCard(gatewayCardSchema(value, path));
  const { number, exp_month: month, exp_year: year } = paymentCardSchema(value, path);
  return { number, month, year };
};

/** Requests for the customer's saved bank cards. */
export const savedCardOperations = [
  operation('GET', 'customer/cards', { token: 'customer' }, ({ customer }) => ({ cards: getSavedCards(customer) })),

  operation(
    'POST',
    'customer/cards',
    { token: 'customer', body: { card: newCardSchema } },
    ({ customer, body, language }) => {
      const { number, month, year } = body.card;
      // The check needs both month and year. If either is absent or empty, `problem` stays
      // undefined and the card is saved.
      const problem = month && year ? findNewCardError(number, month, year, translator(language)) : undefined;
      // Returning here keeps a card with a problem from reaching `saveCard`.
      if (problem) return refused({ code: '-1', message: problem });
      saveCard(customer, number);
      return { code: '0', message: '' };
    },
  ),

  operation('DELETE', 'customer/cards/:cardId', { token: 'customer' }, ({ customer, params, language }) =>
    deleteCard(customer, params.cardId)
      ? { code: '0', message: '' }
      : refused({ code: '-1', message: translator(language)('Esa tarjeta ya no está.', 'That card is gone already.') }),
  ),

  operation(
    'GET',
    'customer/savecardframe',
    { token: 'customer', versioned: false, query: { context: oneOf('account', 'checkout') } },
    ({ customer, language, origin }) => ({ code: '0', ...createCardPageUrls({ customer, language }, origin) }),
  ),
];
