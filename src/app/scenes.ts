import { AppGateScreen } from './gate/AppGateScreen';
import { load, scene } from './router/scene';

/** One entry of a picker's list. */
export type SelectorRow = { id: string | number; name: string; address?: string };

export const appScenes = {
  // The first screen of every start: it comes with the shell.
  app: scene(AppGateScreen, { bar: 'none' }),
  appVersion: scene(load('AppVersionScreen'), {
    title: 'title.appVersion',
  }),
  user: scene<{ logout?: boolean }>(load('UserContainer'), { bar: 'none' }),
  lightBoxNotification: scene(load('NotificationLightBox')),
  lightBoxSelector: scene(load('LightBoxSelector')),
  lightBoxUniversalLinks: scene(load('UniversalLinkLightBox')),
};
