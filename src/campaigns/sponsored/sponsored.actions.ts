/*
 * Sends an invitation in three stages: a login check, then validation, then the request. Guests
 * are routed to the login with their form. The address is noted in `unansweredEmail` before the
 * request and removed once the outcome is certain. A later attempt to the same address therefore
 * asks first exactly when the earlier one may have arrived.
 */
import { isLoggedIn } from '@/account/session/session.rules';
import { mutate } from '@/api/mutate';
import { showSuccessMessage } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { formSponsored } from '@/ui/forms/rules/campaigns.rules';
import { strings } from '@/ui/texts';
import { postSponsorship } from '../campaigns.endpoints';
import { type Invitation, clearDataSponsored, setLoadingState, setSponsoredState } from './sponsored.state';

const setUnansweredEmail = (value: string) => setSponsoredState({ prop: 'unansweredEmail', value });

const sendInvitation =
  (form: Invitation, accessToken: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Must come before the request: if the response never comes, the address is already on record.
    dispatch(setUnansweredEmail(form.email));
    const result = await dispatch(
      mutate(postSponsorship(form, accessToken), { unverifiable: true, busy: setLoadingState }),
    );
    // The backend answered and said no, so a new attempt needs no question. Other failures leave
    // the address in place, since the invitation may have been accepted.
    if (result.is === 'refused') dispatch(setUnansweredEmail(''));
    // After a failure the form keeps its values, so the customer can try again without typing them
    // anew.
    if (result.is !== 'done') return;
    showSuccessMessage(result.data);
    // Resets the whole slice, which also removes the address noted above.
    dispatch(clearDataSponsored());
  };

/**
 * Validates and sends an invitation. Asks first if the previous one went to the same e-mail address and may have
 * arrived.
 */
export const apiPostSponsored =
  (form: Invitation, accessToken: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const error = formSponsored(form);
    // Stored even if there is no error, so that messages from an earlier attempt disappear.
    dispatch(setSponsoredState({ prop: 'error', value: error }));
    if (error) return;
    if (form.email !== getState().SponsoredReducer.unansweredEmail) {
      await dispatch(sendInvitation(form, accessToken));
      return;
    }
    // The returned promise doesn't wait for the answer: it resolves while the dialog is open, and
    // the request starts only from the callback.
    AlertManager.confirm(
      '',
      strings('sponsored.sendAgain', { email: form.email.trim() }),
      () => void dispatch(sendInvitation(form, accessToken)),
      strings('button.send'),
    );
  };

/** Sends an invitation. Guests log in first. */
export const checkUserLoggedSponsored =
  (form: Invitation): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The token is read here, after the login check, and handed down as an argument, so a
    // confirmed second attempt uses the token from the time of the question.
    if (isLoggedIn(getState())) await dispatch(apiPostSponsored(form, getState().UserReducer.accessToken));
    else RouteManager.route(RouteManager.authScene, { sponsored: true, sponsoredProps: form });
  };
