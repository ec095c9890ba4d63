import {
  type NavigationAction,
  type NavigationState,
  type PartialState,
  type Router,
  StackRouter,
  TabRouter,
} from '@react-navigation/native';
import type { Navigator } from './RouteManager';
import { type Container, type Node, drawer, getInitialKey, isContainer, main, root } from './tree';

export type State = NavigationState;
export type Route = State['routes'][number];
export type Params = Parameters<Navigator['open']>[1];

/** Returns the navigator's options. Back on a top tab closes the whole group. */
export const getRouterOptions = (node: Container) =>
  ({ initialRouteName: getInitialKey(node), backBehavior: node.kind === 'tabs' ? 'initialRoute' : 'none' }) as const;

// React Navigation has no state for containers that haven't been rendered yet. Its routers compute it here.
export const createRouter = (node: Container) =>
  (node.kind === 'stack' ? StackRouter : TabRouter)(getRouterOptions(node)) as unknown as Router<
    State,
    NavigationAction
  >;

export const createRouterConfig = ({ children }: Container, routeParamList: Record<string, object> = {}) => ({
  routeNames: children.map(({ key }) => key),
  routeParamList,
  routeGetIdList: {},
});

export const findChild = (node: Container, key?: string) => node.children.find((child) => child.key === key);
export const getFocusedRoute = ({ routes, index }: State): Route | undefined => routes[index];
export const withRoutes = (state: State, routes: Route[]): State => ({ ...state, routes, index: routes.length - 1 });
export const replaceRoute = (state: State, changed: Route): State => ({
  ...state,
  routes: state.routes.map((route) => (route.key === changed.key ? changed : route)),
});

/** Returns true if the only bottom tab bar is on top of the main stack. */
export const hasOnlyTabsOnTop = ({ routes }: Pick<State, 'routes'>): boolean =>
  routes.length > 0 && routes.findIndex(({ name }) => name === drawer.key) === routes.length - 1;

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

export function completeState(node: Container, state: State | PartialState<State> | undefined): State {
  return state ? createRouter(node).getRehydratedState(state, createRouterConfig(node)) : createOpenedState(node);
}

/**
 * Returns true if the new scene replaces its whole stack: with the type "reset", and if `drawer` opens again, because
 * there is only one bottom tab bar.
 */
export const resetsStack = ({ routes }: State, [next, ...rest]: readonly Node[], { type }: Params) =>
  type === 'reset' || (next?.key === 'drawer' && rest.length === 0 && routes.some(({ name }) => name === 'drawer'));

/**
 * Returns true for tabs, the bottom tab bar and the main stack, which exist only once. Opening a scene inside reuses
 * them.
 */
export const isReusedRoute = (node: Container, { key }: Node) =>
  node.kind !== 'stack' || key === 'drawer' || key === main.key;

/**
 * Returns true if the new scene is already the only one of its stack. It then replaces the old one: with two copies,
 * Back would seem to do nothing.
 */
const isOnlyRoute = ([first, ...others]: readonly Route[], { key }: Node) => first?.name === key && others.length === 0;

let routeCount = 0;

export function createRoute(node: Node, rest: readonly Node[], { type: _type, ...params }: Params): Route {
  routeCount += 1;
  const route = { key: `${node.key} ${routeCount}`, name: node.key };
  if (!isContainer(node)) return { ...route, params };
  const { title, hideNavBar, onBack } = params;
  const containerParams = rest.length > 0 ? undefined : { title, hideNavBar, onBack };
  return { ...route, params: containerParams, state: createOpenedState(node, rest, params) };
}

/** Only the tab bar can replace the tab bar: otherwise, nothing would lead out of the new scene. */
const replacesTop = (state: State, { key }: Node, { type }: Params): boolean =>
  key === 'drawer' ? !type || type === 'replace' : type === 'replace' && getFocusedRoute(state)?.name !== 'drawer';

/** Opens the last of `nodes` in a container. The others are the containers in between. */
export function openInContainer(node: Container, state: State, nodes: readonly Node[], params: Params): State {
  const [next, ...rest] = nodes;
  if (!next) return state;
  const isReset = node.kind === 'stack' && resetsStack(state, nodes, params);
  const existing = state.routes.findLast(({ name }) => name === next.key);
  if (existing && !isReset && isReusedRoute(node, next)) {
    const focusedState = createRouter(node).getStateForRouteFocus(state, existing.key);
    return replaceRoute(
      focusedState,
      existing.state && isContainer(next)
        ? { ...existing, state: openInContainer(next, completeState(next, existing.state), rest, params) }
        : { ...createRoute(next, rest, params), key: existing.key },
    );
  }
  const remaining = state.routes.slice(0, replacesTop(state, next, params) ? -1 : undefined);
  const below = isReset || isOnlyRoute(remaining, next) ? [] : remaining;
  return withRoutes(state, [...below, createRoute(next, rest, params)]);
}
