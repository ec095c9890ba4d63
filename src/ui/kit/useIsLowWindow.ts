import { useHeightAboveKeyboard } from '@/platform/window/useHeightAboveKeyboard';

/** Lower than any phone in portrait orientation without a keyboard, in points. */
const LOW_HEIGHT = 450;

/**
 * True if an open keyboard or landscape orientation leaves little height. Bars then shrink to leave room for the
 * content.
 */
export const useIsLowWindow = (): boolean => useHeightAboveKeyboard() < LOW_HEIGHT;
