import type { AppThunk } from '@/app/store';
import { createFieldsSetter } from '@/app/store/createFieldsSetter';
import { analytics } from '@/platform/analytics';
import { type ConsentChoices, type ConsentModeState, setConsentModeState } from './consentMode.state';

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

/** Saves the customer's answer, and passes all consents on to the analytics service. */
export const saveConsentChoices =
  (choices: Partial<ConsentChoices>): AppThunk =>
  (dispatch) => {
    dispatch(setConsentModeFields({ ...choices, acceptFunctionality: true, userShownModal: true }));
    dispatch(passConsentsToAnalytics());
  };

const setAll = (value: boolean) =>
  saveConsentChoices({ acceptAdvertising: value, acceptTechnical: value, acceptAnalytical: value });

/** Also withdraws consents that the customer has given before. */
export const rejectOptionalConsents = () => setAll(false);
export const acceptAllConsents = () => setAll(true);
