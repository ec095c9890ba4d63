import { isLoggedIn } from '@/account/session/session.rules';
import { callApi, showLost } from '@/api/callApi';
import { postSponsorship } from '@/api/content.endpoints';
import { outcomeOf } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  type SponsoredState,
  clearDataSponsored,
  setLoadingState,
  setSponsoredState,
} from '@/campaigns/sponsored/sponsored.state';
import { formSponsored } from '@/ui/forms/rules/campaigns.rules';

type Invitation = Omit<SponsoredState, 'error' | 'isLoading'>;

/** Sends the invitation that a customer has written to a friend; who isn't logged in does that first. */
export const checkUserLoggedSponsored =
  (form: Invitation): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { sponsored: true, sponsoredProps: form });
      return false;
    }
    const error = formSponsored(form);
    dispatch(setSponsoredState({ prop: 'error', value: error }));
    if (error) return false;
    const { accessToken } = getState().UserReducer;
    return dispatch(
      callApi((onError, onSuccess) => postSponsorship(form, accessToken, onError, onSuccess), {
        busy: setLoadingState,
        onSuccess: (answer) => {
          const { code, message } = outcomeOf(answer);
          if (String(code) === '0' && message) AlertManager.singleAlert(message);
          dispatch(clearDataSponsored());
        },
        onLost: showLost,
      }),
    );
  };
