import type { Id } from '@/api/parser';
import type { RootState } from '@/app/store';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import type { CheckoutState } from '@/checkout/checkout/checkout.state';
import type { FormError } from '@/ui/forms/formError';
import { formCheckoutStepTwo, formCheckoutStepTwoPaytpv } from '@/ui/forms/rules/checkout.rules';

/** The payment gateways, as the configuration names them. */
export const configMethodPay = { redsys: 'redsys', paytpv: 'paytpv' } as const;

/** Value of `cardSelected` for a new card. */
export const NEW_CARD = '0';

export const isSavedCard = (chosen: Id): boolean => chosen !== '' && chosen !== NEW_CARD;

/** Parses "1.234,56 €" into 1234. */
const parseWholeEuros = (money: string): number => Number.parseFloat(money.slice(0, -2).replace('.', ''));

/**
 * Returns where the customer selects the card. `app`: in the app, which validates the selection. `unchecked`: in the
 * app, but only the backend validates it, because there is no limit or the total is unknown. `bank`: on the bank's
 * page, because the total is too large for the app.
 */
export function getCardEntryMode({ AppReducer, CartReducer }: RootState): 'app' | 'unchecked' | 'bank' {
  const limit = Number.parseFloat(AppReducer.redsysInAppLimit ?? '');
  const total = parseWholeEuros(getCartTotal(CartReducer.cart));
  if (!limit || Number.isNaN(total)) return 'unchecked';
  return total < limit ? 'app' : 'bank';
}

/**
 * Validates the selected card if `getCardEntryMode` returns `app`. Returns an empty string without errors, or else one
 * message or the fields with errors.
 */
export function validateCard(state: RootState): string | FormError[] {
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

const noCardData = { cardCVV: '', cardDefault: false, cardExpireDate: '', cardHolder: '', cardNumber: '' };

/** Returns the card to send: only the id of a saved card, and nothing if the customer pays on the bank's page. */
export function getCardData(state: RootState): CardData {
  const { CheckoutReducer: checkout } = state;
  if (getCardEntryMode(state) === 'bank') return { ...noCardData, cardSelected: '' };
  return checkout.cardSelected === NEW_CARD ? checkout : { ...noCardData, cardSelected: checkout.cardSelected };
}

/** True if the payment needs the account's password, because a saved card is selected. */
export const needsPassword = (state: RootState): boolean => isSavedCard(getCardData(state).cardSelected);
