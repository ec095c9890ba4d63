import { AppGateScreen } from './gate/AppGateScreen';
import { load, scene } from './router/scene';

/** An option in a picker. */
export type SelectorRow = { id: string | number; name: string; address?: string };

export const appScenes = {
  // Part of the first script: every start shows it.
  app: scene(AppGateScreen, { bar: 'none' }),
  appVersion: scene(load('AppVersionScreen'), {
    title: 'title.appVersion',
  }),
  user: scene<{ logout?: boolean }>(load('UserContainer'), { bar: 'none' }),
  lightBoxNotification: scene(load('NotificationLightBox')),
  lightBoxSelector: scene(load('LightBoxSelector')),
  lightBoxUniversalLinks: scene(load('UniversalLinkLightBox')),
};
