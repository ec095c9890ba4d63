import { CommonActions } from '@react-navigation/native';
import type { Navigator } from './RouteManager';
import {
  type State,
  completeState,
  createRouter,
  createRouterConfig,
  hasOnlyTabsOnTop,
  replaceRoute,
  withRoutes,
} from './navigationState';
import type { SceneKey } from './sceneKeys';
import { drawer, main, root } from './tree';
import {
  type Level,
  getLevelsOfRoute,
  getRootState,
  getVisibleLevels,
  getLevelsBehindLightBox,
  replaceState,
  findMainStack,
} from './navigation';
import { openScene } from './openScene';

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
