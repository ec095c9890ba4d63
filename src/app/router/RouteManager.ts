import { AnalyticsManager } from '@/app/analytics/AnalyticsManager';
import { recorder } from '@/platform/recorder';
import type { RouterParams, SceneOptions } from './scene';
import { type SceneKey, sceneKeys } from './sceneKeys';
import type { NeedsParams, ParamsOf } from './scenes';

type Params = RouterParams & { readonly [name: string]: unknown };

/** What the router does for the route helper. It hands itself over when it is mounted. */
export type Navigator = {
  open: (key: SceneKey, params: Params) => void;
  pop: () => void;
  popTo: (key: SceneKey, params: Params) => void;
  refresh: (params: Params) => void;
  currentScene: () => SceneKey | undefined;
  sceneBeneath: () => SceneKey | undefined;
};

let navigator: Navigator | undefined;
/** What the login is told before a scene that only customers may see; nothing when the way is free. */
let loginBefore: (key: SceneKey) => SceneOptions['forCustomers'] = () => undefined;

export function setNavigator(next: Navigator | undefined): void {
  navigator = next;
}

export function setLoginBefore(next: typeof loginBefore): void {
  loginBefore = next;
}

/** Parameters may be left out where the scene needs none. */
type Given<Key extends SceneKey> = [NeedsParams<Key>] extends [never]
  ? [params?: ParamsOf<Key> & RouterParams]
  : [params: ParamsOf<Key> & RouterParams];

/** Every navigation of the app, and the keys that name its scenes: `RouteManager.route(RouteManager.cart)`. */
export const RouteManager = {
  ...sceneKeys,

  /**
   * Opens a scene. The screen view is counted whatever becomes of it. Where it is for customers only, a guest comes to the
   * login, and from there to the scene.
   */
  route<Key extends SceneKey>(key: Key, ...[params]: Given<Key>): void {
    RouteManager.afterLogin(key, () => {
      AnalyticsManager.setCurrentScreen(key);
      recorder.tagScreen(key);
      const lastScene = RouteManager.currentScene();
      navigator?.open(key, { ...params, lastScene });
    });
  },

  /** The same for whatever leads to a scene. A guest who is logging in already isn't interrupted. */
  afterLogin(key: SceneKey, goOn: () => void): void {
    const login = loginBefore(key);
    if (!login) return goOn();
    const shown = RouteManager.sceneBeneath();
    if (shown === RouteManager.login || shown === RouteManager.register) return;
    RouteManager.route(RouteManager.authScene, login === true ? { goOn } : login);
  },

  /** Closes the light box that is shown, or goes back one step. */
  pop(): void {
    navigator?.pop();
  },

  /** Goes back down the current stack to a scene, and merges the parameters into its own. */
  popTo<Key extends SceneKey>(key: Key, params: Partial<ParamsOf<Key>> & RouterParams = {}): void {
    navigator?.popTo(key, { ...params });
  },

  /** Merges parameters into those of the scene that is shown. */
  refresh(params?: Params): void {
    navigator?.refresh(params ?? { key: RouteManager.currentScene() });
  },

  /** The scene that is shown: the light box, if one is open. */
  currentScene(): SceneKey | undefined {
    return navigator?.currentScene();
  },

  /** The scene that is shown, or that stands beneath the light box. */
  sceneBeneath(): SceneKey | undefined {
    return navigator?.sceneBeneath();
  },

  // The tree has no side drawer: both leave everything as it is.
  drawerOpen(): void {},
  drawerClose(): void {},
};
