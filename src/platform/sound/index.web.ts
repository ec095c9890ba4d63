import type { LoadSound } from './types';

export const loadSound: LoadSound = (file) => {
  const audio = new Audio(String(file));
  return () => {
    audio.currentTime = 0;
    // Browsers may block sounds until the customer has touched the page.
    audio.play().catch(() => undefined);
  };
};
