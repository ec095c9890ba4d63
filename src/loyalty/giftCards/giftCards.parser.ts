/*
 * Parsers for the gift card responses: `record` takes the required fields first and the optional
 * ones second, so only `card_number` is required of a card.
 */
import { id, listOf, record, text } from '@/api/parser';
import type { CustomerGiftCard, CustomerGiftCardMovement } from './giftCards.state';

export const parseGiftCards = record<{ gift_cards?: CustomerGiftCard[] }>(
  {},
  {
    gift_cards: listOf(
      record<CustomerGiftCard>({ card_number: text }, { entity_id: id, balance: text, card_qr: text }),
    ),
  },
);

export const parseGiftCardMovements = record<{ movements?: CustomerGiftCardMovement[] }>(
  {},
  { movements: listOf(record({}, { store_name: text, order_id: text, transaction_date: text, amount: text })) },
);
