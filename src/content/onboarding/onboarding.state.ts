import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** One page of an onboarding, as the configuration lists it. */
export type OnboardingPage = {
  title?: string;
  /** A backslash and an n stand for a line break. */
  text?: string;
  button_text?: string;
  /** File names. */
  icon?: string;
  image?: string;
};

/** What this device has shown already. Dates are "DD-MM-YYYY". */
export type OnBoardingState = {
  /** The digital tickets' onboarding is still to be shown. */
  showOnboarding: boolean;
  /** Absent counts as true. */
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
