import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

/** The screen whose products the store holds. */
let owner: object | undefined;

/** Opens the screen's list when it is first shown, and again when it comes back after another list was opened. */
export function useOwnList(open: () => void): void {
  const isFocused = useIsFocused();
  const [self] = useState({});
  const onOpen = useEffectEvent(open);
  useEffect(() => {
    if (!isFocused || owner === self) return;
    owner = self;
    onOpen();
  }, [isFocused, self]);
}
