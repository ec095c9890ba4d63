import type { ReadWindowSize } from './types';

/** On a wide window the app stands in a phone-sized frame, its root element. */
export const windowSize: ReadWindowSize = () => {
  const { clientWidth = 0, clientHeight = 0 } = document.getElementById('root') ?? {};
  return clientWidth > 0 && clientHeight > 0
    ? { width: clientWidth, height: clientHeight }
    : { width: window.innerWidth, height: window.innerHeight };
};
