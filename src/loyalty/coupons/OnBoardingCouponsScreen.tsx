/*
 * Shows the onboarding pages for coupons. Finishing them turns their flag off, stores the day,
 * closes the pages and opens the coupons, in that order.
 */
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { OnBoardingPages } from '@/content/onboarding/OnBoardingPages';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';
import { DateHelper } from '@/ui/format/DateHelper';

/** Explains the coupons, then opens them. */
export function OnBoardingCouponsScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const pages = useAppSelector(({ AppReducer }) => AppReducer.kuplaOnboarding);
  const finish = () => {
    dispatch(setOnboardingState({ prop: 'showOnboardingCoupons', value: false }));
    // The day comes first in this text, so stored values can't be put in order by comparing them
    // as strings.
    const value = DateHelper.getCurrentDatetime().format('DD-MM-YYYY');
    dispatch(setOnboardingState({ prop: 'lastTimeCoupons', value }));
    // Closing comes first, so that the coupons don't open on top of these pages.
    close();
    // Open the coupons above the previous scene, which may be a form.
    RouteManager.route(RouteManager.myAccountCoupons, { type: 'interrupt' });
  };
  return <OnBoardingPages folder="kupla_onboarding" onFinished={finish} pages={pages} />;
}
