import { navigation } from './navigation';

let shown = { key: '', since: 0 };

/** Notes when another scene comes before the customer's eyes. Returns how to stop. */
export const followScenes = () =>
  navigation.addListener('state', () => {
    const key = navigation.getCurrentRoute()?.key ?? '';
    if (key !== shown.key) shown = { key, since: performance.now() };
  });

/** Since when a scene has been in sight, by its route's key. */
export const visibleSince = (key: string | undefined): number => (key === shown.key ? shown.since : -Infinity);
