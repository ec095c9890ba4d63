/*
 * Reads the fields of gift cards and movements for display, with an empty string as the fallback,
 * and formats card numbers in groups or masked.
 */
import { getterOf } from '@/catalog/getter';
import type { CustomerGiftCard, CustomerGiftCardMovement } from './giftCards.state';

const cardGetter = getterOf<CustomerGiftCard>();

export const getItemBalance = cardGetter('balance', '');
export const getItemCardQR = cardGetter('card_qr', '');

const movementGetter = getterOf<CustomerGiftCardMovement>();

export const getItemCardMovementName = movementGetter('store_name', '');
export const getItemCardMovementOrderId = movementGetter('order_id', '');
export const getItemCardMovementTransactionDate = movementGetter('transaction_date', '');
export const getItemCardMovementAmount = movementGetter('amount', '');

/** Groups the digits: "1234 5678 9012 3". */
export const setCardNumberSpaces = (text: string): string =>
  text
    .replaceAll(' ', '')
    .match(/.{1,4}/g)
    ?.join(' ') ?? text;

/** Masks a card's number: "*0123". */
export function getItemCardNumberFourLastNumbers(card?: CustomerGiftCard | null): string {
  const number = card?.card_number;
  // A number with fewer than four digits appears whole: "12" gives "*12". Without a card, or with
  // an empty number, the result is "xxxx".
  return number ? `*${number.slice(-4)}` : 'xxxx';
}
