/*
 * Passes `ref` and `disabled` through unchanged and ignores `isBusy`.
 */
import type { UseBusyFocus } from './types';

export const useBusyFocus: UseBusyFocus = (ref, { disabled }) => ({ ref, disabled });
