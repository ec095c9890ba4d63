export { sceneMarkerProps } from './types';
import type { FocusField, IsTyping, RestoreLostFocus } from './types';

const DIALOGS = '[aria-modal="true"], dialog[open]';
const SCENES = `[data-scene], ${DIALOGS}`;
const CONTROLS = 'a[href], button, input, select, textarea, [tabindex="0"]';
const FIELDS = 'input:not([type="checkbox"], [type="radio"]), textarea';
const HEADINGS = 'h1, h2, [role="heading"]';
const OUT_OF_REACH = '[aria-hidden="true"], [inert]';
const BUSY = '[aria-busy="true"]';
/** Busy controls can have the focus: see `useBusyFocus`. */
const DISABLED = `:disabled, [aria-disabled="true"]:not(${BUSY})`;

/** How long to wait for a disabled control before the focus moves on, in milliseconds, if nothing is busy. */
const DISABLED_TIMEOUT = 2500;

/** The last focus in a scene: the control, its ancestors, and its position on the screen. */
type FocusPosition = { control: Element; ancestors: Element[]; box: DOMRect; lostAt?: number };

const isReachable = (element: Element) =>
  element.isConnected && !element.closest(OUT_OF_REACH) && element.checkVisibility();
const isUsable = (element: Element) => element !== document.body && isReachable(element) && !element.closest(DISABLED);
const hasUsableFocus = () => document.activeElement !== null && isUsable(document.activeElement);
const queryAll = (within: ParentNode, selector: string) => [...within.querySelectorAll<HTMLElement>(selector)];
/** Returns the visible scene, or the dialog above it. */
const findVisibleScene = () => queryAll(document, SCENES).findLast(isReachable);
/** Bars are outside of the scenes: they belong to the visible scene. */
const sceneOf = (element: Element) => element.closest(SCENES) ?? findVisibleScene();

function ancestorsOf(element: Element): Element[] {
  const parent = element.parentElement;
  return !parent || element.matches(SCENES) ? [] : [parent, ...ancestorsOf(parent)];
}

const positionOf = (control: Element): FocusPosition => ({
  control,
  ancestors: ancestorsOf(control),
  box: control.getBoundingClientRect(),
});

function getDistance(element: Element, { box }: FocusPosition): number {
  const { x, y, width, height } = element.getBoundingClientRect();
  return Math.hypot(x + width / 2 - box.x - box.width / 2, y + height / 2 - box.y - box.height / 2);
}

/** Returns the control that is nearest to the last focus, within the innermost ancestor that still has one. */
function findNearestControl(position: FocusPosition): HTMLElement | undefined {
  for (const element of position.ancestors.filter(isReachable)) {
    const [nearest] = queryAll(element, CONTROLS)
      .filter(isUsable)
      .toSorted((one, other) => getDistance(one, position) - getDistance(other, position));
    if (nearest) return nearest;
  }
  return undefined;
}

const isInView = (element: Element) => isReachable(element) && element.getBoundingClientRect().top < window.innerHeight;

/** The heading of a scene may be in its bar, above the scene. */
const headingOf = (scene: Element) => queryAll(scene.matches(DIALOGS) ? scene : document, HEADINGS).find(isInView);

const isSceneLoading = (scene: Element) => queryAll(scene, '[role="progressbar"]').some(isInView);

/** Moves the focus to the scene's heading. Without one, keyboard users get to its first control. */
function focusScene(scene: Element, usesKeys: boolean) {
  const heading = headingOf(scene);
  if (heading) {
    heading.tabIndex = -1;
    heading.style.outline = 'none';
  }
  const start = heading ?? (usesKeys ? queryAll(scene, CONTROLS).find(isUsable) : undefined);
  start?.focus({ preventScroll: true });
}

export const isTyping: IsTyping = () => document.activeElement?.matches(FIELDS) ?? false;

export const focusField: FocusField = (frame) => {
  const element = frame as unknown as HTMLElement;
  const control = element.matches(CONTROLS) ? element : queryAll(element, CONTROLS).find(isUsable);
  control?.focus();
};

export const restoreLostFocus: RestoreLostFocus = () => {
  const positions = new WeakMap<Element, FocusPosition>();
  /**
   * The scene in which a touch or mouse user needs no focus: a focused field would open the phone's keyboard. While
   * this scene is visible, the expensive checks are skipped.
   */
  let settledScene: Element | undefined;
  let [hasInteracted, usesKeys] = [false, false];
  let isWaiting = false;

  const remember = ({ target }: Event) => {
    hasInteracted = true;
    if (!(target instanceof Element) || target === document.body) return;
    const scene = sceneOf(target);
    if (scene) positions.set(scene, positionOf(target));
  };

  /**
   * Notices customers who use the keyboard to navigate. Typing in a field doesn't count: touch and mouse users do that,
   * too.
   */
  const onKey = (event: KeyboardEvent) => {
    const isTyping = event.target instanceof Element && event.target.matches(FIELDS);
    if (['Escape', 'Tab'].includes(event.key) || !isTyping) usesKeys = true;
    // The page may have scrolled since the last focus.
    remember(event);
  };
  const onPointer = () => {
    [hasInteracted, usesKeys] = [true, false];
  };

  /** Returns the focus to its control. If that is disabled, waits until the scene has finished its work. */
  function restoreFocus(scene: Element, position: FocusPosition) {
    position.lostAt ??= Date.now();
    const control = position.control as HTMLElement;
    if (isUsable(control)) return control.focus({ preventScroll: true });
    const isWorking = queryAll(scene, BUSY).some(isReachable) || Date.now() - position.lostAt < DISABLED_TIMEOUT;
    if (isReachable(control) && isWorking) return void setTimeout(checkSoon, DISABLED_TIMEOUT);
    return findNearestControl(position)?.focus({ preventScroll: true });
  }

  function check() {
    isWaiting = false;
    if ((!usesKeys && settledScene && isReachable(settledScene)) || hasUsableFocus()) return;
    const scene = findVisibleScene();
    if (!scene) return;
    const position = positions.get(scene);
    // Don't move the focus before the first interaction, nor for touch and mouse users who have already used the scene.
    if (!hasInteracted || (position && !usesKeys)) settledScene = scene;
    if (scene === settledScene && !usesKeys) return;
    // Wait while the scene is loading: its heading may come with the response.
    if (!position) return isSceneLoading(scene) && !headingOf(scene) ? undefined : focusScene(scene, usesKeys);
    restoreFocus(scene, position);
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
    attributeFilter: ['aria-busy', 'aria-hidden', 'inert', 'disabled', 'aria-disabled'],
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
