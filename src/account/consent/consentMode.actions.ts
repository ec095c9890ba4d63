import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { analytics } from '@/platform/analytics';
import { type ConsentModeState, setConsentModeState } from './consentMode.state';

export const setConsentModeFields = createFieldsSetter<ConsentModeState>(setConsentModeState);

/** Passes the consents on to the analytics service. They only count once the customer has confirmed them. */
export const passConsentsToAnalytics = (): AppThunk => (_, getState) => {
  const { userShownModal: isConfirmed, ...choices } = getState().ConsentModeReducer;
  void analytics.setConsent({
    analytics_storage: isConfirmed && choices.acceptAnalytical,
    ad_storage: isConfirmed && choices.acceptTechnical,
    ad_user_data: choices.acceptFunctionality,
    ad_personalization: isConfirmed && choices.acceptAdvertising,
  });
  void analytics.setCollection(isConfirmed && choices.acceptAnalytical);
};

/** Notes that the customer has answered, and passes the consents on to the analytics service. */
export const applyConsentChoices = (): AppThunk => (dispatch) => {
  dispatch(setConsentModeFields({ acceptFunctionality: true, userShownModal: true }));
  dispatch(passConsentsToAnalytics());
};

/** Also withdraws consents that the customer has given in the settings before. */
export const rejectOptionalConsents = (): AppThunk => (dispatch) => {
  dispatch(setConsentModeFields({ acceptAdvertising: false, acceptTechnical: false, acceptAnalytical: false }));
  dispatch(applyConsentChoices());
};

export const acceptAllConsents = (): AppThunk => (dispatch) => {
  dispatch(setConsentModeFields({ acceptAdvertising: true, acceptTechnical: true, acceptAnalytical: true }));
  dispatch(applyConsentChoices());
};
