import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { type AppThunk, useAppDispatch } from '@/app/store';

/** Opens what follows in the place of the step that is done. */
export type NextStep = () => void;

/**
 * Sends a step's form, and goes on to the next one: never once the scene is gone, and while something else is shown, only
 * when the customer comes back.
 */
export function useNextStep(send: () => AppThunk<Promise<NextStep | undefined>>): () => void {
  const dispatch = useAppDispatch();
  const isShown = useIsFocused();
  const [next, setNext] = useState<{ open?: NextStep }>({});

  useEffect(() => {
    if (isShown) next.open?.();
  }, [isShown, next]);

  return () => {
    Keyboard.dismiss();
    void dispatch(send()).then((open) => setNext({ open }));
  };
}
