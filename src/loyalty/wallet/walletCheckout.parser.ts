import { optionalText, flag, id, listOf, record, text } from '@/api/parser';
import { parseUserCard } from './wallet.parser';
import type { WalletAppliedCard, WalletCardRestriction, WalletCheckoutInfo, RestrictedCartLine } from './wallet.state';

const parseCardWithRestrictions = record<WalletCardRestriction>({
  card_number: text,
  restrictions: listOf(record<RestrictedCartLine>({ quote_item_id: id })),
});

export const parseCardsWithRestrictions = record<{ items?: WalletCardRestriction[] }>(
  {},
  { items: listOf(parseCardWithRestrictions) },
);

const parseAppliedCard = record<WalletAppliedCard>({
  card: parseUserCard,
  amount: optionalText,
  amount_formatted: optionalText,
});

export const parseCheckoutInfo = record<WalletCheckoutInfo>(
  {},
  {
    applied_cards: listOf(parseAppliedCard),
    card_restrictions: listOf(parseCardWithRestrictions),
    total_discount: text,
    total_discount_formatted: text,
    total_payment_formatted: text,
    wallet_grand_total_enabled: flag,
    wallet_grand_total_formatted: text,
  },
);
