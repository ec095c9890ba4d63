/*
 * Shows the onboarding pages from the store. At the end, it clears the flag before it calls
 * `onFinished`, because `getNextGateState` can answer `ONBOARDING` again as long as the flag is
 * set.
 */
import { setDataApp } from '@/app/configuration/app.actions';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { OnBoardingPages } from '@/content/onboarding/OnBoardingPages';

/** Welcome pages. They don't appear again after the customer has finished them. */
export function InitialOnboardingScreen({ onFinished }: { onFinished: () => void }) {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(({ AppReducer }) => AppReducer.dataInitAppOnboarding);
  const finish = () => {
    dispatch(setDataApp({ prop: 'showInitialOnboarding', value: false }));
    onFinished();
  };
  return <OnBoardingPages folder="onboarding" onFinished={finish} pages={pages} />;
}
