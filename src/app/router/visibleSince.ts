import { navigation } from './navigation';

let shown = { key: '', since: 0 };

/** Records when the visible scene changes. Returns a function that stops it. */
export const followScenes = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key !== shown.key) shown = { key, since: performance.now() };
  });

/** Returns the time at which a scene became visible, by its route's key. `-Infinity` for all others. */
export const visibleSince = (key: string | undefined): number => (key === shown.key ? shown.since : -Infinity);
