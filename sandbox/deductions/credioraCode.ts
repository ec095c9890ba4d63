/*
 * Takes the value of the entered finance card code off the amount left to pay.
 */
import { formatEuros } from '../money';
import { type Deduct, getCheckoutChoices } from '../checkoutChoices';

/** Discount codes of the partner's finance card, with their value in cents. */
export const credioraCodes: Readonly<Record<string, number>> = { CREDIORA3: 300, CREDIORA8: 800 };

export const getCredioraCodeDeduction: Deduct = ({ customer }, left) => {
  const { credioraCode: code = '' } = getCheckoutChoices(customer);
  // An unknown code is worth 0. With 650 cents left, `CREDIORA8` takes 650, not 800.
  const cents = Math.min(credioraCodes[code] ?? 0, left);
  return {
    cents,
    cartFields: {
      use_crediora_coupon: code !== '',
      crediora_coupon_code: code,
      crediora_coupon_discount_amount: formatEuros(-cents),
    },
  };
};
