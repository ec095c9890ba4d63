import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '../session/extraInfo.actions';
import { type UserExtraInfoState, setUserExtraInfoState } from '../session/extraInfo.state';
import { isLoggedIn } from '../session/session.rules';
import { type PreferenceOption, type Preferences, preferenceOptions } from './preferences.rules';

const setExtraInfoFields = createFieldsSetter<UserExtraInfoState>(setUserExtraInfoState);

/**
 * Refetches the preferences when the customer leaves the screen: a change may have been saved although its response got
 * lost. Does nothing while a request is pending.
 */
export const refetchPreferencesOnLeave = (): AppThunk => (dispatch, getState) => {
  const state = getState();
  if (isLoggedIn(state) && !state.UserExtraInfoReducer.isLoading) void dispatch(apiGetCustomerExtraInfo());
};

/**
 * Saves only what differs from the account: another device may have changed the other preferences. The app uses the
 * changes only if that succeeds.
 */
export const savePreferences =
  (chosen: Partial<Preferences>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { UserExtraInfoReducer: saved } = getState();
    const isChanged = (option: PreferenceOption) => option in chosen && chosen[option] !== saved[option];
    const changes: Partial<Preferences> = Object.fromEntries(
      preferenceOptions.filter(isChanged).map((option) => [option, chosen[option]]),
    );
    const isSaved = await dispatch(apiPutCustomerExtraInfo(changes));
    if (isSaved) dispatch(setExtraInfoFields(changes));
    return isSaved;
  };
