import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppSelector } from '@/app/store';
import { selectStoreCode } from './session.rules';

/** Calls `reload` when the customer moves to another store, for example by logging in: prices differ between stores. */
export function useReloadOnStoreChange(reload: () => void): void {
  const store = useAppSelector(selectStoreCode);
  const shown = useRef(store);
  const onChange = useEffectEvent(reload);
  useEffect(() => {
    if (shown.current === store) return;
    shown.current = store;
    onChange();
  }, [store]);
}
