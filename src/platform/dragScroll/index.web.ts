import type { DragScroll } from './types';

/** A mouse that moves no further than this taps. */
const TAP = 5;

const swallow = (event: Event) => event.stopPropagation();

/** What was pulled isn't pressed. */
function swallowClick(scroller: HTMLElement) {
  scroller.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => scroller.removeEventListener('click', swallow, true));
}

/** By then a smooth scroll is over, in milliseconds. */
const ARRIVED = 1000;

export const dragScroll: DragScroll = (scroller) => {
  if (!(scroller instanceof HTMLElement)) return () => undefined;
  const stop = new AbortController();
  const options = { signal: stop.signal };
  let start: { x: number; left: number } | undefined;

  // A picture would be dragged itself.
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
      const pulled = start.x - clientX;
      if (Math.abs(pulled) > TAP) swallowClick(scroller);
      const page = Math.round(start.left / scroller.clientWidth) + (Math.abs(pulled) > 40 ? Math.sign(pulled) : 0);
      start = undefined;
      scroller.scroll({ left: page * scroller.clientWidth, behavior: 'smooth' });
      // Snapping again before the page has arrived would pull it back.
      setTimeout(() => scroller.style.removeProperty('scroll-snap-type'), ARRIVED);
    },
    options,
  );
  return () => stop.abort();
};
