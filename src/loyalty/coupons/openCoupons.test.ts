import { makeStore } from '@/app/store';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { isOnboardingDue } from './openCoupons';

afterEach(() => jest.useRealTimers());

test.each([
  ['never shown', undefined, '7', false, '2026-03-01T12:00', true],
  ['the last day of the pause', false, '7', false, '2026-03-08T23:59', false],
  ['the day after the pause', false, 7, false, '2026-03-09T00:00', true],
  ['a customer who has used coupons', false, '7', true, '2026-03-09T00:00', false],
  ['no pause', false, 0, false, '2027-03-09T00:00', false],
  ['a pause that is no number', false, 'soon', false, '2027-03-09T00:00', false],
])('the coupons are explained first: %s', (_, isNew, pause, hasUsed, now, isDue) => {
  jest.useFakeTimers({ now: new Date(now) });
  const { dispatch, getState } = makeStore();
  dispatch(getGlobalConfigSuccess({ kupla_config: { onboarding_respawn_time: pause }, kupla_onboarding: [{}] }));
  dispatch(setUserExtraInfoState({ prop: 'hasUsedCoupons', value: hasUsed }));
  dispatch(setOnboardingState({ prop: 'showOnboardingCoupons', value: isNew }));
  dispatch(setOnboardingState({ prop: 'lastTimeCoupons', value: '01-03-2026' }));
  expect(isOnboardingDue(getState())).toBe(isDue);
});

test('without pages nothing is explained', () => {
  expect(isOnboardingDue(makeStore().getState())).toBe(false);
});
