import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** One page of an introduction, from the configuration. */
export type OnboardingPage = {
  title?: string;
  /** Contains "\n" as two characters for a line break. */
  text?: string;
  button_text?: string;
  /** `icon` and `image` are file names. */
  icon?: string;
  image?: string;
};

/**
 * Introductions that this device has shown, and the date of the last answer about paper tickets. Dates are
 * "DD-MM-YYYY".
 */
export type OnBoardingState = {
  /** True until the customer has seen the introduction to digital tickets. */
  showOnboarding: boolean;
  /** True or `undefined` until the customer has seen the introduction to coupons. */
  showOnboardingCoupons?: boolean;
  lastTimeCoupons?: string;
  lastTimeSustainabilityConsent?: string;
};

export const OnBoardingTypes = actionTypes('SET_ONBOARDING_STATE');

const initial: OnBoardingState = { showOnboarding: true };

export const setOnboardingState = createAction<Field<OnBoardingState>>(OnBoardingTypes.SET_ONBOARDING_STATE);

export const OnBoardingReducer = slice({
  key: 'OnBoardingReducer',
  owner: 'device',
  keptAfterCrash: true,
  reducer: createReducer(initial, (on) => on.addCase(setOnboardingState, setField)),
});
