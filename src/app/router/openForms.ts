import type { NavigationState, PartialState } from '@react-navigation/native';
import { getFirstStep, isForm } from './forms';
import {
  type Params,
  type Route,
  type State,
  completeState,
  createRouter,
  findChild,
  isReusedRoute,
  replaceRoute,
  withRoutes,
} from './navigationState';
import type { SceneKey } from './sceneKeys';
import { type Container, isContainer } from './tree';

type PartialRoute = { name: string; state?: NavigationState | PartialState<NavigationState> };

/** Returns true if a route is a scene for which `isWanted` returns true, or contains one. */
export function hasScene(
  isWanted: (scene: string) => boolean,
  node: Container,
  { name, state }: PartialRoute,
): boolean {
  const next = findChild(node, name);
  if (!next || !isContainer(next)) return isWanted(name);
  return state?.routes.some((route) => hasScene(isWanted, next, route)) ?? false;
}

const hasStep = (firstStep: string, node: Container, route: PartialRoute): boolean =>
  hasScene((scene) => getFirstStep(scene) === firstStep, node, route);

/** Returns the step of a form that was opened last, or `undefined` if the form isn't open. */
export function findStep(firstStep: string, node: Container, state: State): Route | undefined {
  const route = state.routes.findLast((each) => hasStep(firstStep, node, each));
  const next = findChild(node, route?.name);
  return route && next && isContainer(next) ? findStep(firstStep, next, completeState(next, route.state)) : route;
}

/** Updates a scene's parameters. A group keeps the new ones for `getReopeningParams`: its scenes have their own. */
function withParams(node: Container, route: Route, { type: _type, ...params }: Params): Route {
  const next = findChild(node, route.name);
  return { ...route, params: next && isContainer(next) ? params : { ...route.params, ...params } };
}

/** Brings the open steps of a form to the front. The scene or group with the key, if any, gets new parameters. */
export function showForm(firstStep: string, node: Container, state: State, key?: SceneKey, params: Params = {}): State {
  const steps = state.routes.filter((route) => hasStep(firstStep, node, route));
  const last = steps.at(-1);
  const next = findChild(node, last?.name);
  if (!last || !next) return state;
  const reopened = steps.map((route) => (route.name === key ? withParams(node, route, params) : route));
  const isFormAbove = state.routes.indexOf(last) < state.routes.findLastIndex((route) => hasScene(isForm, node, route));
  // Opening the tabs closes what is above them. A form there stays open below them instead.
  const focused =
    isReusedRoute(node, next) && (node.kind !== 'stack' || !isFormAbove)
      ? createRouter(node).getStateForRouteFocus(state, last.key)
      : withRoutes(state, [...state.routes.filter((route) => !steps.includes(route)), ...reopened]);
  if (!isContainer(next)) return focused;
  const inner = showForm(firstStep, next, completeState(next, last.state), key, params);
  return replaceRoute(focused, { ...(reopened.at(-1) ?? last), state: inner });
}

/** Closes all steps of a form, and the groups that contain nothing else. */
export function closeForm(firstStep: string, node: Container, state: State): State {
  const routes = state.routes.flatMap((route) => {
    const next = findChild(node, route.name);
    if (!hasStep(firstStep, node, route)) return route;
    const inner = next && isContainer(next) && closeForm(firstStep, next, completeState(next, route.state));
    return inner && inner.routes.length > 0 ? { ...route, state: inner } : [];
  });
  return node.kind === 'stack' ? withRoutes(state, routes) : { ...state, routes };
}
