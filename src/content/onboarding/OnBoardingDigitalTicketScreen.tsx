import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { OnBoardingPages } from './OnBoardingPages';
import { setOnboardingState } from './onboarding.state';

/** Introduction to digital tickets. Ends with the question whether the customer still wants paper tickets. */
export function OnBoardingDigitalTicketScreen() {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({ AppReducer }) => AppReducer.dataDigitalTicketOnboarding);
  const finish = () => {
    dispatch(setOnboardingState({ prop: 'showOnboarding', value: false }));
    RouteManager.route(RouteManager.sustainabilityConsent, { type: 'replace' });
  };
  return <OnBoardingPages folder="digital_ticket_onboarding" onFinished={finish} pages={pages} />;
}
