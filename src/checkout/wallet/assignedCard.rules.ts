import { getCartBPCard, getCartBPUseBPCard } from '@/catalog/cart/cart.rules';
import type { Cart } from '@/catalog/cart/cart.state';
import { WalletHelper, encodeCardNumber } from '@/loyalty/wallet/wallet.rules';
import type { WalletAppliedCard, WalletUserCard } from '@/loyalty/wallet/wallet.state';
import { toBackendAmount } from '@/ui/format/money';
import type { AssignedCard } from '../scenes';

export const toAssignedCard = (card: WalletUserCard, appliedCards: readonly WalletAppliedCard[]): AssignedCard => ({
  cardAppliedAmount: WalletHelper.getCardAppliedAmount(card.number, appliedCards) ?? '',
  cardAppliedAmountFormatted: WalletHelper.getCardAppliedAmount(card.number, appliedCards, true) ?? '',
  cardBalanceAmount: WalletHelper.getCardAmount(card),
  cardId: WalletHelper.getCardTypeId(card),
  cardName: WalletHelper.getCardTypeName(card),
  cardNumber: card.number,
  hasRestrict: WalletHelper.getHasRestrict(card),
  isVemoBP: WalletHelper.getCardTypeIsVemoBP(card),
  isDiscount: WalletHelper.getCardTypeIsDiscount(card),
});

/** Returns a masked number, such as "**** **** **** 0123". */
export const maskCardNumber = ({ cardNumber, isVemoBP }: Pick<AssignedCard, 'cardNumber' | 'isVemoBP'>): string =>
  encodeCardNumber(cardNumber, isVemoBP).join('').replaceAll(/ +/g, ' ');

/** Returns true if this card of the partner's plan is linked to the cart, which may contain only the end of its number. */
export function isLinkedToCart(cart: Cart | null, cardNumber: string): boolean {
  const [end = ''] = /\d*$/.exec(getCartBPCard(cart).replaceAll(/\s/g, '')) ?? [];
  return getCartBPUseBPCard(cart) && cardNumber.endsWith(end);
}

/** Returns the prefilled amount, such as "12,50": the applied amount, or else the card's whole balance. */
export function getInitialAmount({ cardAppliedAmount, cardBalanceAmount }: AssignedCard): string {
  const amount = cardAppliedAmount || cardBalanceAmount;
  return amount && toBackendAmount(amount).replace('.', ',');
}
