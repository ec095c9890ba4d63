import { makeStore } from '@/app/store';
import { analytics } from '@/platform/analytics';
import { acceptAllConsents, rejectOptionalConsents, saveConsentChoices } from './consentMode.actions';

const none = { analytics_storage: false, ad_storage: false, ad_user_data: true, ad_personalization: false };
const all = { analytics_storage: true, ad_storage: true, ad_user_data: true, ad_personalization: true };

test.each([
  ['a rejection', rejectOptionalConsents(), none, false],
  ['advertising', saveConsentChoices({ acceptAdvertising: true }), { ...none, ad_personalization: true }, false],
  ['analytics', saveConsentChoices({ acceptAnalytical: true }), { ...none, analytics_storage: true }, true],
  ['"Accept"', acceptAllConsents(), all, true],
] as const)('passes the consents on to the analytics service after %s', (_, answer, signals, collects) => {
  const setConsent = jest.spyOn(analytics, 'setConsent');
  const setCollection = jest.spyOn(analytics, 'setCollection');
  const store = makeStore();
  store.dispatch(answer);
  expect(setConsent).toHaveBeenLastCalledWith(signals);
  expect(setCollection).toHaveBeenLastCalledWith(collects);
  expect(store.getState().ConsentModeReducer.userShownModal).toBe(true);
});
