import { type Id, isSameId } from '@/api/parser';
import type { Cart, CartItem } from '@/catalog/cart/cart.state';
import { getterOf } from '@/catalog/getter';
import { toBackendAmount } from '@/ui/format/money';
import type {
  WalletAppliedCard,
  WalletCardRestriction,
  WalletCardType,
  WalletCheckoutInfo,
  RestrictedCartLine,
  WalletTransaction,
  WalletUserCard,
} from './wallet.state';

const cardTypeGetter = getterOf<Partial<WalletCardType>>();
const cardGetter = getterOf<WalletUserCard>();
const createAppliedCardGetter = getterOf<WalletAppliedCard>();
const checkoutGetter = getterOf<WalletCheckoutInfo>();
const cartLineGetter = getterOf<CartItem>();
const transactionGetter = getterOf<WalletTransaction>();

/** Always the same object, so that selectors cause no extra render. */
const UNKNOWN_CARD_TYPE: Partial<WalletCardType> = {};

const getCardId = cardTypeGetter('id', '');
const getCardName = cardTypeGetter('name', '');
const getImageUrl = cardTypeGetter('image', '');
const getIfIsVemoBP = cardTypeGetter('is_vemobp', false);

const toDisplayAmount = (amount: string) => `${amount.replace('.', ',')}€`;

/** Getters for the wallet's data. Most of them return a default if a field is missing. */
export const WalletHelper = {
  // Card types
  getCardId,
  getCardCode: cardTypeGetter('code', ''),
  getCardName,
  getImageUrl,
  getHelpBanner: cardTypeGetter('help_banner', ''),
  getHelpText: cardTypeGetter('help_text', ''),
  getIfIsVemoBP,
  getPinRequired: cardTypeGetter('pin_required', false),
  getAcceptTermsRequired: cardTypeGetter('accept_terms_required', false),
  getShowMovements: cardTypeGetter('show_movements', false),
  getLegalText: cardTypeGetter('legal_text', ''),
  getCardTypesDataByCode: (types: readonly WalletCardType[], code: string): Partial<WalletCardType> =>
    types.findLast((type) => type.code === code) ?? UNKNOWN_CARD_TYPE,
  getCardTypesDataById: (types: readonly WalletCardType[], id: Id): Partial<WalletCardType> =>
    types.findLast((type) => isSameId(type.id, id)) ?? UNKNOWN_CARD_TYPE,

  // The customer's cards
  getCardNumber: cardGetter('number', ''),
  getCardQrFilename: cardGetter('qr_filename', ''),
  getCardTypeId: (card?: WalletUserCard) => getCardId(card?.card_type),
  getCardTypeName: (card?: WalletUserCard) => getCardName(card?.card_type),
  getCardTypeImage: (card?: WalletUserCard) => getImageUrl(card?.card_type),
  getCardDescription: (card?: WalletUserCard) => cardTypeGetter('description', '')(card?.card_type),
  getCardTypeIsVemoBP: (card?: WalletUserCard) => getIfIsVemoBP(card?.card_type),
  getCardTypeIsDiscount: (card?: WalletUserCard) => cardTypeGetter('is_discount', false)(card?.card_type),
  getCardShowBalance: cardGetter('show_balance', false),
  getHasRestrict: cardGetter('has_restrict', false),
  /** Returns the balance: "12,50€". */
  getCardAmount: (card?: WalletUserCard): string =>
    card?.balance_amount ? toDisplayAmount(toBackendAmount(card.balance_amount)) : '',

  // Cards that pay part of the cart
  getCard: (applied?: WalletAppliedCard): WalletUserCard | undefined => applied?.card,
  getCardAmountFormatted: createAppliedCardGetter('amount_formatted', ''),
  getCardAppliedAmount: (
    cardNumber?: string,
    appliedCards?: readonly WalletAppliedCard[],
    formatted = false,
  ): string | undefined => {
    if (!cardNumber || !appliedCards) return '';
    return appliedCards.find(({ card }) => card.number === cardNumber)?.[formatted ? 'amount_formatted' : 'amount'];
  },
  getAppliedCards: checkoutGetter('applied_cards', []),
  getTotalPaymentFormatted: checkoutGetter('total_payment_formatted', ''),
  getWalletGrandTotalEnabled: checkoutGetter('wallet_grand_total_enabled', false),
  getWalletGrandTotalFormatted: checkoutGetter('wallet_grand_total_formatted', ''),

  // Restrictions
  getCardProductRestrictions: (
    cardsWithRestrictions: readonly WalletCardRestriction[],
    cardNumber: string,
  ): readonly RestrictedCartLine[] =>
    cardsWithRestrictions.find(({ card_number }) => card_number === cardNumber)?.restrictions ?? [],
  /** Returns the cart lines that a card can't pay for. */
  getRestrictedProductsInfo: (cart: Cart | null, restrictions: readonly RestrictedCartLine[]): CartItem[] =>
    restrictions.flatMap(
      ({ quote_item_id }) => cart?.items?.find(({ item_id }) => isSameId(item_id, quote_item_id)) ?? [],
    ),
  getCartName: cartLineGetter('name', ''),
  getCartTotalPriceProduct: cartLineGetter('row_total', ''),
  getCartQty: (line?: CartItem): string => (line ? `${Math.round(Number(line.qty))} uds` : ''),

  // Transactions
  /** Returns the amount with its sign: "+10,25€", or "-3,50€" for a payment. */
  getTransactionAmount: ({ input_amount = '0', output_amount = '0' }: Partial<WalletTransaction> = {}): string => {
    if (output_amount !== '0') return `-${toDisplayAmount(output_amount)}`;
    return input_amount === '0' ? '' : `+${toDisplayAmount(input_amount)}`;
  },
  getTransactionConcept: transactionGetter('concept', ''),
  getTransactionDate: transactionGetter('datetime', ''),
};

const MASKED_GROUP_END = '*     ';

/**
 * Masks all but the last four digits of a card's number. Returns one string per character, with a gap after each masked
 * group of four. Cards of the partner's plan have three digits more: the others get three more asterisks, so that all
 * numbers look equally long.
 */
export function encodeCardNumber(number: string, isVemoBP: boolean): string[] {
  const places = [...(isVemoBP ? number : number.padStart(number.length + 3))];
  return places.map((digit, place) => {
    if (place >= places.length - 4) return digit;
    return (place + 1) % 4 === 0 ? MASKED_GROUP_END : '*';
  });
}

/** Number of digits in a card's number. */
export const getCardNumberLength = (isVemoBP: boolean): number => (isVemoBP ? 16 : 13);

export const includesCard = (cards: readonly WalletUserCard[], cardNumber: string): boolean =>
  cards.some(({ number }) => number === cardNumber);
