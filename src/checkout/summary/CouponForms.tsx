/*
 * Wires two code fields to the store, one for each kind of coupon. Typing writes to the checkout
 * state under the field's name, the button submits that kind, and the applied code is read back
 * from the cart rather than kept here.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartCouponCode, getCartCouponCodeCrediora } from '@/catalog/cart/cart.rules';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { submitCoupon } from '@/checkout/checkout/coupon.actions';
import { strings } from '@/ui/texts';
import { CodeField } from './CodeField';

/** Takes a discount code, or takes off the one that the purchase has. */
export function DiscountCouponForm() {
  const dispatch = useAppDispatch();
  // An empty string means that the cart has no code. Otherwise the field shows the cart's code
  // instead of the typed text, is locked, and its button reads as removal.
  const applied = useAppSelector(({ CartReducer }) => getCartCouponCode(CartReducer.cart));
  const typed = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.coupon);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoadingCoupon);
  return (
    <CodeField
      field="coupon"
      isApplied={applied !== ''}
      isLoading={isLoading}
      label={strings('placeholder.discountCoupon')}
      onPress={() => void dispatch(submitCoupon('coupon'))}
      onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
      value={applied || typed}
    />
  );
}

/** The same for the code of the partner's finance card. */
export function CardCouponForm({ placeholder }: { placeholder: string }) {
  const dispatch = useAppDispatch();
  const applied = useAppSelector(({ CartReducer }) => getCartCouponCodeCrediora(CartReducer.cart));
  const typed = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.couponVM);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoadingCouponVM);
  // An empty `placeholder` falls back to the built-in text. Unlike the form above, this one asks
  // to keep the code out of recordings.
  return (
    <CodeField
      field="couponVM"
      isApplied={applied !== ''}
      isLoading={isLoading}
      label={placeholder || strings('placeholder.discountCouponVM')}
      occludeInRecording
      onPress={() => void dispatch(submitCoupon('couponVM'))}
      onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
      value={applied || typed}
    />
  );
}
