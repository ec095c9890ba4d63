import { useHeightAboveKeyboard } from '@/platform/window/useHeightAboveKeyboard';

/** In points. In portrait orientation, most phones are higher until the keyboard opens. */
const LOW_HEIGHT = 450;

/**
 * True if little height is left, for example above an open keyboard or in landscape orientation. Bars then shrink or
 * disappear.
 */
export const useIsLowWindow = (): boolean => useHeightAboveKeyboard() < LOW_HEIGHT;
