import { navigation } from './navigation';

let visibleScene = { key: '', since: 0 };

/** Records when the visible scene changes. Returns a function that stops it. */
export const trackVisibleScene = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key !== visibleScene.key) visibleScene = { key, since: performance.now() };
  });

/** Returns the time at which a scene became visible, by its route's key. `-Infinity` for all others. */
export const visibleSince = (key: string | undefined): number =>
  key === visibleScene.key ? visibleScene.since : -Infinity;
