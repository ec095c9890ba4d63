import { flag, id, record, text } from '@/api/parser';
import type { WalletCardType, WalletTransaction, WalletUserCard } from './wallet.state';

const sharedCardFieldParsers = { name: text, image: text, description: text, is_vemobp: flag, is_discount: flag };

export const parseCardType = record<WalletCardType>(
  { id, code: text },
  {
    ...sharedCardFieldParsers,
    pin_required: flag,
    accept_terms_required: flag,
    legal_text: text,
    help_banner: text,
    help_text: text,
    show_movements: flag,
  },
);

export const parseUserCard = record<WalletUserCard>(
  { number: text },
  {
    card_type: record<NonNullable<WalletUserCard['card_type']>>({ id }, sharedCardFieldParsers),
    balance_amount: text,
    show_balance: flag,
    status_label: text,
    has_restrict: flag,
    qr_filename: text,
  },
);

export const parseTransaction = record<WalletTransaction>(
  {},
  { id, concept: text, datetime: text, input_amount: text, output_amount: text },
);
