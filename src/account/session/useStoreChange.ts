import { useEffect, useEffectEvent, useRef } from 'react';
import { useAppSelector } from '@/app/store';
import { storeOf } from './session.rules';

/** For what shows a store's prices: reads them anew once the customer has moved to another one, as a login may do. */
export function useStoreChange(reload: () => void): void {
  const store = useAppSelector(storeOf);
  const shown = useRef(store);
  const onChange = useEffectEvent(reload);
  useEffect(() => {
    if (shown.current === store) return;
    shown.current = store;
    onChange();
  }, [store]);
}
