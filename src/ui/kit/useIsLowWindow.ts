import { useHeightAboveKeyboard } from '@/platform/window/useHeightAboveKeyboard';

/** Phones are usually higher in portrait orientation without a keyboard. In points. */
const LOW_HEIGHT = 450;

/**
 * True if little height is left, for example above an open keyboard or in landscape orientation. Bars then shrink or
 * disappear.
 */
export const useIsLowWindow = (): boolean => useHeightAboveKeyboard() < LOW_HEIGHT;
