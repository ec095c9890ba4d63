import { useCallback, useState } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { loadOrder } from './orders.actions';
import { findOrder, getOrderNumber } from './orders.rules';

/**
 * Returns the order that was selected when the screen opened. Orders that are opened on top of the screen don't change
 * it.
 */
export function useSelectedOrder() {
  const [number] = useState(useAppSelector(({ OrdersReducer }) => getOrderNumber(OrdersReducer)));
  const loading = useLoadOnFocus(useCallback(() => loadOrder(number), [number]));
  const order = useAppSelector(({ OrdersReducer }) => findOrder(OrdersReducer, number));
  return { order, loading };
}
