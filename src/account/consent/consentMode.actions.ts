import type { AppThunk } from '@/app/store';
import { setFields } from '@/app/store/setFields';
import { analytics } from '@/platform/analytics';
import { type ConsentModeState, setConsentModeState } from './consentMode.state';

export const changeConsents = setFields<ConsentModeState>(setConsentModeState);

/** Hands the choices to the analytics service. */
export const applyChoices = (): AppThunk => (_, getState) => {
  const choices = getState().ConsentModeReducer;
  void analytics.setConsent({
    analytics_storage: choices.acceptAnalytical,
    ad_storage: choices.acceptTechnical,
    ad_user_data: choices.acceptFunctionality,
    ad_personalization: choices.acceptAdvertising,
  });
  void analytics.setCollection(choices.acceptAnalytical);
};

/** Keeps the choices as they stand. What the app can't work without is always allowed. */
export const confirmChoices = (): AppThunk => (dispatch) => {
  dispatch(changeConsents({ acceptFunctionality: true, userShownModal: true }));
  dispatch(applyChoices());
};

export const acceptAll = (): AppThunk => (dispatch) => {
  dispatch(changeConsents({ acceptAdvertising: true, acceptTechnical: true, acceptAnalytical: true }));
  dispatch(confirmChoices());
};
