import { AnalyticsManager } from '@/app/analytics/AnalyticsManager';
import { usageRecorder } from '@/platform/recorder';
import type { RouterParams, SceneOptions } from './scene';
import { type SceneKey, sceneKeys } from './sceneKeys';
import type { SceneKeyNeedingParams, ParamsOf } from './scenes';

type Params = RouterParams & { readonly [name: string]: unknown };

/** The operations that `RouteManager` leaves to the router. `AppRouter` provides them when it is mounted. */
export type Navigator = {
  open: (key: SceneKey, params: Params) => void;
  pop: () => void;
  popTo: (key: SceneKey, params: Params) => void;
  refresh: (params: Params) => void;
  currentScene: () => SceneKey | undefined;
  sceneBehindLightBox: () => SceneKey | undefined;
};

let navigator: Navigator | undefined;
/** Returns the scene's `forCustomers` option if the customer must log in first, otherwise `undefined`. */
let loginGuard: (key: SceneKey) => SceneOptions['forCustomers'] = () => undefined;

export function setNavigator(next: Navigator | undefined): void {
  navigator = next;
}

export function setLoginGuard(next: typeof loginGuard): void {
  loginGuard = next;
}

/** Parameters are optional if the scene requires none. */
type RouteArguments<Key extends SceneKey> = [SceneKeyNeedingParams<Key>] extends [never]
  ? [params?: ParamsOf<Key> & RouterParams]
  : [params: ParamsOf<Key> & RouterParams];

/** Navigates between scenes, and contains their keys: `RouteManager.route(RouteManager.cart)`. */
export const RouteManager = {
  ...sceneKeys,

  /**
   * Opens a scene and logs the screen view. If the scene is for customers only, a guest logs in first and then
   * continues to the scene, or as its `LoginParams` define. If the scene's form is already open, returns to it: see
   * `forms.ts`.
   */
  route<Key extends SceneKey>(key: Key, ...[params]: RouteArguments<Key>): void {
    RouteManager.afterLogin(key, () => {
      AnalyticsManager.setCurrentScreen(key);
      usageRecorder.tagScreen(key);
      const lastScene = RouteManager.currentScene();
      navigator?.open(key, { ...params, lastScene });
    });
  },

  /**
   * Runs `goOn`. If the scene requires a login, a guest logs in first, and the scene's `LoginParams`, if any, replace
   * `goOn`. A guest who is already logging in returns to the open step.
   */
  afterLogin(key: SceneKey, goOn: () => void): void {
    const login = loginGuard(key);
    if (!login) return goOn();
    RouteManager.route(RouteManager.authScene, login === true ? { goOn } : login);
  },

  /** Returns true if the scene is for customers, and nobody is logged in. */
  needsLogin: (key: SceneKey): boolean => loginGuard(key) !== undefined,

  /** Closes the open light box, or goes back one scene. */
  pop(): void {
    navigator?.pop();
  },

  /** Goes back to a scene of the current stack, and merges the parameters into its own. */
  popTo<Key extends SceneKey>(key: Key, params: Partial<ParamsOf<Key>> & RouterParams = {}): void {
    navigator?.popTo(key, { ...params });
  },

  /** Merges parameters into those of the visible scene. */
  refresh(params?: Params): void {
    navigator?.refresh(params ?? { key: RouteManager.currentScene() });
  },

  /** Returns the key of the visible scene: the light box, if one is open. */
  currentScene(): SceneKey | undefined {
    return navigator?.currentScene();
  },

  /** Returns the key of the visible scene, or of the one behind the light box. */
  sceneBehindLightBox(): SceneKey | undefined {
    return navigator?.sceneBehindLightBox();
  },

  // These two do nothing: the app has no side drawer.
  drawerOpen(): void {},
  drawerClose(): void {},
};

/** Closes all scenes and opens the home. */
export const openHome = (): void => RouteManager.route(RouteManager.drawer, { type: 'reset' });
