import { useState } from 'react';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';

/** Makes screen readers say an amount each time it changes, but not when it appears. */
export function useChangedAmountMessage(label: string, amount: string): void {
  const [first] = useState(amount);
  const [hasChanged, setHasChanged] = useState(false);
  if (!hasChanged && amount !== first) setHasChanged(true);
  useScreenReaderMessage(hasChanged && amount ? `${label}: ${amount}` : undefined);
}
