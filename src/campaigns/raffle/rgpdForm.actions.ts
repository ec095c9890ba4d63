/*
 * Sends the personal data that the raffle needs and reports the outcome in a dialog. The form is
 * trimmed and validated first, and invalid data never reaches the backend. Before sending, the
 * known account data is kept as a snapshot. If the request fails, `checkDataSaved` uses that
 * snapshot to judge whether the data was saved all the same.
 */
import { fetchAndCheckExtraInfo } from '@/account/session/extraInfo.actions';
import { accountMatches } from '@/account/session/extraInfo.rules';
import type { UserExtraInfoState } from '@/account/session/extraInfo.state';
import { mutate } from '@/api/mutate';
import type { Failed } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { strings } from '@/ui/texts';
import { postRgpdUserForm } from '../campaigns.endpoints';
import { createRequestFailure } from '../responses.rules';
import { RGPDFormManager } from './raffle.rules';
import {
  type RGPDFormState,
  clearRgpdFormError,
  clearRgpdResponses,
  cleartRgpdState,
  setLoadingRgpd,
  setRgpdFormError,
  setRgpdRequestError,
  setRgpdSuccess,
} from './rgpdForm.state';

/** Checks after a failure whether the account contains the personal data. If it did `before`, that proves nothing. */
const checkDataSaved =
  (
    failed: Failed,
    { dni, phone, island }: RGPDFormState,
    before: UserExtraInfoState,
  ): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    // Uses the account's field names and the backend's phone format, so that both sides can be
    // compared.
    const sent = {
      dni,
      customer_telephone: await toBackendPhone(phone),
      customer_island: island ? island.value : undefined,
    };
    const wasKnown = accountMatches(sent, {
      dni: before.dni,
      customer_telephone: before.phone,
      customer_island: Number(before.idIslandSelect),
    });
    // The data was there before the request, so finding it now can't confirm this request. A
    // refusal still means that it wasn't applied (false); after another failure the outcome stays
    // unknown (undefined).
    if (wasKnown) return isRefusal(failed) ? false : undefined;
    // The account differed before, so a match in freshly fetched data shows that the request got
    // through.
    return dispatch(fetchAndCheckExtraInfo(sent));
  };

/** Validates and sends the personal data. Clears the form only after the backend has saved it. */
export const apiPostRgpdForm =
  (onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { RGPDFormReducer } = getState();
    // A trimmed copy, for example ' 12345678A ' becomes '12345678A'. Validation, request and later
    // check share it, while the state keeps the text as typed.
    const form = { ...RGPDFormReducer, dni: RGPDFormReducer.dni.trim() };
    const errors = RGPDFormManager(form);
    dispatch(errors ? setRgpdFormError(errors) : clearRgpdFormError());
    if (errors) return;

    dispatch(clearRgpdResponses());
    // Must be read before the request: afterwards it could already contain the new data.
    const { UserExtraInfoReducer: before } = getState();
    const wasApplied = (failed: Failed) => checkDataSaved(failed, form, before);
    const result = await dispatch(
      mutate(postRgpdUserForm(form), { wasApplied, busy: setLoadingRgpd, showsError: false }),
    );
    if (result.is === 'done') {
      // A success may come without data. The dialog then shows the app's own text, as it does for
      // an empty message.
      const { data = {} } = result;
      dispatch(setRgpdSuccess(data));
      // Handed to the dialog instead of being run here, so the form keeps its values until the
      // dialog calls it.
      const finish = () => {
        dispatch(cleartRgpdState());
        onDone();
      };
      const title = data.message || strings('rgpdForm.response.onSuccess.title');
      AlertManager.singleAlertOneButton(title, '', finish, strings('rgpdForm.response.onSuccess.button'));
    } else if (isRefusal(result)) {
      // The typed data stays in the form, so the customer can correct it and send it again.
      dispatch(setRgpdRequestError(createRequestFailure(result.body)));
      const title = result.message || strings('rgpdForm.response.onError.title');
      AlertManager.singleAlertOneButton(title, '', undefined, strings('rgpdForm.response.onError.button'));
    } else showError(result);
  };
