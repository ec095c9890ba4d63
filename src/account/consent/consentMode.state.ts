import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Which kinds of data processing the person using this device allows, logged in or not. */
export type ConsentModeState = {
  /** The question was answered; until then the home asks it. */
  userShownModal: boolean;
  acceptFunctionality: boolean;
  acceptAdvertising: boolean;
  acceptTechnical: boolean;
  acceptAnalytical: boolean;
  /** The phone's last answer to the request to track the person across apps. */
  iosStatusTracking: string;
};

export const ConsentModeTypes = actionTypes('SET_CONSENT_MODE_STATE');

const initial: ConsentModeState = {
  userShownModal: false,
  acceptFunctionality: true,
  acceptAdvertising: false,
  acceptTechnical: false,
  acceptAnalytical: false,
  iosStatusTracking: '',
};

export const setConsentModeState = createAction<Field<ConsentModeState>>(ConsentModeTypes.SET_CONSENT_MODE_STATE);

export const ConsentModeReducer = slice({
  key: 'ConsentModeReducer',
  owner: 'device',
  keptAfterCrash: true,
  reducer: createReducer(initial, (on) => on.addCase(setConsentModeState, setField)),
});
