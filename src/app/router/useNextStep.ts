import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { type AppThunk, useAppDispatch } from '@/app/store';

/** Replaces the finished step with the next scene. */
export type NextStep = () => void;

/**
 * Returns a function that sends a step's form and then opens the next step. If another scene is visible by then, it
 * waits until the customer comes back. If the scene has closed, it opens nothing.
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
