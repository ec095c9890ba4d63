import { postRgpdUserForm } from '@/api/campaigns.endpoints';
import { mutate } from '@/api/mutate';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { strings } from '@/ui/texts';
import { createRequestFailure } from '../responses.rules';
import { RGPDFormManager } from './raffle.rules';
import {
  clearRgpdFormError,
  clearRgpdResponses,
  cleartRgpdState,
  setLoadingRgpd,
  setRgpdFormError,
  setRgpdRequestError,
  setRgpdSuccess,
} from './rgpdForm.state';

/** Validates and sends the personal data. Clears the form only after the backend has saved it. */
export const apiPostRgpdForm =
  (onDone: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const form = getState().RGPDFormReducer;
    const errors = RGPDFormManager(form);
    dispatch(errors ? setRgpdFormError(errors) : clearRgpdFormError());
    if (errors) return;

    dispatch(clearRgpdResponses());
    const result = await dispatch(
      mutate(postRgpdUserForm(form), { unverifiable: true, busy: setLoadingRgpd, showsError: false }),
    );
    if (result.is === 'done') {
      const { data = {} } = result;
      dispatch(setRgpdSuccess(data));
      const finish = () => {
        dispatch(cleartRgpdState());
        onDone();
      };
      const title = data.message || strings('rgpdForm.response.onSuccess.title');
      AlertManager.singleAlertOneButton(title, '', finish, strings('rgpdForm.response.onSuccess.button'));
    } else if (isRefusal(result)) {
      dispatch(setRgpdRequestError(createRequestFailure(result.body)));
      const title = result.message || strings('rgpdForm.response.onError.title');
      AlertManager.singleAlertOneButton(title, '', undefined, strings('rgpdForm.response.onError.button'));
    } else showError(result);
  };
