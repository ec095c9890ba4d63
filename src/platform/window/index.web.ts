import type { GetWindowSize } from './types';

/** In a large window, the root element has the size of a phone. */
export const getWindowSize: GetWindowSize = () => {
  const { clientWidth = 0, clientHeight = 0 } = document.getElementById('root') ?? {};
  return clientWidth > 0 && clientHeight > 0
    ? { width: clientWidth, height: clientHeight }
    : { width: window.innerWidth, height: window.innerHeight };
};
