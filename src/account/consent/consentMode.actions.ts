import type { AppThunk } from '@/app/store';
import { analytics } from '@/platform/analytics';
import { setConsentModeState } from './consentMode.state';

/** Hands the choices to the analytics service. */
const applyChoices = (): AppThunk => (_, getState) => {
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
  dispatch(setConsentModeState({ prop: 'acceptFunctionality', value: true }));
  dispatch(setConsentModeState({ prop: 'userShownModal', value: true }));
  dispatch(applyChoices());
};

export const acceptAll = (): AppThunk => (dispatch) => {
  for (const prop of ['acceptAdvertising', 'acceptTechnical', 'acceptAnalytical'] as const) {
    dispatch(setConsentModeState({ prop, value: true }));
  }
  dispatch(confirmChoices());
};
