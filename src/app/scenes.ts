import { AppGateScreen } from './gate/AppGateScreen';
import { lazyScreen, scene } from './router/scene';

/** An option in the light box `lightBoxSelector`. */
export type SelectorRow = { id: string | number; name: string; address?: string };

export const appScenes = {
  // Not loaded lazily: every start shows it.
  app: scene(AppGateScreen, { bar: 'none' }),
  appVersion: scene(lazyScreen('AppVersionScreen'), {
    title: 'title.appVersion',
  }),
  user: scene<{ logout?: boolean }>(lazyScreen('UserContainer'), { bar: 'none' }),
  lightBoxNotification: scene(lazyScreen('NotificationLightBox')),
  lightBoxSelector: scene(lazyScreen('LightBoxSelector')),
  lightBoxUniversalLinks: scene(lazyScreen('UniversalLinkLightBox')),
};
