/*
 * Connects one code field to the store for either kind of coupon. `couponKinds` supplies what
 * differs; typed text goes into the checkout state, and the button hands the kind to
 * `toggleCoupon`.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { type CouponKind, couponKinds, toggleCoupon } from '@/checkout/checkout/coupon.actions';
import { CodeField } from './CodeField';

/** Form that applies a discount code to the order, or removes it. */
export function CouponForm({ kind, label }: { kind: CouponKind; label: string }) {
  const dispatch = useAppDispatch();
  const { codeIn, busy } = couponKinds[kind];
  const applied = useAppSelector(({ CartReducer }) => codeIn(CartReducer.cart));
  // The kind doubles as the name of the state field with the typed text. A code in the cart takes
  // precedence over that text below.
  const { [kind]: typed, [busy]: isLoading } = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  return (
    <CodeField
      field={kind}
      isApplied={applied !== ''}
      isLoading={isLoading}
      label={label}
      occludeInRecording={kind === 'couponVM'}
      onPress={() => void dispatch(toggleCoupon(kind))}
      onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
      value={applied || typed}
    />
  );
}
