import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useMemo } from 'react';
import { storeOf } from '@/account/session/session.rules';
import { useAppSelector } from '@/app/store';

/** The screen whose products the store holds. */
let owner: object | undefined;

/**
 * Opens the screen's list when it is first shown, and again when it comes back after another list was opened, or when the
 * customer has moved to another store.
 */
export function useOwnList(open: () => void): void {
  const isFocused = useIsFocused();
  const store = useAppSelector(storeOf);
  const self = useMemo(() => ({ store }), [store]);
  const onOpen = useEffectEvent(open);
  useEffect(() => {
    if (!isFocused || owner === self) return;
    owner = self;
    onOpen();
  }, [isFocused, self]);
}
