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

/** Groups the digits: "1234 5678 9012 3". */
export const setCardNumberSpaces = (text: string): string =>
  text
    .replaceAll(' ', '')
    .match(/.{1,4}/g)
    ?.join(' ') ?? text;

/** Masks a card's number: "*0123". */
export function getItemCardNumberFourLastNumbers(card?: CustomerGiftCard | null): string {
  const number = card?.card_number;
  return number ? `*${number.slice(-4)}` : 'xxxx';
}
