import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { openFullPage } from '@/content/cms/openPage';
import { strings } from '@/ui/texts';

/** Shows a legal page in the place of the light box that links to it; `reopen` brings that back afterwards. */
export const openLegalPage =
  (page: string, reopen: () => void): AppThunk =>
  (dispatch) => {
    RouteManager.pop();
    dispatch(openFullPage(page, { title: strings('label.privacyPolicy'), onGone: reopen }));
  };
