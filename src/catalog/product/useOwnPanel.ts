import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useOwnData } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { restorePanel } from './product.actions';
import type { ProductState } from './product.state';

/**
 * For a list in which one product can be open in a panel. Restores the panel after another screen has replaced its state.
 * `isOpen` returns true for the state of the open panel. Pass `undefined` if all panels are closed. `onClose` gets the
 * last state of each panel that closes, also when the list closes or another scene covers it.
 */
export function useOwnPanel(isOpen?: (page: ProductState) => boolean, onClose?: (page: ProductState) => void): void {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({ ProductReducer }) => ProductReducer);
  useOwnData(page, isOpen === undefined || isOpen(page), (own) => {
    if (own && isOpen?.(own)) dispatch(restorePanel(own));
  });

  const isFocused = useIsFocused();
  const opened = useRef<ProductState>(undefined);
  const close = useEffectEvent(() => {
    if (opened.current) onClose?.(opened.current);
    opened.current = undefined;
  });
  useLayoutEffect(() => {
    if (opened.current && !(isFocused && isOpen?.(opened.current))) close();
    if (isFocused && isOpen?.(page)) opened.current = page;
  });
  useLayoutEffect(() => () => close(), []);
}
