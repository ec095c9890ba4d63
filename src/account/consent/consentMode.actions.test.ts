import { makeStore } from '@/app/store';
import { analytics } from '@/platform/analytics';
import { acceptAllConsents, applyConsentChoices } from './consentMode.actions';
import { setConsentModeState } from './consentMode.state';

const none = { analytics_storage: false, ad_storage: false, ad_user_data: true, ad_personalization: false };
const all = { analytics_storage: true, ad_storage: true, ad_user_data: true, ad_personalization: true };

test.each([
  ['a rejection', undefined, applyConsentChoices, none, false],
  [
    'a rejection with one switch on',
    'acceptAdvertising',
    applyConsentChoices,
    { ...none, ad_personalization: true },
    false,
  ],
  ['saved settings', 'acceptAnalytical', applyConsentChoices, { ...none, analytics_storage: true }, true],
  ['"Accept"', undefined, acceptAllConsents, all, true],
] as const)('passes the consents on to the analytics service after %s', (_, choice, answer, signals, collects) => {
  const setConsent = jest.spyOn(analytics, 'setConsent');
  const setCollection = jest.spyOn(analytics, 'setCollection');
  const store = makeStore();
  if (choice) store.dispatch(setConsentModeState({ prop: choice, value: true }));
  store.dispatch(answer());
  expect(setConsent).toHaveBeenLastCalledWith(signals);
  expect(setCollection).toHaveBeenLastCalledWith(collects);
  expect(store.getState().ConsentModeReducer.userShownModal).toBe(true);
});
