import { type ParamListBase, createNavigationContainerRef } from '@react-navigation/native';
import { type Route, type State, completeState, findChild, getFocusedRoute, replaceRoute } from './navigationState';
import type { SceneKey } from './sceneKeys';
import { type Container, isContainer, main, root } from './tree';

export const navigation = createNavigationContainerRef<ParamListBase>();

/** One of the containers around a scene, with its navigation state and the route in it that leads to the scene. */
export type Level = { node: Container; state: State; route: Route };

/** Returns the containers of the visible scene, or of the scene that `route` would show. The innermost is first. */
export function getLevels(node: Container, state: State, route = getFocusedRoute(state)): Level[] {
  const next = findChild(node, route?.name);
  if (!route || !next) return [];
  const inner = isContainer(next) ? getLevels(next, completeState(next, route.state)) : [];
  return [...inner, { node, state, route }];
}

/** Returns the containers of a route, visible or not. The innermost is first. */
export function getLevelsOfRoute(key: string, node: Container, state: State): Level[] {
  for (const route of state.routes) {
    const next = findChild(node, route.name);
    const inner =
      next && isContainer(next) && route.state ? getLevelsOfRoute(key, next, completeState(next, route.state)) : [];
    if (route.key === key || inner.length > 0) return [...inner, { node, state, route }];
  }
  return [];
}

export const getRootState = () => (navigation.isReady() ? completeState(root, navigation.getState()) : undefined);

export function getVisibleLevels(): Level[] {
  const state = getRootState();
  return state ? getLevels(root, state) : [];
}

/** Returns the containers of the scene behind the light boxes. */
export function getLevelsBehindLightBox(): Level[] {
  const state = getRootState();
  return state ? getLevels(root, state, state.routes[0]) : [];
}

/** Returns the whole navigation state with another state of one container. */
export const withState = (levels: readonly Level[], level: Level, next: State): State =>
  levels
    .slice(levels.indexOf(level) + 1)
    .reduce((inner, { state, route }) => replaceRoute(state, { ...route, state: inner }), next);

export const replaceState = (levels: readonly Level[], level: Level, next: State) =>
  navigation.resetRoot(withState(levels, level, next));

export const findMainStack = (levels: readonly Level[]) => levels.find(({ node }) => node === main);

/** Returns true if Back leaves the app: on the home, unless a push message has opened it above other scenes. */
export function isAtStart(): boolean {
  const levels = getVisibleLevels();
  return levels[0]?.route.name === 'home' && findMainStack(levels)?.state.index === 0;
}

/** Returns the parameters with which an open group of scenes was opened again, or `undefined` if it wasn't. */
export const getReopeningParams = (group: SceneKey): object | undefined =>
  findMainStack(getLevelsBehindLightBox())?.state.routes.findLast(({ name }) => name === group)?.params;
