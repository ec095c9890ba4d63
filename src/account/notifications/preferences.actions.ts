import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '../session/extraInfo.actions';
import { type UserExtraInfoState, setUserExtraInfoState } from '../session/extraInfo.state';
import { isLoggedIn } from '../session/session.rules';
import type { Preferences } from './preferences.rules';

const change = setFields<UserExtraInfoState>(setUserExtraInfoState);

/** A change may have gone through without an answer: reads what the backend holds, unless a request is about to tell it. */
export const leavePreferences = (): AppThunk => (dispatch, getState) => {
  const state = getState();
  if (isLoggedIn(state) && !state.UserExtraInfoReducer.isLoading) void dispatch(apiGetCustomerExtraInfo());
};

/** Saves the preferences with what has changed of them. Only then does it count in the rest of the app. */
export const savePreferences =
  (changes: Partial<Preferences>): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { newsletters, notifications, offers, onlyDigitalTicket, acceptAnalysis, acceptLocation, acceptWifi } = {
      ...getState().UserExtraInfoReducer,
      ...changes,
    };
    const preferences = { newsletters, notifications, onlyDigitalTicket, acceptAnalysis, acceptLocation, acceptWifi };
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ ...preferences, offers }));
    if (isSaved) dispatch(change(preferences));
    return isSaved;
  };
