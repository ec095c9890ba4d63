import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartItems, getCartSubtotal } from '@/catalog/cart/cart.rules';
import { refreshQuote } from '@/checkout/checkout/cartShipping.actions';
import { apiGetDoNotForget } from './doNotForget.actions';

/** Customers add what they had forgotten: the ways of delivery may cost something else then, and less is forgotten. */
export function useFreshOffer(): void {
  const dispatch = useAppDispatch();
  const subtotal = useAppSelector(({ CartReducer }) => getCartSubtotal(CartReducer.cart));
  const isEmpty = useAppSelector(({ CartReducer }) => getCartItems(CartReducer.cart).length === 0);
  const quoted = useRef(subtotal);

  useEffect(() => {
    if (isEmpty || subtotal === quoted.current) return;
    quoted.current = subtotal;
    void dispatch(refreshQuote());
    void dispatch(apiGetDoNotForget());
  }, [dispatch, isEmpty, subtotal]);
}
