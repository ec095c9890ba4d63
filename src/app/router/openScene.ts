import { getFirstStep, isForm, isSameForm } from './forms';
import {
  type Params,
  type Route,
  type State,
  createRoute,
  findChild,
  getFocusedRoute,
  openInContainer,
  resetsStack,
  withRoutes,
} from './navigationState';
import { closeForm, findStep, hasScene, showForm } from './openForms';
import type { SceneKey } from './sceneKeys';
import { type Node, drawer, findPath, getFirstScene, isContainer, isLightBox, main, root } from './tree';
import { type Level, getLevels, getLevelsBehindLightBox, withState, replaceState, findMainStack } from './navigation';

const withoutLightBoxes = (level: Level) =>
  level.node === root ? { ...level, state: withRoutes(level.state, [level.route]) } : level;

/** Returns true if a form is open above the tabs, or in the front tab, even if another scene covers it. */
const isFormInFront = (levels: readonly Level[]): boolean =>
  levels.some(({ node, state }) => {
    if (node.kind !== 'stack' || node === root) return false;
    const tabs = state.routes.findLastIndex(({ name }) => name === drawer.key);
    const above = state.routes.slice(tabs + 1);
    const covered = tabs < 0 || above.length === 0 ? [] : getLevels(node, state, state.routes[tabs]).slice(0, -1);
    return above.some((route) => hasScene(isForm, node, route)) || isFormInFront(covered);
  });

/**
 * Returns true if a push message opens its scene in another tab, and the customer would lose the visible scene. A
 * message to the home only keeps forms.
 */
function needsOwnTabs(levels: readonly Level[], { node }: Level, nodes: readonly Node[]): boolean {
  const [visible, tabs] = levels;
  const [target] = nodes.slice(-1);
  const isInOtherTab = node === drawer || nodes[0]?.key === drawer.key;
  const isAtTabStart = tabs?.node === drawer && visible?.state.routes.length === 1;
  if (!target || !isInOtherTab || isAtTabStart) return false;
  // An earlier message's tabs are reused.
  const hasOwnTabs = findMainStack(levels)
    ?.state.routes.slice(1)
    .some(({ name }) => name === drawer.key);
  return isFormInFront(levels) || (!hasOwnTabs && getFirstScene(target) !== 'home');
}

/** Keys of the routes that push messages and links have opened. */
const interruptions = new Set<string>();

function rememberInterruption(opened: State, { type }: Params): void {
  const route = getFocusedRoute(opened);
  if (route && type === 'interrupt') interruptions.add(route.key);
}

/**
 * Returns true if a scene must not close those below it: if a push message or a link opens it, or if the customer opens
 * it from a scene that a push message has opened above a form.
 */
function isInterruption({ state: { routes } }: Level, nodes: readonly Node[], { type }: Params): boolean {
  if (type || nodes.length < 2) return type === 'interrupt';
  const front = routes.slice(routes.findLastIndex(({ name }) => name === drawer.key) + 1);
  const last = front.findLastIndex(({ key }) => interruptions.has(key));
  return last > 0 && front.slice(0, last).some((route) => hasScene(isForm, main, route));
}

/** Opens a light box. It can only replace another light box. */
function openLightBox(levels: readonly Level[], level: Level, nodes: readonly Node[], params: Params) {
  const type = params.type === 'replace' && level.state.index > 0 ? 'replace' : 'push';
  replaceState(levels, level, openInContainer(level.node, level.state, nodes, { ...params, type }));
}

/** Opens a scene in the innermost container that contains it. */
function openInLevels(levels: readonly Level[], key: SceneKey, params: Params) {
  const level = levels.find(({ node }) => findChild(node, key)) ?? levels.find(({ node }) => findPath(key, node));
  const nodes = level && findPath(key, level.node);
  if (!level || !nodes) {
    if (levels.length > 0) console.log('No scene is called', key);
    return;
  }
  if (isLightBox(key)) return openLightBox(levels, level, nodes, params);
  const stack = findMainStack(levels);
  if (stack && isInterruption(stack, nodes, params) && needsOwnTabs(levels, level, nodes)) {
    const tabs = createRoute(drawer, level.node === drawer ? nodes : nodes.slice(1), params);
    return replaceState(levels, stack, withRoutes(stack.state, [...stack.state.routes, tabs]));
  }
  const next = openInContainer(level.node, level.state, nodes, params);
  rememberInterruption(next, params);
  const isWholeApp = level.node === main && resetsStack(level.state, nodes, params);
  replaceState(isWholeApp ? levels.map(withoutLightBoxes) : levels, level, next);
}

/**
 * Returns true if the scene is the next step of an open form, also if another scene covers that form: the response to a
 * registration can open the form for a code at any time.
 */
function isNextStep(target: Node, step: Route, params: Params, visible = ''): boolean {
  const firstStep = getFirstStep(target.key);
  if (isContainer(target) || params.type === 'interrupt') return false;
  if (getFirstStep(visible) === firstStep) return params.type === 'replace' || visible !== target.key;
  return target.key !== firstStep && (step.name !== target.key || !isSameForm(target.key, step, params));
}

/** Finds the open form that a scene belongs to, and its last step. */
function findOpenForm(key: SceneKey, levels: readonly Level[]) {
  const stack = findMainStack(levels);
  const target = findPath(key)?.at(-1);
  const firstStep = target && getFirstStep(getFirstScene(target));
  const step = firstStep && stack && findStep(firstStep, main, stack.state);
  return step ? { firstStep, stack, step, target } : undefined;
}

/** Returns true if opening the scene would return to an open form about the same thing. */
export function isFormOpen(key: SceneKey, params: Params): boolean {
  const form = findOpenForm(key, getLevelsBehindLightBox());
  return form !== undefined && isSameForm(getFirstScene(form.target), form.step, params);
}

/**
 * Opens a scene. If it belongs to a form that is already open, returns to that form, with everything typed, or closes
 * it if the new form is about something else.
 */
export function openScene(key: SceneKey, params: Params) {
  const levels = getLevelsBehindLightBox();
  const form = findOpenForm(key, levels);
  if (!form) return openInLevels(levels, key, params);
  const { firstStep, stack, step, target } = form;
  const openAbove = (next: State, given: Params) => {
    const state = withState(levels, stack, next);
    openInLevels(getLevels(root, state, state.routes[0]), key, given);
  };
  if (isNextStep(target, step, params, levels[0]?.route.name)) {
    const type = step.name === key ? 'replace' : params.type;
    return openAbove(showForm(firstStep, main, stack.state), { ...params, type });
  }
  if (!isSameForm(getFirstScene(target), step, params)) {
    return openAbove(closeForm(firstStep, main, stack.state), params);
  }
  return replaceState(levels, stack, showForm(firstStep, main, stack.state, key, params));
}
