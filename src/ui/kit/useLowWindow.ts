import { useFreeHeight } from '@/platform/window/useFreeHeight';

/** Lower than any phone in portrait orientation without a keyboard, in points. */
const LOW_HEIGHT = 450;

/**
 * True if an open keyboard or landscape orientation leaves little height. Bars then shrink to leave room for the
 * content.
 */
export const useLowWindow = (): boolean => useFreeHeight() < LOW_HEIGHT;
