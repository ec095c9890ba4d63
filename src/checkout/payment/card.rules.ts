import type { Id } from '@/api/parser';
import type { RootState } from '@/app/store';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import type { CheckoutState } from '@/checkout/checkout/checkout.state';
import type { FormError } from '@/ui/forms/formError';
import { formCheckoutStepTwo, formCheckoutStepTwoPaytpv } from '@/ui/forms/rules/checkout.rules';

/** The card gateways, as the configuration names them. */
export const configMethodPay = { redsys: 'redsys', paytpv: 'paytpv' } as const;

/** Stands for a new card where one is chosen. */
export const NEW_CARD = '0';

/** Whether one is chosen that the backend keeps. */
export const isSavedCard = (chosen: Id): boolean => chosen !== '' && chosen !== NEW_CARD;

/** "1.234,56 €" is 1234. */
const wholeEuros = (money: string): number => Number.parseFloat(money.slice(0, -2).replace('.', ''));

/**
 * Who takes the card: the app, which also looks whether it is complete; the app, where the configuration sets no limit
 * and the backend looks; or the bank's page, for a purchase that is too large for the app.
 */
export function getCardEntryMode({ AppReducer, CartReducer }: RootState): 'app' | 'unchecked' | 'bank' {
  const limit = Number.parseFloat(AppReducer.redsysInAppLimit ?? '');
  const total = wholeEuros(getCartTotal(CartReducer.cart));
  if (!limit || Number.isNaN(total)) return 'unchecked';
  return total < limit ? 'app' : 'bank';
}

/** What is wrong with the chosen card: nothing (an empty text), one message, or the wrong fields. */
export function checkCard(state: RootState): string | FormError[] {
  if (getCardEntryMode(state) !== 'app') return '';
  const { AppReducer, CheckoutReducer } = state;
  switch (AppReducer.paymentServiceProvider) {
    case configMethodPay.redsys:
      return formCheckoutStepTwo(CheckoutReducer);
    case configMethodPay.paytpv:
      return formCheckoutStepTwoPaytpv(CheckoutReducer);
    default:
      return '';
  }
}

type CardData = Pick<
  CheckoutState,
  'cardCVV' | 'cardDefault' | 'cardExpireDate' | 'cardHolder' | 'cardNumber' | 'cardSelected'
>;

const noData = { cardCVV: '', cardDefault: false, cardExpireDate: '', cardHolder: '', cardNumber: '' };

/** The card that is sent: a saved one has its id only, and the bank's page gets along without any. */
export function getCardData(state: RootState): CardData {
  const { CheckoutReducer: checkout } = state;
  if (getCardEntryMode(state) === 'bank') return { ...noData, cardSelected: '' };
  return checkout.cardSelected === NEW_CARD ? checkout : { ...noData, cardSelected: checkout.cardSelected };
}

/** The customer proves again who pays with a card that the backend has kept. */
export const needsPassword = (state: RootState): boolean => isSavedCard(getCardData(state).cardSelected);
