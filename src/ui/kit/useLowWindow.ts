import { useFreeHeight } from '@/platform/window/useFreeHeight';

/** Smaller than any phone held upright without a keyboard, in points. */
const LOW_HEIGHT = 450;

/** True while an open keyboard or a phone held sideways leaves little height. Bars then give their room to the page. */
export const useLowWindow = (): boolean => useFreeHeight() < LOW_HEIGHT;
