import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { waitUntilAppIsReady } from './waitUntilReady';

const openDeepLink =
  (url: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(waitUntilAppIsReady());
    RouteManager.route(RouteManager.lightBoxUniversalLinks, { url });
  };

/** Handles deep links: the one that launched the app, and those that are opened while it runs. */
export const listenToDeepLinks = (): AppThunk<() => void> => (dispatch) => {
  void links.launchUrl().then((url) => (url ? dispatch(openDeepLink(url)) : undefined));
  return links.onUrl((url) => void dispatch(openDeepLink(url)));
};
