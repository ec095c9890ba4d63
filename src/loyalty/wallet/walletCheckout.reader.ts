import { anyText, flag, id, listOf, record, text } from '@/api/answer';
import { readUserCard } from './wallet.reader';
import type { WalletAppliedCard, WalletCardRestriction, WalletCheckoutInfo, WalletRestriction } from './wallet.state';

const readCardRestriction = record<WalletCardRestriction>({
  card_number: text,
  restrictions: listOf(record<WalletRestriction>({ quote_item_id: id })),
});

export const readCardsWithRestrictions = record<{ items?: WalletCardRestriction[] }>(
  {},
  { items: listOf(readCardRestriction) },
);

const readAppliedCard = record<WalletAppliedCard>({ card: readUserCard, amount: anyText, amount_formatted: anyText });

export const readCheckoutInfo = record<WalletCheckoutInfo>(
  {},
  {
    applied_cards: listOf(readAppliedCard),
    card_restrictions: listOf(readCardRestriction),
    total_discount: text,
    total_discount_formatted: text,
    total_payment_formatted: text,
    wallet_grand_total_enabled: flag,
    wallet_grand_total_formatted: text,
  },
);
