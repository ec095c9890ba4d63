import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  type Router,
  StackRouter,
  TabRouter,
  createNavigationContainerRef,
} from '@react-navigation/native';
import type { Navigator } from './RouteManager';
import type { SceneKey } from './sceneKeys';
import {
  type Container,
  type Node,
  getInitialKey,
  isContainer,
  isSingleInstanceForm,
  isLightBox,
  main,
  findPath,
  root,
} from './tree';

export const navigation = createNavigationContainerRef<ParamListBase>();

type State = NavigationState;
type Route = State['routes'][number];
type Params = Parameters<Navigator['open']>[1];
/** One of the containers around a scene, with its navigation state and the route in it that leads to the scene. */
type Level = { node: Container; state: State; route: Route };

/** Returns the navigator's options. Back on a top tab closes the whole group. */
export const getRouterOptions = (node: Container) =>
  ({ initialRouteName: getInitialKey(node), backBehavior: node.kind === 'tabs' ? 'initialRoute' : 'none' }) as const;

// React Navigation has no state for containers that haven't been rendered yet. Its routers compute it here.
const createRouter = (node: Container) =>
  (node.kind === 'stack' ? StackRouter : TabRouter)(getRouterOptions(node)) as unknown as Router<
    State,
    NavigationAction
  >;

const createRouterConfig = ({ children }: Container, routeParamList: Record<string, object> = {}) => ({
  routeNames: children.map(({ key }) => key),
  routeParamList,
  routeGetIdList: {},
});

const findChild = (node: Container, key?: string) => node.children.find((child) => child.key === key);
const getFocusedRoute = ({ routes, index }: State): Route | undefined => routes[index];
const withRoutes = (state: State, routes: Route[]): State => ({ ...state, routes, index: routes.length - 1 });
const replaceRoute = (state: State, changed: Route): State => ({
  ...state,
  routes: state.routes.map((route) => (route.key === changed.key ? changed : route)),
});

/**
 * Returns the state of a container that opens with the last of `nodes`. In a stack, the container's own first scene is
 * below that one, so that Back leads to it.
 */
function createOpenedState(node: Container, nodes: readonly Node[] = [], params: Params = {}): State {
  const first = getInitialKey(node);
  const isFirst = !nodes[0] || nodes[0].key === first;
  const state = createRouter(node).getInitialState(
    createRouterConfig(node, isFirst && first ? { [first]: params } : {}),
  );
  if (!isFirst) return openInContainer(node, state, nodes, params);
  const [child, route] = [findChild(node, first), getFocusedRoute(state)];
  if (!child || !route || !isContainer(child)) return state;
  return replaceRoute(state, { ...route, state: createOpenedState(child, nodes.slice(1), params) });
}

/** Returns the navigation state at the start of the app. */
export const createInitialState = () => createOpenedState(root);

function completeState(node: Container, state: State | PartialState<State> | undefined): State {
  return state ? createRouter(node).getRehydratedState(state, createRouterConfig(node)) : createOpenedState(node);
}

/**
 * Returns true if the new scene replaces its whole stack: with the type "reset", and if `drawer` opens again, because
 * there is only one bottom tab bar.
 */
const resetsStack = ({ routes }: State, [next, ...rest]: readonly Node[], { type }: Params) =>
  type === 'reset' || (next?.key === 'drawer' && rest.length === 0 && routes.some(({ name }) => name === 'drawer'));

/**
 * Returns true for tabs, the bottom tab bar and the main stack, which exist only once. Opening a scene inside reuses
 * them.
 */
const isReusedRoute = (node: Container, { key }: Node) => node.kind !== 'stack' || key === 'drawer' || key === main.key;

/**
 * Returns true if the new scene is already the only one of its stack. It then replaces the old one: with two copies,
 * Back would seem to do nothing.
 */
const isOnlyRoute = ([first, ...others]: readonly Route[], { key }: Node) => first?.name === key && others.length === 0;

let routeCount = 0;

function createRoute(node: Node, rest: readonly Node[], { type: _type, ...params }: Params): Route {
  routeCount += 1;
  const route = { key: `${node.key} ${routeCount}`, name: node.key };
  if (!isContainer(node)) return { ...route, params };
  const { title, hideNavBar, onBack } = params;
  const containerParams = rest.length > 0 ? undefined : { title, hideNavBar, onBack };
  return { ...route, params: containerParams, state: createOpenedState(node, rest, params) };
}

/** Opens the last of `nodes` in a container. The others are the containers in between. */
function openInContainer(node: Container, state: State, nodes: readonly Node[], params: Params): State {
  const [next, ...rest] = nodes;
  if (!next) return state;
  const isReset = node.kind === 'stack' && resetsStack(state, nodes, params);
  const existing = state.routes.find(({ name }) => name === next.key);
  if (existing && !isReset && isReusedRoute(node, next)) {
    const focusedState = createRouter(node).getStateForRouteFocus(state, existing.key);
    return replaceRoute(
      focusedState,
      existing.state && isContainer(next)
        ? { ...existing, state: openInContainer(next, completeState(next, existing.state), rest, params) }
        : { ...createRoute(next, rest, params), key: existing.key },
    );
  }
  const replacesTop = params.type === 'replace' || (next.key === 'drawer' && !params.type);
  const remaining = state.routes.slice(0, replacesTop ? -1 : undefined);
  const below = isReset || isOnlyRoute(remaining, next) ? [] : remaining;
  const others = isSingleInstanceForm(next) ? below.filter(({ name }) => name !== next.key) : below;
  return withRoutes(state, [...others, createRoute(next, rest, params)]);
}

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

/** Replaces the state of one container in the navigation tree. */
function replaceState(levels: readonly Level[], level: Level, next: State) {
  const around = levels.slice(levels.indexOf(level) + 1);
  navigation.resetRoot(
    around.reduce((inner, { state, route }) => replaceRoute(state, { ...route, state: inner }), next),
  );
}

const withoutLightBoxes = (level: Level) =>
  level.node === root ? { ...level, state: withRoutes(level.state, [level.route]) } : level;

function openScene(key: SceneKey, params: Params) {
  const levels = getLevelsBehindLightBox();
  const level = levels.find(({ node }) => findChild(node, key)) ?? levels.find(({ node }) => findPath(key, node));
  const nodes = level && findPath(key, level.node);
  if (!level || !nodes) {
    if (levels.length > 0) console.log('No scene is called', key);
    return;
  }
  if (isLightBox(key)) {
    // A light box only replaces another light box.
    const type = params.type === 'replace' && level.state.index > 0 ? 'replace' : 'push';
    return replaceState(levels, level, openInContainer(level.node, level.state, nodes, { ...params, type }));
  }
  const next = openInContainer(level.node, level.state, nodes, params);
  const isWholeApp = level.node === main && resetsStack(level.state, nodes, params);
  replaceState(isWholeApp ? levels.map(withoutLightBoxes) : levels, level, next);
}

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

export const navigator: Navigator = {
  open: openScene,

  pop: () => {
    const levels = getVisibleLevels();
    for (const level of levels) {
      const next = createRouter(level.node).getStateForAction(
        level.state,
        CommonActions.goBack(),
        createRouterConfig(level.node),
      );
      if (next) return replaceState(levels, level, completeState(level.node, next));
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
