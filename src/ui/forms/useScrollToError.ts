import { NavigationContext } from '@react-navigation/native';
import { type RefObject, createContext, useContext, useEffect, useRef } from 'react';
import type { TextInputInstance, ViewInstance } from 'react-native';
import { focusField } from '@/platform/focus';

/** Function that scrolls the page to a field. `FormPage` provides it. */
export const ScrollToFieldContext = createContext<(field: ViewInstance) => void>(() => {});

let hasScrolled = false;

/**
 * True for the first field with an error. React runs the effects of all fields at once, from the top of the page to its
 * end.
 */
function claimFirstError() {
  if (hasScrolled) return false;
  hasScrolled = true;
  queueMicrotask(() => {
    hasScrolled = false;
  });
  return true;
}

/**
 * Scrolls to a field and focuses it if it has the first error after a submit. Each submit creates a new list of errors,
 * so rendering the same list again doesn't scroll. Returns the ref for the field's container.
 */
export function useScrollToError(errors: unknown, isWrong: boolean, text?: RefObject<TextInputInstance | null>) {
  const field = useRef<ViewInstance>(null);
  const lastErrors = useRef(errors);
  const scrollTo = useContext(ScrollToFieldContext);
  const scene = useContext(NavigationContext);

  useEffect(() => {
    if (errors === lastErrors.current) return;
    lastErrors.current = errors;
    const isShown = scene?.isFocused() ?? true;
    if (!isWrong || !isShown || !field.current || !claimFirstError()) return;
    focusField(field.current, text?.current);
    scrollTo(field.current);
  }, [errors, isWrong, scene, scrollTo, text]);
  return field;
}
