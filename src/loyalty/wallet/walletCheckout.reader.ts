import { anyText, flag, listOf, record, text } from '@/api/answer';
import type {
  WalletAppliedCard,
  WalletCardRestriction,
  WalletCheckoutInfo,
  WalletRestriction,
  WalletUserCard,
} from './wallet.state';

const readCardRestriction = record<WalletCardRestriction>({
  card_number: text,
  restrictions: listOf(record<WalletRestriction>({ quote_item_id: text })),
});

export const readCardsWithRestrictions = record<{ items?: WalletCardRestriction[] }>(
  {},
  { items: listOf(readCardRestriction) },
);

const readAppliedCard = record<WalletAppliedCard>({
  card: record<WalletUserCard>({ number: text }),
  amount: anyText,
  amount_formatted: anyText,
});

export const readCheckoutInfo = record<WalletCheckoutInfo>(
  {},
  {
    applied_cards: listOf(readAppliedCard),
    card_restrictions: listOf(readCardRestriction),
    wallet_grand_total_enabled: flag,
  },
);
