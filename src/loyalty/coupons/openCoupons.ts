import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { CouponHelper } from './coupons.rules';

/** Whether the coupons are explained first: once, and again after a while to a customer who has never used any. */
export function isOnboardingDue({ AppReducer, OnBoardingReducer, UserExtraInfoReducer }: RootState): boolean {
  const { showOnboardingCoupons = true, lastTimeCoupons = '' } = OnBoardingReducer;
  if (!AppReducer.kuplaOnboarding?.length) return false;
  if (showOnboardingCoupons) return true;
  const pause = CouponHelper.getOnboardingRespawnTime(AppReducer.kuplaConfig);
  if (UserExtraInfoReducer.hasUsedCoupons || pause === 0) return false;
  return DateHelper.getDaysSince(lastTimeCoupons, 'DD-MM-YYYY') > pause;
}

/** Opens the customer's coupons. */
export const openCoupons = (): AppThunk => (_, getState) =>
  RouteManager.route(isOnboardingDue(getState()) ? RouteManager.onBoardingCoupons : RouteManager.myAccountCoupons);
