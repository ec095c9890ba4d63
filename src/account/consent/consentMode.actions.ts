import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { analytics } from '@/platform/analytics';
import { type ConsentModeState, setConsentModeState } from './consentMode.state';

export const setConsentModeFields = createFieldsSetter<ConsentModeState>(setConsentModeState);

/**
 * Passes the consents on to the analytics service. The optional ones don't count before the customer has answered the
 * question about them.
 */
export const passConsentsToAnalytics = (): AppThunk => (_, getState) => {
  const { userShownModal: hasAnswered, ...choices } = getState().ConsentModeReducer;
  void analytics.setConsent({
    analytics_storage: hasAnswered && choices.acceptAnalytical,
    ad_storage: hasAnswered && choices.acceptTechnical,
    ad_user_data: choices.acceptFunctionality,
    ad_personalization: hasAnswered && choices.acceptAdvertising,
  });
  void analytics.setCollection(hasAnswered && choices.acceptAnalytical);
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
