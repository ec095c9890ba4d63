import type { Announce } from './types';

/** Screen readers know the region before they read what comes into it. */
const NOTICED = 100;
const READ = 10_000;

let region: ShadowRoot | undefined;

/** The one live region of the app, for the ears only: whoever searches the page finds no text twice. */
function addRegion(): ShadowRoot {
  const created = document.createElement('div');
  created.setAttribute('role', 'status');
  created.setAttribute('aria-atomic', 'false');
  created.style.cssText = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
  document.body.append(created);
  return created.attachShadow({ mode: 'closed' });
}

export const announce: Announce = (text) => {
  region ??= addRegion();
  const line = document.createElement('p');
  line.textContent = text;
  setTimeout(() => region?.append(line), NOTICED);
  setTimeout(() => line.remove(), READ);
};
