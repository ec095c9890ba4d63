import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import { CouponHelper } from './coupons.rules';

/**
 * Returns true if the coupons should be explained first: once, and again after a while to customers who have never used
 * any.
 */
export function isOnboardingDue({ AppReducer, OnBoardingReducer, UserExtraInfoReducer }: RootState): boolean {
  const { showOnboardingCoupons = true, lastTimeCoupons = '' } = OnBoardingReducer;
  if (!AppReducer.kuplaOnboarding?.length) return false;
  if (showOnboardingCoupons) return true;
  const { isKnown, hasUsedCoupons } = UserExtraInfoReducer;
  const pause = CouponHelper.getOnboardingRespawnTime(AppReducer.kuplaConfig);
  // Right after a login, the account's data may still be loading.
  if (!isKnown || hasUsedCoupons || pause === 0) return false;
  return DateHelper.getDaysSince(lastTimeCoupons, 'DD-MM-YYYY') > pause;
}

/**
 * Opens the coupons, or their introduction if it is due. Guests log in first: whether the introduction is due can
 * depend on their account.
 */
export const openCoupons = (): AppThunk => (_, getState) => {
  const { myAccountCoupons, onBoardingCoupons } = RouteManager;
  RouteManager.afterLogin(myAccountCoupons, () =>
    RouteManager.route(isOnboardingDue(getState()) ? onBoardingCoupons : myAccountCoupons),
  );
};
