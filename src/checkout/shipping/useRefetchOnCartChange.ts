import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartItems, getCartSubtotal } from '@/catalog/cart/cart.rules';
import { refetchQuote } from '@/checkout/checkout/cartShipping.actions';
import { apiGetDoNotForget } from './doNotForget.actions';

/** Refetches the delivery methods and the suggested products when the cart's subtotal changes in the shipping step. */
export function useRefetchOnCartChange(): void {
  const dispatch = useAppDispatch();
  const subtotal = useAppSelector(({ CartReducer }) => getCartSubtotal(CartReducer.cart));
  const isEmpty = useAppSelector(({ CartReducer }) => getCartItems(CartReducer.cart).length === 0);
  const quoted = useRef(subtotal);

  useEffect(() => {
    if (isEmpty || subtotal === quoted.current) return;
    quoted.current = subtotal;
    void dispatch(refetchQuote());
    void dispatch(apiGetDoNotForget());
  }, [dispatch, isEmpty, subtotal]);
}
