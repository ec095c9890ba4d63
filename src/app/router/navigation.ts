import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  StackActions,
  TabActions,
  createNavigationContainerRef,
} from '@react-navigation/native';
import type { Navigator } from './RouteManager';
import type { SceneKey } from './sceneKeys';
import { type Container, type Node, firstScene, initialKey, isContainer, lightBoxes, main, pathTo } from './tree';

export const navigation = createNavigationContainerRef<ParamListBase>();

type State = NavigationState | PartialState<NavigationState>;
type Route = State['routes'][number];
type Params = Parameters<Navigator['open']>[1];
/** A container on the way to the scene that is shown, with the routes that it holds. */
type Level = { node: Container; state: State };

const rootState = (): State | undefined => (navigation.isReady() ? navigation.getRootState() : undefined);
const isLightBox = (key: string) => (lightBoxes as readonly string[]).includes(key);
const childOf = (node: Container, key: string | undefined) => node.children.find((child) => child.key === key);
const focused = (state: State): Route | undefined => state.routes[state.index ?? state.routes.length - 1];

/** The scene with which a container that was never shown will open. */
function sceneToCome(node: Node, params: unknown): SceneKey {
  if (!isContainer(node)) return node.key;
  const { screen, params: inner } = (params ?? {}) as { screen?: string; params?: unknown };
  const child = childOf(node, screen ?? initialKey(node));
  return child ? sceneToCome(child, inner) : firstScene(node);
}

type Shown = { levels: Level[]; key: SceneKey; route: Route };

/** The way through the main stack to the scene that is shown, the innermost container first. */
function shownInMain(): Shown | undefined {
  const mainRoute = rootState()?.routes.find(({ name }) => name === main.key);
  const levels: Level[] = [];
  let node: Node = main;
  let route: Route | undefined = mainRoute;
  while (route && isContainer(node) && route.state) {
    levels.unshift({ node, state: route.state });
    const next = focused(route.state);
    const child: Node | undefined = childOf(node, next?.name);
    if (!next || !child) return undefined;
    [node, route] = [child, next];
  }
  return route && { levels, key: sceneToCome(node, route.params), route };
}

const shownLightBox = (): Route | undefined => {
  const root = rootState();
  const top = root && focused(root);
  return top && isLightBox(top.name) ? top : undefined;
};

const run = (action: NavigationAction, state: State | undefined) =>
  state && navigation.dispatch({ ...action, target: state.key });

/** Hands the parameters down to the last of the nodes, and to the scene with which it opens. */
function nest([node, ...rest]: readonly Node[], params: Params): Params {
  if (!node || !isContainer(node)) return params;
  const child = rest[0] ?? childOf(node, initialKey(node));
  if (!child) return params;
  const { title, hideNavBar, onBack } = params;
  const own = rest.length === 0 ? { title, hideNavBar, onBack } : {};
  const isInitial = child.key === initialKey(node);
  return { ...own, screen: child.key, params: nest([child, ...rest.slice(1)], params), initial: isInitial };
}

function resetTo({ node, state }: Level, name: string, params: Params) {
  if (node === main && shownLightBox()) run(StackActions.popToTop(), rootState());
  run(CommonActions.reset({ index: 0, routes: [{ name, params }] }), state);
}

/** Goes on inside a container that is there already; one that was never shown gets its scene with its parameters. */
function openInside({ node, state }: Level, nodes: readonly Node[], params: Params): boolean {
  const [next, ...rest] = nodes;
  const inner = state.routes.find(({ name }) => name === next?.key)?.state;
  if (!next || !isContainer(next) || !inner) return false;
  // A tab that is opened itself shows what it showed when it was left.
  if (node.kind !== 'stack') run(TabActions.jumpTo(next.key), state);
  openAt({ node: next, state: inner }, rest, params);
  return true;
}

/** Opens the first of the nodes in a container of the way; the others stand inside it. */
function openAt(level: Level, nodes: readonly Node[], { type, ...given }: Params) {
  const { state } = level;
  const [node] = nodes;
  if (!node) return;
  const name = node.key;
  const params = nest(nodes, given);
  if (level.node.kind !== 'stack') {
    if (!openInside(level, nodes, { type, ...given })) run(TabActions.jumpTo(name, params), state);
    return;
  }
  // There is one bottom tab bar: what stands above it goes, and a fresh one takes the place of any other scene.
  const isDrawer = name === 'drawer';
  const isBeneath = isDrawer && state.routes.some((route) => route.name === name);
  if (isBeneath && nodes.length > 1 && type !== 'reset') {
    run(StackActions.popTo(name), state);
    if (openInside(level, nodes, { type, ...given })) return;
  }
  if (type === 'reset' || isBeneath) resetTo(level, name, params);
  else if (type === 'replace' || (isDrawer && !type)) run(StackActions.replace(name, params), state);
  else run(StackActions.push(name, params), state);
}

function open(key: SceneKey, params: Params) {
  if (!navigation.isReady()) return;
  if (isLightBox(key)) {
    const { type, ...given } = params;
    const action =
      type === 'replace' && shownLightBox() ? StackActions.replace(key, given) : StackActions.push(key, given);
    return run(action, rootState());
  }
  const levels = shownInMain()?.levels ?? [];
  const nearest = levels.find(({ node }) => childOf(node, key));
  const level = nearest ?? levels.find(({ node }) => pathTo(key, node));
  const nodes = level && pathTo(key, level.node);
  if (level && nodes) openAt(level, nodes, params);
  else console.log('No scene is called', key);
}

/** The routes that lead to one, itself first, each with the state that holds it. */
function wayTo(key: string, state = rootState()): { route: Route; state: State }[] {
  for (const route of state?.routes ?? []) {
    if (state && route.key === key) return [{ route, state }];
    const inner = route.state && wayTo(key, route.state);
    if (state && inner?.length) return [...inner, { route, state }];
  }
  return [];
}

/** Takes a scene away, whatever stands above it; with the last scene of a group goes the group. */
export function closeScene(routeKey: string): void {
  const way = wayTo(routeKey);
  const last = way.findIndex(({ state }) => state.type === 'stack' && state.routes.length > 1);
  const { route, state } = way[last] ?? {};
  if (!state || way.slice(0, last + 1).some(({ route: { name } }) => name === main.key || name === 'drawer')) return;
  const routes = state.routes.filter((other) => other !== route);
  run(CommonActions.reset({ ...state, routes, index: routes.length - 1 } as NavigationState), state);
}

export const navigator: Navigator = {
  open,

  pop: () => {
    if (navigation.isReady() && navigation.canGoBack()) navigation.dispatch(CommonActions.goBack());
  },

  popTo: (key, params) => {
    const level = shownInMain()?.levels.find(({ node }) => node.kind === 'stack');
    if (!level?.state.routes.some(({ name }) => name === key)) return;
    run(StackActions.popTo(key, params, { merge: true }), level.state);
  },

  refresh: (params) => {
    const route = shownLightBox() ?? shownInMain()?.route;
    if (route) navigation.dispatch({ ...CommonActions.setParams(params), source: route.key });
  },

  currentScene: () => (shownLightBox()?.name as SceneKey | undefined) ?? shownInMain()?.key,
  sceneBeneath: () => shownInMain()?.key,
};
