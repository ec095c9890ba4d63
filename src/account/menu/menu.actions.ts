import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';
import { setUserLogout } from '../session/user.actions';

/** Opens the first URL that the phone can open, in the browser or another app. Shows an error if it can open none. */
export const openUrl =
  (...urls: string[]): AppThunk<Promise<void>> =>
  async () => {
    for (const url of urls.filter(Boolean)) {
      const isOpen = await links.open(url).then(
        () => true,
        () => false,
      );
      if (isOpen) return;
    }
    AlertManager.singleAlert(strings('error.server400'));
  };

export const confirmLogout = (): AppThunk => (dispatch) =>
  AlertManager.confirm(strings('logout.title'), strings('logout.message'), () => dispatch(setUserLogout()));
