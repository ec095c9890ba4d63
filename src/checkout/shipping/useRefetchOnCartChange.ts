import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartItems, getCartSubtotal } from '@/catalog/cart/cart.rules';
import { refetchQuote } from '@/checkout/checkout/cartShipping.actions';
import { apiGetDoNotForget } from './doNotForget.actions';

/**
 * Refetches the delivery methods and the suggested products if the cart's subtotal has changed since they were fetched,
 * also during the other steps.
 */
export function useRefetchOnCartChange(): void {
  const dispatch = useAppDispatch();
  const subtotal = useAppSelector(({ CartReducer }) => getCartSubtotal(CartReducer.cart));
  const isEmpty = useAppSelector(({ CartReducer }) => getCartItems(CartReducer.cart).length === 0);
  const quotedSubtotal = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.quotedSubtotal);

  useEffect(() => {
    if (isEmpty || subtotal === quotedSubtotal) return;
    void dispatch(refetchQuote());
    void dispatch(apiGetDoNotForget());
  }, [dispatch, isEmpty, quotedSubtotal, subtotal]);
}
