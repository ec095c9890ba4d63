import { useCallback, useState } from 'react';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppSelector } from '@/app/store';
import { loadOrder } from './orders.actions';
import { findOrder, getOrderNumber } from './orders.rules';

/**
 * Loads the order that is selected when the screen opens, and returns it. Orders that are selected later don't replace
 * it.
 */
export function useSelectedOrder() {
  const [number] = useState(useAppSelector(({ OrdersReducer }) => getOrderNumber(OrdersReducer)));
  const loading = useLoadOnFocus(useCallback(() => loadOrder(number), [number]));
  const order = useAppSelector(({ OrdersReducer }) => findOrder(OrdersReducer, number));
  return { order, loading };
}
