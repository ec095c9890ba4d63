import { apiGetCustomerExtraInfo, apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { showLost } from '@/api/callApi';
import type { AppThunk } from '@/app/store';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { DateHelper } from '@/ui/format/DateHelper';
import { CONSENT_DATE } from './consent.rules';

/** Says whether the tills still print tickets for the customer. It counts in the app once the backend knows it. */
export const saveOnlyDigitalTicket =
  (value: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const onLost = () => {
      showLost();
      // It may have gone through all the same.
      void dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
    };
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ onlyDigitalTicket: value, hideAlert: true, onLost }));
    if (isSaved) dispatch(setUserExtraInfoState({ prop: 'onlyDigitalTicket', value }));
  };

/** Takes the customer's answer, and its day: whoever declines is asked again later. */
export const answerConsent =
  (isWanted: boolean): AppThunk =>
  (dispatch) => {
    void dispatch(saveOnlyDigitalTicket(isWanted));
    const value = DateHelper.getCurrentDatetime().format(CONSENT_DATE);
    dispatch(setOnboardingState({ prop: 'lastTimeSustainabilityConsent', value }));
  };
