import type { LoginParams } from '@/account/scenes';
import { getCustomerExtraInfoSuccess } from '@/account/session/extraInfo.state';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { setUpLoginGuard } from '@/app/router/loginGuard';
import { makeStore } from '@/app/store';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { isOnboardingDue, openCoupons } from './openCoupons';

afterEach(() => jest.useRealTimers());

test.each([
  ['never shown', undefined, '7', false, '2026-03-01T12:00', true],
  ['the last day of the pause', false, '7', false, '2026-03-08T23:59', false],
  ['the day after the pause', false, 7, false, '2026-03-09T00:00', true],
  ['a customer who has used coupons', false, '7', true, '2026-03-09T00:00', false],
  ['no pause', false, 0, false, '2027-03-09T00:00', false],
  ['a customer whose data is still loading', false, '7', undefined, '2026-03-09T00:00', false],
  ['a pause that is no number', false, 'soon', false, '2027-03-09T00:00', false],
])('decides whether to explain the coupons first: %s', (_, isNew, pause, hasUsed, now, isDue) => {
  jest.useFakeTimers({ now: new Date(now) });
  const { dispatch, getState } = makeStore();
  dispatch(getGlobalConfigSuccess({ kupla_config: { onboarding_respawn_time: pause }, kupla_onboarding: [{}] }));
  if (hasUsed !== undefined) {
    dispatch(getCustomerExtraInfoSuccess({ accept_politics: true, has_used_coupons: hasUsed }));
  }
  dispatch(setOnboardingState({ prop: 'showOnboardingCoupons', value: isNew }));
  dispatch(setOnboardingState({ prop: 'lastTimeCoupons', value: '01-03-2026' }));
  expect(isOnboardingDue(getState())).toBe(isDue);
});

test('skips the introduction if the backend sends no pages for it', () => {
  expect(isOnboardingDue(makeStore().getState())).toBe(false);
});

test('a guest logs in before the app decides whether to explain the coupons', () => {
  const { store, opened } = createTestApp({});
  setUpLoginGuard(store);
  const config = { kupla_config: { onboarding_respawn_time: 7 }, kupla_onboarding: [{}] };
  store.dispatch(getGlobalConfigSuccess(config));
  store.dispatch(setOnboardingState({ prop: 'showOnboardingCoupons', value: false }));
  store.dispatch(setOnboardingState({ prop: 'lastTimeCoupons', value: '01-03-2026' }));
  store.dispatch(openCoupons());
  const [[, login] = []] = opened;
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(getCustomerExtraInfoSuccess({ accept_politics: true, has_used_coupons: true }));
  (login as LoginParams).goOn?.();
  expect(opened.map(([key]) => key)).toEqual(['authScene', 'myAccountCoupons']);
});
