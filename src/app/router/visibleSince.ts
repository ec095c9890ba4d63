import { navigation } from './navigation';

let visibleScene = { key: '', since: 0 };
let fadingScene: typeof visibleScene | undefined;

/** Records that a light box starts to fade out. The scene behind it then counts as visible from now on. */
export const startFadeOut = (key = ''): void => void (fadingScene = { key, since: performance.now() });

/** Records when the visible scene changes. Returns a function that stops the recording. */
export const trackVisibleScene = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key === visibleScene.key) return;
    const { since } = fadingScene?.key === visibleScene.key ? fadingScene : { since: performance.now() };
    visibleScene = { key, since };
  });

/**
 * Returns the time (`performance.now()`) at which the scene with this route key appeared, or `-Infinity` if it isn't
 * visible.
 */
export const visibleSince = (key: string | undefined): number =>
  key === visibleScene.key ? visibleScene.since : -Infinity;
