import { AppState } from 'react-native';
import { changeConsents } from '@/account/consent/consentMode.actions';
import { apiCallsComingFromBackground } from '@/app/configuration/fromBackground.actions';
import type { AppThunk } from '@/app/store';
import { analytics } from '@/platform/analytics';
import { requestTracking } from '@/platform/tracking';

const refused = {
  analytics_storage: false,
  ad_storage: false,
  ad_user_data: false,
  ad_personalization: false,
} as const;

/** Asks whether the person may be tracked across apps; a refusal withdraws the consents that need it. */
export const checkTracking = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const answer = await requestTracking();
    const isNews = answer !== getState().ConsentModeReducer.iosStatusTracking;
    dispatch(changeConsents({ iosStatusTracking: answer }));
    if (answer === 'granted') {
      if (isNews) dispatch(changeConsents({ userShownModal: false }));
      return;
    }
    dispatch(
      changeConsents({
        userShownModal: true,
        acceptAdvertising: false,
        acceptTechnical: false,
        acceptAnalytical: false,
      }),
    );
    await analytics.setConsent(refused);
    await analytics.setCollection(false);
  } catch (error) {
    console.log('No answer to the tracking request', error);
  }
};

let isWatching = false;
let lastSeen = '';

/** Refreshes what may have changed when the app returns from the background, for the whole run of the app. */
export const watchAppState = (): AppThunk => (dispatch) => {
  if (isWatching) return;
  isWatching = true;
  AppState.addEventListener('change', (state) => {
    if (state === 'active') {
      if (lastSeen === 'background') dispatch(apiCallsComingFromBackground());
      void dispatch(checkTracking());
    }
    lastSeen = state;
  });
};
