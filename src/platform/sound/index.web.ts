import type { PrepareSound } from './types';

export const prepareSound: PrepareSound = (file) => {
  const audio = new Audio(String(file));
  return () => {
    audio.currentTime = 0;
    // Browsers may block sounds until the customer has touched the page.
    audio.play().catch(() => undefined);
  };
};
