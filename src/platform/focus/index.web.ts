export { sceneMark } from './types';
import type { FocusField, IsTyping, KeepFocus } from './types';

const DIALOGS = '[aria-modal="true"], dialog[open]';
const SCENES = `[data-scene], ${DIALOGS}`;
const CONTROLS = 'a[href], button, input, select, textarea, [tabindex="0"]';
const FIELDS = 'input:not([type="checkbox"], [type="radio"]), textarea';
const HEADINGS = 'h1, h2, [role="heading"]';
const OUT_OF_REACH = '[aria-hidden="true"], [inert]';
const OFF = ':disabled, [aria-disabled="true"]';

/** A control that is only busy comes back within this time, on a slow line as well. */
const PATIENCE = 2500;

/** Where the customer is in a scene: the control, what it stands in, and where it is on the screen. */
type Place = { control: Element; around: Element[]; box: DOMRect; lostAt?: number };

const isThere = (element: Element) =>
  element.isConnected && !element.closest(OUT_OF_REACH) && element.checkVisibility();
const isUsable = (element: Element) => element !== document.body && isThere(element) && !element.closest(OFF);
const isFocusSomewhere = () => document.activeElement !== null && isUsable(document.activeElement);
const all = (within: ParentNode, selector: string) => [...within.querySelectorAll<HTMLElement>(selector)];
/** The innermost of the scenes that stand above the others. */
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
 * What has taken the place of a control that went away, or what is nearest to it in what remains around it. It may still
 * be busy with what the customer did.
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

/** Begins a scene at its heading; a customer with a keyboard at its first control, if it has none. */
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
  /** The scene in which there is nothing to do for a finger or a mouse: most of the time there is no more to look at. */
  let settled: Element | undefined;
  let [hasBegun, usesKeys] = [false, false];
  let isWaiting = false;

  const remember = ({ target }: Event) => {
    hasBegun = true;
    if (!(target instanceof Element) || target === document.body) return;
    const scene = sceneOf(target);
    if (scene) places.set(scene, placeOf(target));
  };

  /** A finger or a mouse needs no place, and a field that got one would open the phone's keyboard. */
  const onKey = (event: KeyboardEvent) => {
    const isTyping = event.target instanceof Element && event.target.matches(FIELDS);
    if (['Escape', 'Tab'].includes(event.key) || !isTyping) usesKeys = true;
    // The page may have been rolled since.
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
    // What came by itself, before the customer did anything, has no beginning to go to.
    if (!hasBegun || (place && !usesKeys)) settled = scene;
    if (scene === settled && !usesKeys) return;
    // What is still on its way may bring the heading.
    if (!place) return isWaited(scene) && !headingOf(scene) ? undefined : enter(scene, usesKeys);
    goBackTo(place);
  }

  /** Once what changed has been drawn, and whoever wants the focus for a field of their own has taken it. */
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
