import { watchSession } from '@/api/fetchQuery';
import { type LoadResults, firstFailure } from '@/api/result';
import { showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';

/** Asks whether to replace what has been saved on another device. Resolves to false if the customer cancels. */
const askToReplace = (saved: string): Promise<boolean> =>
  new Promise((resolve) =>
    AlertManager.singleAlertTwoButtons(
      strings('savedForm.changedElsewhere'),
      strings('savedForm.replace', { saved }),
      strings('button.cancel'),
      strings('button.save'),
      () => resolve(false),
      () => resolve(true),
    ),
  );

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
    return conflict === '' || ((await askToReplace(conflict)) && !isSessionOver());
  };
