import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { untilAppIsReady } from './ready';

const openUrl =
  (url: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(untilAppIsReady());
    RouteManager.route(RouteManager.lightBoxUniversalLinks, { url });
  };

/** Handles all deep links: the one that launched the app, and those that are opened while it runs. */
export const listenToOpenedUrls = (): AppThunk<() => void> => (dispatch) => {
  void links.launchUrl().then((url) => (url ? dispatch(openUrl(url)) : undefined));
  return links.onUrl((url) => void dispatch(openUrl(url)));
};
