/*
 * Sets or clears the finance card's code in the checkout choices and answers with the cart that
 * results. A code that isn't known leaves the choices as they were and goes through
 * `refuseCartChange`.
 */
import { getCart, refuseCartChange } from '../cart/getCart';
import { translator } from '../configuration/texts';
import { flag, record, text } from '../contract';
import { credioraCodes } from '../deductions/credioraCode';
import { operation } from '../operation';
import { updateCheckoutChoices } from '../checkoutChoices';

/** Applies or removes a discount code of the partner's finance card. */
export const credioraCouponOperations = [
  operation(
    'POST',
    'cart/credioracoupon',
    { token: 'customer', body: { couponRequest: record({ coupon_code: text, remove: flag }) } },
    (shopper) => {
      const { coupon_code: typed, remove } = shopper.body.couponRequest;
      const code = typed.trim().toUpperCase();
      // Only applying needs a known code. Removing ignores what was typed, so a code can be
      // cleared even if it is no longer listed.
      if (!remove && credioraCodes[code] === undefined) {
        const message = translator(shopper.language)(
          `No conocemos el código «${typed}».`,
          `We don’t know the code “${typed}”.`,
        );
        return refuseCartChange(message, shopper);
      }
      // Storing must come before `getCart`, or the answer would show the cart without the change.
      updateCheckoutChoices(shopper.customer, { credioraCode: remove ? undefined : code });
      return getCart(shopper);
    },
  ),
];
