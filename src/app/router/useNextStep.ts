import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { type AppThunk, useAppDispatch } from '@/app/store';

/** Opens the next scene in place of the form that was sent. */
export type NextStep = () => void;

/**
 * Returns a function that sends a form and then opens the next scene. If the customer has opened another scene above
 * the form meanwhile, it waits until they come back. If the form has closed, it opens nothing.
 */
export function useNextStep(send: () => AppThunk<Promise<NextStep | undefined>>): () => void {
  const dispatch = useAppDispatch();
  const isShown = useIsFocused();
  const [next, setNext] = useState<{ open?: NextStep }>({});

  const opened = useRef(next);

  useEffect(() => {
    if (!isShown || opened.current === next) return;
    opened.current = next;
    next.open?.();
  }, [isShown, next]);

  return () => {
    Keyboard.dismiss();
    void dispatch(send()).then((open) => setNext({ open }));
  };
}
