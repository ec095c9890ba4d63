import { CommonActions, type ParamListBase, createNavigationContainerRef } from '@react-navigation/native';
import type { Navigator } from './RouteManager';
import { getFirstStep, isForm, isSameForm } from './forms';
import {
  type Params,
  type Route,
  type State,
  completeState,
  createRouter,
  createRoute,
  createRouterConfig,
  findChild,
  getFocusedRoute,
  hasOnlyTabsOnTop,
  openInContainer,
  replaceRoute,
  resetsStack,
  withRoutes,
} from './navigationState';
import { closeForm, findStep, hasScene, showForm } from './openForms';
import type { SceneKey } from './sceneKeys';
import {
  type Container,
  type Node,
  drawer,
  findPath,
  getFirstScene,
  isContainer,
  isLightBox,
  main,
  root,
} from './tree';

export const navigation = createNavigationContainerRef<ParamListBase>();

/** One of the containers around a scene, with its navigation state and the route in it that leads to the scene. */
type Level = { node: Container; state: State; route: Route };

/** Returns the containers of the visible scene, or of the scene that `route` would show. The innermost is first. */
function getLevels(node: Container, state: State, route = getFocusedRoute(state)): Level[] {
  const next = findChild(node, route?.name);
  if (!route || !next) return [];
  const inner = isContainer(next) ? getLevels(next, completeState(next, route.state)) : [];
  return [...inner, { node, state, route }];
}

/** Returns the containers of a route, visible or not. The innermost is first. */
function getLevelsOfRoute(key: string, node: Container, state: State): Level[] {
  for (const route of state.routes) {
    const next = findChild(node, route.name);
    const inner =
      next && isContainer(next) && route.state ? getLevelsOfRoute(key, next, completeState(next, route.state)) : [];
    if (route.key === key || inner.length > 0) return [...inner, { node, state, route }];
  }
  return [];
}

const getRootState = () => (navigation.isReady() ? completeState(root, navigation.getState()) : undefined);

function getVisibleLevels(): Level[] {
  const state = getRootState();
  return state ? getLevels(root, state) : [];
}

/** Returns the containers of the scene behind the light boxes. */
function getLevelsBehindLightBox(): Level[] {
  const state = getRootState();
  return state ? getLevels(root, state, state.routes[0]) : [];
}

/** Returns the whole navigation state with another state of one container. */
const withState = (levels: readonly Level[], level: Level, next: State): State =>
  levels
    .slice(levels.indexOf(level) + 1)
    .reduce((inner, { state, route }) => replaceRoute(state, { ...route, state: inner }), next);

const replaceState = (levels: readonly Level[], level: Level, next: State) =>
  navigation.resetRoot(withState(levels, level, next));

const withoutLightBoxes = (level: Level) =>
  level.node === root ? { ...level, state: withRoutes(level.state, [level.route]) } : level;

/** Returns true if a form is open in the visible tab, or above the tabs. */
const isFormInFront = (levels: readonly Level[]) =>
  levels.some(({ node, state: { routes } }) => {
    const front = routes.slice(routes.findLastIndex(({ name }) => name === drawer.key) + 1);
    return node.kind === 'stack' && node !== root && front.some((route) => hasScene(isForm, node, route));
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

const findMainStack = (levels: readonly Level[]) => levels.find(({ node }) => node === main);

/** Opens a light box. It can only replace another light box. */
function openLightBox(levels: readonly Level[], level: Level, nodes: readonly Node[], params: Params) {
  const type = params.type === 'replace' && level.state.index > 0 ? 'replace' : 'push';
  replaceState(levels, level, openInContainer(level.node, level.state, nodes, { ...params, type }));
}

function openInLevels(levels: readonly Level[], key: SceneKey, params: Params) {
  const level = levels.find(({ node }) => findChild(node, key)) ?? levels.find(({ node }) => findPath(key, node));
  const nodes = level && findPath(key, level.node);
  if (!level || !nodes) {
    if (levels.length > 0) console.log('No scene is called', key);
    return;
  }
  if (isLightBox(key)) return openLightBox(levels, level, nodes, params);
  const stack = findMainStack(levels);
  if (params.type === 'interrupt' && stack && needsOwnTabs(levels, level, nodes)) {
    const tabs = createRoute(drawer, level.node === drawer ? nodes : nodes.slice(1), params);
    return replaceState(levels, stack, withRoutes(stack.state, [...stack.state.routes, tabs]));
  }
  const next = openInContainer(level.node, level.state, nodes, params);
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
function openScene(key: SceneKey, params: Params) {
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

/** Returns true if Back leaves the app: on the home, unless a push message has opened it above other scenes. */
export function isAtStart(): boolean {
  const levels = getVisibleLevels();
  return levels[0]?.route.name === 'home' && findMainStack(levels)?.state.index === 0;
}

/** Returns the parameters with which an open group of scenes was opened again, or `undefined` if it wasn't. */
export const getReopeningParams = (group: SceneKey): object | undefined =>
  findMainStack(getLevelsBehindLightBox())?.state.routes.findLast(({ name }) => name === group)?.params;

/**
 * Closes a scene, and keeps the scenes above it. A top tab, or the only scene of a group, closes with its whole group.
 */
export function closeScene(routeKey: string): void {
  const state = getRootState();
  const levels = state ? getLevelsOfRoute(routeKey, root, state) : [];
  const level = levels.find(({ node, state: { routes } }) => node.kind === 'stack' && routes.length > 1);
  if (!level || level.route.name === 'drawer' || level.route.name === main.key) return;
  const others = level.state.routes.filter(({ key }) => key !== level.route.key);
  replaceState(levels, level, withRoutes(level.state, others));
}

/** Returns the state after a step back in a container, or `undefined` if there is nothing to go back to. */
function getStateAfterBack({ node, state }: Level): State | undefined {
  const tabs = state.routes.at(-1);
  if (state.index > 0 && tabs && hasOnlyTabsOnTop(state)) {
    // The only tab bar never closes. The scenes below it come to the front again.
    return withRoutes(state, [tabs, ...state.routes.slice(0, -1)]);
  }
  const next = createRouter(node).getStateForAction(state, CommonActions.goBack(), createRouterConfig(node));
  return next ? completeState(node, next) : undefined;
}

export const navigator: Navigator = {
  open: openScene,

  pop: () => {
    const levels = getVisibleLevels();
    // Back shows the home's tab, unless a push message has opened these tabs above other scenes.
    const isAboveOthers = (findMainStack(levels)?.state.index ?? 0) > 0;
    for (const level of levels) {
      if (level.node === drawer && isAboveOthers) continue;
      const next = getStateAfterBack(level);
      if (next) return replaceState(levels, level, next);
    }
  },

  popTo: (key, params) => {
    const levels = getLevelsBehindLightBox();
    const level = levels.find(({ node }) => node.kind === 'stack');
    const index = level?.state.routes.findLastIndex(({ name }) => name === key) ?? -1;
    const route = level?.state.routes[index];
    if (!level || !route) return;
    const below = level.state.routes.slice(0, index);
    replaceState(
      levels,
      level,
      withRoutes(level.state, [...below, { ...route, params: { ...route.params, ...params } }]),
    );
  },

  refresh: (params) => {
    const levels = getVisibleLevels();
    const [level] = levels;
    if (!level) return;
    const { state, route } = level;
    replaceState(levels, level, replaceRoute(state, { ...route, params: { ...route.params, ...params } }));
  },

  currentScene: () => getVisibleLevels()[0]?.route.name as SceneKey | undefined,
  sceneBehindLightBox: () => getLevelsBehindLightBox()[0]?.route.name as SceneKey | undefined,
};
