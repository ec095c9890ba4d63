import { getterOf } from '@/catalog/getter';
import type { CustomerGiftCard, CustomerGiftCardMovement } from './giftCards.state';

const ofCard = getterOf<CustomerGiftCard>();

export const getItemBalance = ofCard('balance', '');
export const getItemCardQR = ofCard('card_qr', '');

const ofMovement = getterOf<CustomerGiftCardMovement>();

export const getItemCardMovementName = ofMovement('store_name', '');
export const getItemCardMovementOrderId = ofMovement('order_id', '');
export const getItemCardMovementTransactionDate = ofMovement('transaction_date', '');
export const getItemCardMovementAmount = ofMovement('amount', '');

/** "1234 5678 9012 3" */
export const setCardNumberSpaces = (text: string): string =>
  text
    .replaceAll(' ', '')
    .match(/.{1,4}/g)
    ?.join(' ') ?? text;

/** "*0123", from which the customer knows the card. */
export function getItemCardNumberFourLastNumbers(card?: CustomerGiftCard | null): string {
  const number = card?.card_number;
  return number ? `*${number.slice(-4)}` : 'xxxx';
}
