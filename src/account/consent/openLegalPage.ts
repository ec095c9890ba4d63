import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { setCmsState } from '@/content/cms/cms.state';
import { strings } from '@/ui/texts';

/** Shows a legal page in the place of the light box that links to it; `reopen` brings that back afterwards. */
export const openLegalPage =
  (page: string, reopen: () => void): AppThunk =>
  (dispatch) => {
    dispatch(setCmsState({ prop: 'cmsSelect', value: page }));
    RouteManager.pop();
    RouteManager.route(RouteManager.cmsFullScreen, { title: strings('label.privacyPolicy'), onGone: reopen });
  };
