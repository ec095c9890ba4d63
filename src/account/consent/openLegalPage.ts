import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { openFullScreenCmsPage } from '@/content/cms/openCmsPage';
import { strings } from '@/ui/texts';

/** Replaces a light box with the legal page that it links to. `reopen` runs when the page is closed. */
export const openLegalPage =
  (page: string, reopen: () => void): AppThunk =>
  (dispatch) => {
    RouteManager.pop();
    dispatch(openFullScreenCmsPage(page, { title: strings('label.privacyPolicy'), onGone: reopen }));
  };
