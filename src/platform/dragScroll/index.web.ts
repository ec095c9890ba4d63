import type { EnableDragScroll } from './types';

/** Maximum distance of a click, in pixels. A longer movement is a drag. */
const MAX_CLICK_DISTANCE = 5;

const stopEvent = (event: Event) => event.stopPropagation();

/** Ignores the click that the browser reports after a drag. */
function ignoreNextClick(scroller: HTMLElement) {
  scroller.addEventListener('click', stopEvent, { capture: true, once: true });
  setTimeout(() => scroller.removeEventListener('click', stopEvent, true));
}

/** Time after which a smooth scroll has ended, in milliseconds. */
const MAX_SCROLL_DURATION = 1000;

export const enableDragScroll: EnableDragScroll = (scroller) => {
  if (!(scroller instanceof HTMLElement)) return () => undefined;
  const stop = new AbortController();
  const options = { signal: stop.signal };
  let start: { x: number; left: number } | undefined;

  // Don't let the browser drag an image instead of the list.
  scroller.addEventListener('dragstart', (event) => event.preventDefault(), options);
  scroller.addEventListener(
    'pointerdown',
    ({ pointerType, clientX }) => {
      if (pointerType === 'mouse') start = { x: clientX, left: scroller.scrollLeft };
    },
    options,
  );
  window.addEventListener(
    'pointermove',
    ({ clientX }) => {
      if (!start) return;
      scroller.style.scrollSnapType = 'none';
      scroller.scrollLeft = start.left + start.x - clientX;
    },
    options,
  );
  window.addEventListener(
    'pointerup',
    ({ clientX }) => {
      if (!start) return;
      const distance = start.x - clientX;
      if (Math.abs(distance) > MAX_CLICK_DISTANCE) ignoreNextClick(scroller);
      const page = Math.round(start.left / scroller.clientWidth) + (Math.abs(distance) > 40 ? Math.sign(distance) : 0);
      start = undefined;
      scroller.scroll({ left: page * scroller.clientWidth, behavior: 'smooth' });
      // Turn snapping on again only after the scroll has ended: before, it would pull the page back.
      setTimeout(() => scroller.style.removeProperty('scroll-snap-type'), MAX_SCROLL_DURATION);
    },
    options,
  );
  return () => stop.abort();
};
