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
import { type Container, type Node, initialKey, isContainer, isForm, isLightBox, main, pathTo, root } from './tree';

export const navigation = createNavigationContainerRef<ParamListBase>();

type State = NavigationState;
type Route = State['routes'][number];
type Params = Parameters<Navigator['open']>[1];
/** A container, and the route in it that leads on to the scene that is shown. */
type Level = { node: Container; state: State; route: Route };

/** What the navigator of a container is told. Back on a scene that stands beside another leaves them both. */
export const routerOptions = (node: Container) =>
  ({ initialRouteName: initialKey(node), backBehavior: node.kind === 'tabs' ? 'initialRoute' : 'none' }) as const;

// Each step is worked out here, for the whole tree: most containers are drawn only after the next step has been taken.
const routerOf = (node: Container) =>
  (node.kind === 'stack' ? StackRouter : TabRouter)(routerOptions(node)) as unknown as Router<State, NavigationAction>;

const configOf = ({ children }: Container, routeParamList: Record<string, object> = {}) => ({
  routeNames: children.map(({ key }) => key),
  routeParamList,
  routeGetIdList: {},
});

const childOf = (node: Container, key?: string) => node.children.find((child) => child.key === key);
const focused = ({ routes, index }: State): Route | undefined => routes[index];
const withRoutes = (state: State, routes: Route[]): State => ({ ...state, routes, index: routes.length - 1 });
const replaceRoute = (state: State, changed: Route): State => ({
  ...state,
  routes: state.routes.map((route) => (route.key === changed.key ? changed : route)),
});

/** A container as it opens on the way to a scene: its own first scene stands beneath, unless that is the one. */
function openedState(node: Container, nodes: readonly Node[] = [], params: Params = {}): State {
  const first = initialKey(node);
  const isFirst = !nodes[0] || nodes[0].key === first;
  const state = routerOf(node).getInitialState(configOf(node, isFirst && first ? { [first]: params } : {}));
  if (!isFirst) return openIn(node, state, nodes, params);
  const [child, route] = [childOf(node, first), focused(state)];
  if (!child || !route || !isContainer(child)) return state;
  return replaceRoute(state, { ...route, state: openedState(child, nodes.slice(1), params) });
}

/** The tree as the app starts. */
export const firstState = () => openedState(root);

function stateOf(node: Container, state: State | PartialState<State> | undefined): State {
  return state ? routerOf(node).getRehydratedState(state, configOf(node)) : openedState(node);
}

/** There is one bottom tab bar: opened once more, it takes the place of everything, like a scene that says so itself. */
const startsAnew = ({ routes }: State, [next, ...rest]: readonly Node[], { type }: Params) =>
  type === 'reset' || (next?.key === 'drawer' && rest.length === 0 && routes.some(({ name }) => name === 'drawer'));

/** What is there all the time: what is opened inside joins the rest. */
const isFixed = (node: Container, { key }: Node) => node.kind !== 'stack' || key === 'drawer' || key === main.key;

/** Twice on top of each other, a container's first scene would make Back seem to do nothing. */
const isThereAlone = ([first, ...others]: readonly Route[], { key }: Node) =>
  first?.name === key && others.length === 0;

let opened = 0;

function newRoute(node: Node, rest: readonly Node[], { type: _type, ...params }: Params): Route {
  opened += 1;
  const route = { key: `${node.key} ${opened}`, name: node.key };
  if (!isContainer(node)) return { ...route, params };
  const { title, hideNavBar, onBack } = params;
  const own = rest.length > 0 ? undefined : { title, hideNavBar, onBack };
  return { ...route, params: own, state: openedState(node, rest, params) };
}

/** Opens the first of the nodes in a container; the others stand inside it. */
function openIn(node: Container, state: State, nodes: readonly Node[], params: Params): State {
  const [next, ...rest] = nodes;
  if (!next) return state;
  const isAnew = node.kind === 'stack' && startsAnew(state, nodes, params);
  const there = state.routes.find(({ name }) => name === next.key);
  if (there && !isAnew && isFixed(node, next)) {
    const shown = routerOf(node).getStateForRouteFocus(state, there.key);
    return replaceRoute(
      shown,
      there.state && isContainer(next)
        ? { ...there, state: openIn(next, stateOf(next, there.state), rest, params) }
        : { ...newRoute(next, rest, params), key: there.key },
    );
  }
  const isInstead = params.type === 'replace' || (next.key === 'drawer' && !params.type);
  const left = state.routes.slice(0, isInstead ? -1 : undefined);
  const beneath = isAnew || isThereAlone(left, next) ? [] : left;
  const others = isForm(next) ? beneath.filter(({ name }) => name !== next.key) : beneath;
  return withRoutes(state, [...others, newRoute(next, rest, params)]);
}

/** The containers that lead to the scene that is shown, or that one of the routes would show; the innermost first. */
function levelsIn(node: Container, state: State, route = focused(state)): Level[] {
  const next = childOf(node, route?.name);
  if (!route || !next) return [];
  const inner = isContainer(next) ? levelsIn(next, stateOf(next, route.state)) : [];
  return [...inner, { node, state, route }];
}

/** The containers that lead to a route, wherever it stands. */
function levelsTo(key: string, node: Container, state: State): Level[] {
  for (const route of state.routes) {
    const next = childOf(node, route.name);
    const inner = next && isContainer(next) && route.state ? levelsTo(key, next, stateOf(next, route.state)) : [];
    if (route.key === key || inner.length > 0) return [...inner, { node, state, route }];
  }
  return [];
}

const rootState = () => (navigation.isReady() ? stateOf(root, navigation.getState()) : undefined);

function levelsShown(): Level[] {
  const state = rootState();
  return state ? levelsIn(root, state) : [];
}

/** The light boxes float above the main stack. */
function levelsBeneath(): Level[] {
  const state = rootState();
  return state ? levelsIn(root, state, state.routes[0]) : [];
}

/** Puts what has become of a container in its place among those around it. */
function change(levels: readonly Level[], level: Level, next: State) {
  const around = levels.slice(levels.indexOf(level) + 1);
  navigation.resetRoot(
    around.reduce((inner, { state, route }) => replaceRoute(state, { ...route, state: inner }), next),
  );
}

const withoutLightBoxes = (level: Level) =>
  level.node === root ? { ...level, state: withRoutes(level.state, [level.route]) } : level;

function open(key: SceneKey, params: Params) {
  const levels = levelsBeneath();
  const level = levels.find(({ node }) => childOf(node, key)) ?? levels.find(({ node }) => pathTo(key, node));
  const nodes = level && pathTo(key, level.node);
  if (!level || !nodes) {
    if (levels.length > 0) console.log('No scene is called', key);
    return;
  }
  if (isLightBox(key)) {
    // A light box takes the place of another one only.
    const type = params.type === 'replace' && level.state.index > 0 ? 'replace' : 'push';
    return change(levels, level, openIn(level.node, level.state, nodes, { ...params, type }));
  }
  const next = openIn(level.node, level.state, nodes, params);
  const isWholeApp = level.node === main && startsAnew(level.state, nodes, params);
  change(isWholeApp ? levels.map(withoutLightBoxes) : levels, level, next);
}

/** Takes a scene away, whatever stands above it; with the last scene of a group goes the group. */
export function closeScene(routeKey: string): void {
  const state = rootState();
  const levels = state ? levelsTo(routeKey, root, state) : [];
  const level = levels.find(({ node, state: { routes } }) => node.kind === 'stack' && routes.length > 1);
  if (!level || level.route.name === 'drawer' || level.route.name === main.key) return;
  const others = level.state.routes.filter(({ key }) => key !== level.route.key);
  change(levels, level, withRoutes(level.state, others));
}

export const navigator: Navigator = {
  open,

  pop: () => {
    const levels = levelsShown();
    for (const level of levels) {
      const next = routerOf(level.node).getStateForAction(level.state, CommonActions.goBack(), configOf(level.node));
      if (next) return change(levels, level, stateOf(level.node, next));
    }
  },

  popTo: (key, params) => {
    const levels = levelsBeneath();
    const level = levels.find(({ node }) => node.kind === 'stack');
    const index = level?.state.routes.findLastIndex(({ name }) => name === key) ?? -1;
    const route = level?.state.routes[index];
    if (!level || !route) return;
    const beneath = level.state.routes.slice(0, index);
    change(levels, level, withRoutes(level.state, [...beneath, { ...route, params: { ...route.params, ...params } }]));
  },

  refresh: (params) => {
    const levels = levelsShown();
    const [level] = levels;
    if (!level) return;
    const { state, route } = level;
    change(levels, level, replaceRoute(state, { ...route, params: { ...route.params, ...params } }));
  },

  currentScene: () => levelsShown()[0]?.route.name as SceneKey | undefined,
  sceneBeneath: () => levelsBeneath()[0]?.route.name as SceneKey | undefined,
};
