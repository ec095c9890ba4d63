import dayjs from 'dayjs';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { OnBoardingPages } from '@/content/onboarding/OnBoardingPages';
import { setOnboardingState } from '@/content/onboarding/onboarding.state';

/** Explains the coupons, and goes on to them. */
export function OnBoardingCouponsScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const pages = useAppSelector(({ AppReducer }) => AppReducer.kuplaOnboarding);
  const finish = () => {
    dispatch(setOnboardingState({ prop: 'showOnboardingCoupons', value: false }));
    dispatch(setOnboardingState({ prop: 'lastTimeCoupons', value: dayjs().format('DD-MM-YYYY') }));
    close();
    RouteManager.route(RouteManager.myAccountCoupons);
  };
  return <OnBoardingPages folder="kupla_onboarding" onFinished={finish} pages={pages} />;
}
