import type { Announce } from './types';

/**
 * Delay before a text is added, in milliseconds: screen readers only announce changes in a live region that they
 * already know.
 */
const ANNOUNCE_DELAY = 100;
const REMOVE_DELAY = 10_000;

let liveRegion: ShadowRoot | undefined;

/** Creates the live region for announced texts. Its closed shadow root hides them from `querySelector`. */
function addLiveRegion(): ShadowRoot {
  const created = document.createElement('div');
  created.setAttribute('role', 'status');
  created.setAttribute('aria-atomic', 'false');
  created.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
  document.body.append(created);
  return created.attachShadow({ mode: 'closed' });
}

export const announceToScreenReader: Announce = (text) => {
  liveRegion ??= addLiveRegion();
  const paragraph = document.createElement('p');
  paragraph.textContent = text;
  setTimeout(() => liveRegion?.append(paragraph), ANNOUNCE_DELAY);
  setTimeout(() => paragraph.remove(), REMOVE_DELAY);
};
