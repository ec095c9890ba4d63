import { NavigationContext } from '@react-navigation/native';
import { type RefObject, createContext, useContext, useEffect, useRef } from 'react';
import type { TextInputInstance, ViewInstance } from 'react-native';
import { focusField } from '@/platform/focus';

/** How the page around a field scrolls to it. */
export const ScrollToField = createContext<(field: ViewInstance) => void>(() => {});

let hasScrolled = false;

/** What one drawing brings up runs from the top of the page to its end, all at once: the first to ask gets it. */
function isFirstError() {
  if (hasScrolled) return false;
  hasScrolled = true;
  queueMicrotask(() => {
    hasScrolled = false;
  });
  return true;
}

/**
 * Takes the customer to a field that a submit has found wrong, unless one above it is wrong, too. Each submit has a list
 * of wrong fields of its own; the same list, drawn again, moves nobody. Returns the reference for the field's frame.
 */
export function useScrollToError(errors: unknown, isWrong: boolean, text?: RefObject<TextInputInstance | null>) {
  const field = useRef<ViewInstance>(null);
  const lastErrors = useRef(errors);
  const scrollTo = useContext(ScrollToField);
  const scene = useContext(NavigationContext);

  useEffect(() => {
    if (errors === lastErrors.current) return;
    lastErrors.current = errors;
    const isShown = scene?.isFocused() ?? true;
    if (!isWrong || !isShown || !field.current || !isFirstError()) return;
    focusField(field.current, text?.current);
    scrollTo(field.current);
  }, [errors, isWrong, scene, scrollTo, text]);
  return field;
}
