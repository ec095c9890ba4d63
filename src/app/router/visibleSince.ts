import { navigation } from './navigation';

let visibleScene = { key: '', since: 0 };

/** Records when the visible scene changes. Returns a function that stops the recording. */
export const trackVisibleScene = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key !== visibleScene.key) visibleScene = { key, since: performance.now() };
  });

/** Returns when the visible scene appeared, as a `performance.now()` time. `-Infinity` if `key` isn't the key of that scene's route. */
export const visibleSince = (key: string | undefined): number =>
  key === visibleScene.key ? visibleScene.since : -Infinity;
