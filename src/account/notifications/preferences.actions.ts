import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '../session/extraInfo.actions';
import { type UserExtraInfoState, setUserExtraInfoState } from '../session/extraInfo.state';
import { isLoggedIn } from '../session/session.rules';
import type { Preferences } from './preferences.rules';

const setExtraInfoFields = createFieldsSetter<UserExtraInfoState>(setUserExtraInfoState);

/**
 * Refetches the preferences when the customer leaves the screen: a change may have been saved although its response got
 * lost. Does nothing while a request is pending.
 */
export const refetchPreferencesOnLeave = (): AppThunk => (dispatch, getState) => {
  const state = getState();
  if (isLoggedIn(state) && !state.UserExtraInfoReducer.isLoading) void dispatch(apiGetCustomerExtraInfo());
};

/** Saves all preferences, with these changes. The app uses the changes only if that succeeds. */
export const savePreferences =
  (changes: Partial<Preferences>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { newsletters, notifications, offers, onlyDigitalTicket, acceptAnalysis, acceptLocation, acceptWifi } = {
      ...getState().UserExtraInfoReducer,
      ...changes,
    };
    const preferences = { newsletters, notifications, onlyDigitalTicket, acceptAnalysis, acceptLocation, acceptWifi };
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ ...preferences, offers }));
    if (isSaved) dispatch(setExtraInfoFields(preferences));
    return isSaved;
  };
