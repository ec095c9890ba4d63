import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { openFullPage } from '@/content/cms/openPage';
import { strings } from '@/ui/texts';

/** Replaces a light box with the legal page that it links to. `reopen` runs when the page is closed. */
export const openLegalPage =
  (page: string, reopen: () => void): AppThunk =>
  (dispatch) => {
    RouteManager.pop();
    dispatch(openFullPage(page, { title: strings('label.privacyPolicy'), onGone: reopen }));
  };
