import { useEffect, useRef } from 'react';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartItems, getCartSubtotal } from '@/catalog/cart/cart.rules';
import { refreshQuote } from '@/checkout/checkout/cartShipping.actions';

/** What a way of delivery costs depends on the cart, to which customers add what they had forgotten. */
export function useFreshQuote(): void {
  const dispatch = useAppDispatch();
  const subtotal = useAppSelector(({ CartReducer }) => getCartSubtotal(CartReducer.cart));
  const isEmpty = useAppSelector(({ CartReducer }) => getCartItems(CartReducer.cart).length === 0);
  const quoted = useRef(subtotal);

  useEffect(() => {
    if (isEmpty || subtotal === quoted.current) return;
    quoted.current = subtotal;
    void dispatch(refreshQuote());
  }, [dispatch, isEmpty, subtotal]);
}
