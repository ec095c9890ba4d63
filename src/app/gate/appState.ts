import { AppState } from 'react-native';
import { setConsentModeFields } from '@/account/consent/consentMode.actions';
import { apiCallsComingFromBackground } from '@/app/configuration/fromBackground.actions';
import type { AppThunk } from '@/app/store';
import { analytics } from '@/platform/analytics';
import { requestTrackingPermission } from '@/platform/tracking';

const noConsent = {
  analytics_storage: false,
  ad_storage: false,
  ad_user_data: false,
  ad_personalization: false,
} as const;

/**
 * Asks for permission to track the customer across apps (iOS). Without it, withdraws the consents to analytics,
 * advertising and technical data, and turns analytics off.
 */
export const askToTrack = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const status = await requestTrackingPermission();
    const hasChanged = status !== getState().ConsentModeReducer.iosStatusTracking;
    dispatch(setConsentModeFields({ iosStatusTracking: status }));
    if (status === 'granted') {
      if (hasChanged) dispatch(setConsentModeFields({ userShownModal: false }));
      return;
    }
    dispatch(
      setConsentModeFields({
        userShownModal: true,
        acceptAdvertising: false,
        acceptTechnical: false,
        acceptAnalytical: false,
      }),
    );
    await analytics.setConsent(noConsent);
    await analytics.setCollection(false);
  } catch (error) {
    console.log('The tracking request failed', error);
  }
};

let isWatching = false;
let lastState = '';

/**
 * Refetches data each time the app returns from the background, and checks the tracking permission each time it becomes
 * active.
 */
export const watchAppState = (): AppThunk => (dispatch) => {
  if (isWatching) return;
  isWatching = true;
  AppState.addEventListener('change', (state) => {
    if (state === 'active') {
      if (lastState === 'background') dispatch(apiCallsComingFromBackground());
      void dispatch(askToTrack());
    }
    lastState = state;
  });
};
