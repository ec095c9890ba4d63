import { apiPutCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import type { AppThunk } from '@/app/store';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { DateHelper } from '@/ui/format/DateHelper';
import { CONSENT_DATE_FORMAT } from './consent.rules';

/** Saves whether the customer wants digital tickets only. Updates the state after the backend has saved it. */
export const saveOnlyDigitalTicket =
  (value: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isSaved = await dispatch(apiPutCustomerExtraInfo({ onlyDigitalTicket: value, hideAlert: true }));
    if (isSaved) dispatch(setUserExtraInfoState({ prop: 'onlyDigitalTicket', value }));
  };

/**
 * Saves the answer from `SustainabilityConsentScreen`, and its date: customers who decline may be asked again later.
 */
export const answerConsent =
  (isWanted: boolean): AppThunk =>
  (dispatch) => {
    void dispatch(saveOnlyDigitalTicket(isWanted));
    const value = DateHelper.getCurrentDatetime().format(CONSENT_DATE_FORMAT);
    dispatch(setOnboardingState({ prop: 'lastTimeSustainabilityConsent', value }));
  };
