import type { PrepareSound } from './types';

export const prepareSound: PrepareSound = (file) => {
  const audio = new Audio(String(file));
  return () => {
    audio.currentTime = 0;
    // A browser may keep a page silent that nobody has touched yet.
    audio.play().catch(() => undefined);
  };
};
