import { flag, record, text } from '@/api/answer';
import type { WalletCardType, WalletTransaction, WalletUserCard } from './wallet.state';

const kindFlags = { is_vemobp: flag, is_discount: flag };

export const readCardType = record<WalletCardType>(
  { id: text, code: text },
  {
    ...kindFlags,
    name: text,
    pin_required: flag,
    accept_terms_required: flag,
    show_movements: flag,
  },
);

export const readUserCard = record<WalletUserCard>(
  { number: text },
  {
    card_type: record<NonNullable<WalletUserCard['card_type']>>({ id: text }, kindFlags),
    balance_amount: text,
    show_balance: flag,
    has_restrict: flag,
  },
);

export const readTransaction = record<WalletTransaction>({ id: text }, { input_amount: text, output_amount: text });
