import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';

/** Kinds of data processing that are allowed on this device, also for guests. */
export type ConsentModeState = {
  /** True if the home needn't ask for the consents: the customer has answered already, or has refused to be tracked. */
  userShownModal: boolean;
  acceptFunctionality: boolean;
  acceptAdvertising: boolean;
  acceptTechnical: boolean;
  acceptAnalytical: boolean;
  /** Last known status of the iOS permission to track the customer across apps. On other platforms: "granted". */
  iosStatusTracking: string;
};

/** Consents that the customer can give or refuse. */
export type ConsentChoices = Pick<ConsentModeState, 'acceptAdvertising' | 'acceptAnalytical' | 'acceptTechnical'>;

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
