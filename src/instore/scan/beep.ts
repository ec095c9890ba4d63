import { prepareSound } from '@/platform/sound';

let play: (() => void) | undefined;

/** Gets the scanner's beep ready. It outlives the scanner, which may close while it sounds. */
export const prepareBeep = (): (() => void) => (play ??= prepareSound(require('@/resources/assets/sounds/beep.mp3')));
