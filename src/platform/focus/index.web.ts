export { sceneMark } from './types';
import type { FocusField, IsTyping, KeepFocus } from './types';

const DIALOGS = '[aria-modal="true"], dialog[open]';
const SCENES = `[data-scene], ${DIALOGS}`;
const CONTROLS = 'a[href], button, input, select, textarea, [tabindex="0"]';
const FIELDS = 'input:not([type="checkbox"], [type="radio"]), textarea';
const HEADINGS = 'h1, h2, [role="heading"]';
const OUT_OF_REACH = '[aria-hidden="true"], [inert]';
const OFF = ':disabled, [aria-disabled="true"]';

/** How long to wait for a busy control before the focus moves on, in milliseconds. */
const PATIENCE = 2500;

/** The last focus in a scene: the control, its ancestors, and its position on the screen. */
type Place = { control: Element; around: Element[]; box: DOMRect; lostAt?: number };

const isThere = (element: Element) =>
  element.isConnected && !element.closest(OUT_OF_REACH) && element.checkVisibility();
const isUsable = (element: Element) => element !== document.body && isThere(element) && !element.closest(OFF);
const isFocusSomewhere = () => document.activeElement !== null && isUsable(document.activeElement);
const all = (within: ParentNode, selector: string) => [...within.querySelectorAll<HTMLElement>(selector)];
/** Returns the visible scene, or the dialog above it. */
const shownScene = () => all(document, SCENES).findLast(isThere);
/** Bars are outside of the scenes: they belong to the visible one. */
const sceneOf = (element: Element) => element.closest(SCENES) ?? shownScene();

function around(element: Element): Element[] {
  const parent = element.parentElement;
  return !parent || element.matches(SCENES) ? [] : [parent, ...around(parent)];
}

const placeOf = (control: Element): Place => ({
  control,
  around: around(control),
  box: control.getBoundingClientRect(),
});

function distance(element: Element, { box }: Place): number {
  const { x, y, width, height } = element.getBoundingClientRect();
  return Math.hypot(x + width / 2 - box.x - box.width / 2, y + height / 2 - box.y - box.height / 2);
}

const isBusy = (element: Element) => isThere(element) && element.ariaBusy === 'true';

/**
 * Returns the control that is nearest to a removed one, within the innermost ancestor that still has one. If
 * `isPatient`, it may still be busy.
 */
function nextTo(place: Place, isPatient: boolean): HTMLElement | undefined {
  for (const element of place.around.filter(isThere)) {
    const [nearest] = all(element, CONTROLS)
      .filter((control) => isUsable(control) || (isPatient && isBusy(control)))
      .toSorted((one, other) => distance(one, place) - distance(other, place));
    if (nearest) return nearest;
  }
  return undefined;
}

const isInView = (element: Element) => isThere(element) && element.getBoundingClientRect().top < window.innerHeight;

/** The heading of a scene may be in its bar, above the scene. */
const headingOf = (scene: Element) => all(scene.matches(DIALOGS) ? scene : document, HEADINGS).find(isInView);

const isWaited = (scene: Element) => all(scene, '[role="progressbar"]').some(isInView);

/** Moves the focus to the scene's heading. Without one, keyboard users get to its first control. */
function enter(scene: Element, usesKeys: boolean) {
  const heading = headingOf(scene);
  if (heading) {
    heading.tabIndex = -1;
    heading.style.outline = 'none';
  }
  const start = heading ?? (usesKeys ? all(scene, CONTROLS).find(isUsable) : undefined);
  start?.focus({ preventScroll: true });
}

export const isTyping: IsTyping = () => document.activeElement?.matches(FIELDS) ?? false;

export const focusField: FocusField = (frame) => {
  const element = frame as unknown as HTMLElement;
  const control = element.matches(CONTROLS) ? element : all(element, CONTROLS).find(isUsable);
  control?.focus();
};

export const keepFocus: KeepFocus = () => {
  const places = new WeakMap<Element, Place>();
  /** The scene that needs no focus for touch and mouse users. Skips the expensive checks. */
  let settled: Element | undefined;
  let [hasBegun, usesKeys] = [false, false];
  let isWaiting = false;

  const remember = ({ target }: Event) => {
    hasBegun = true;
    if (!(target instanceof Element) || target === document.body) return;
    const scene = sceneOf(target);
    if (scene) places.set(scene, placeOf(target));
  };

  /** Touch and mouse users need no focus: a focused field would open the phone's keyboard. */
  const onKey = (event: KeyboardEvent) => {
    const isTyping = event.target instanceof Element && event.target.matches(FIELDS);
    if (['Escape', 'Tab'].includes(event.key) || !isTyping) usesKeys = true;
    // The page may have scrolled since the last focus.
    remember(event);
  };
  const onPointer = () => {
    [hasBegun, usesKeys] = [true, false];
  };

  function goBackTo(place: Place) {
    place.lostAt ??= Date.now();
    const isPatient = Date.now() - place.lostAt < PATIENCE;
    const isBack = isPatient ? isThere : isUsable;
    const next = isBack(place.control) ? (place.control as HTMLElement) : nextTo(place, isPatient);
    if (next && !isUsable(next)) return void setTimeout(checkSoon, PATIENCE);
    next?.focus({ preventScroll: true });
  }

  function check() {
    isWaiting = false;
    if ((!usesKeys && settled && isThere(settled)) || isFocusSomewhere()) return;
    const scene = shownScene();
    if (!scene) return;
    const place = places.get(scene);
    // Don't move the focus before the first interaction, nor for touch and mouse users who have already used the scene.
    if (!hasBegun || (place && !usesKeys)) settled = scene;
    if (scene === settled && !usesKeys) return;
    // The heading may come with the response.
    if (!place) return isWaited(scene) && !headingOf(scene) ? undefined : enter(scene, usesKeys);
    goBackTo(place);
  }

  /** Waits for the next frame: a field may take the focus itself. */
  function checkSoon() {
    if (isWaiting) return;
    isWaiting = true;
    requestAnimationFrame(check);
  }

  const observer = new MutationObserver(checkSoon);
  observer.observe(document.body, {
    subtree: true,
    childList: true,
    attributeFilter: ['aria-hidden', 'inert', 'disabled', 'aria-disabled'],
  });
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  document.addEventListener('focusin', remember, options);
  document.addEventListener('keydown', onKey, options);
  document.addEventListener('pointerdown', onPointer, options);
  return () => {
    observer.disconnect();
    listening.abort();
  };
};
