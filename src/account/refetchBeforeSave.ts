import { watchSession } from '@/api/fetchQuery';
import { type LoadResults, firstFailure } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';

/**
 * Refetches saved data right before a form is sent, because the backend replaces all of it. Asks the customer first if
 * another device has changed the same fields: `getConflict` returns their saved values, or '' if there are none.
 * Resolves to false if the form mustn't be sent.
 */
export const refetchBeforeSave =
  (load: () => AppThunk<Promise<LoadResults>>, getConflict: (state: RootState) => string): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isSessionOver = watchSession(getState);
    const failed = firstFailure(await dispatch(load()));
    if (isSessionOver()) return false;
    if (failed) {
      showError(failed);
      return false;
    }
    const conflict = getConflict(getState());
    if (conflict === '') return true;
    const question = strings('savedForm.replace', { saved: conflict });
    const accepts = await AlertManager.ask(strings('savedForm.changedElsewhere'), question, strings('button.save'));
    return accepts && !isSessionOver();
  };
