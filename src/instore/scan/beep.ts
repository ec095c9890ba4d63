import { loadSound } from '@/platform/sound';

let play: (() => void) | undefined;

/** Loads the scanner's beep once, and returns a function that plays it, even after the scanner has closed. */
export const prepareBeep = (): (() => void) => (play ??= loadSound(require('@/resources/assets/sounds/beep.mp3')));
