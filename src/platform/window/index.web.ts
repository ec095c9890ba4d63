import type { GetWindowSize } from './types';

/** In a wide window, the app is in a frame with the size of a phone: the root element. */
export const getWindowSize: GetWindowSize = () => {
  const { clientWidth = 0, clientHeight = 0 } = document.getElementById('root') ?? {};
  return clientWidth > 0 && clientHeight > 0
    ? { width: clientWidth, height: clientHeight }
    : { width: window.innerWidth, height: window.innerHeight };
};
