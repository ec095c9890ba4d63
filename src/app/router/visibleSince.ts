import { navigation } from './navigation';

let visibleScene = { key: '', since: 0 };

/** Records when the visible scene changes. Returns a function that stops the recording. */
export const trackVisibleScene = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key !== visibleScene.key) visibleScene = { key, since: performance.now() };
  });

/**
 * Returns the time (`performance.now()`) at which the scene with this route key appeared, or `-Infinity` if it isn't
 * visible.
 */
export const visibleSince = (key: string | undefined): number =>
  key === visibleScene.key ? visibleScene.since : -Infinity;
