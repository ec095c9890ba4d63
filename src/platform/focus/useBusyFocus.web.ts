import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import type { UseBusyFocus } from './types';

/** Only `aria-disabled` marks a busy control: the attribute `disabled` would take the focus from it. */
export const useBusyFocus: UseBusyFocus = (ref, { disabled, isBusy }) => {
  const control = useRef<ViewInstance>(null);
  useImperativeHandle(ref, () => control.current as ViewInstance, []);
  useLayoutEffect(() => {
    const element = control.current as unknown as HTMLElement;
    if (isBusy) element.setAttribute('aria-disabled', 'true');
    else if (!disabled) element.removeAttribute('aria-disabled');
  }, [disabled, isBusy]);
  return { ref: control, disabled: disabled && !isBusy };
};
