import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, named, setField, slice } from '@/app/store/slice';

/** The chain's own words for the three switches. */
export type SecurityTexts = {
  label_remember_active_session?: string;
  label_finger_print_active?: string;
  label_two_step_verification?: string;
  message_remember_active_session?: string;
  message_finger_print_active?: string;
  message_two_step_verification?: string;
};

export type SecurityState = {
  dataInfoSecurity: SecurityTexts | null;
  fingerPrintActive: boolean;
  rememberActiveSession: boolean;
  twoStepVerification: boolean;
  isLoadingGetSecurityInfo: boolean;
  isLoadingGetCustomerSecurity: boolean;
  isLoadingPutCustomerSecurity: boolean;
};

export const SecurityTypes = named(
  'CLEAR_SECURITY_DATA',
  'GET_SECURITY_INFO_SUCCESS',
  'GET_SECURITY_INFO_FAIL',
  'GET_CUSTOMER_SECURITY_SUCCESS',
  'GET_CUSTOMER_SECURITY_FAIL',
  'PUT_CUSTOMER_SECURITY_SUCCESS',
  'PUT_CUSTOMER_SECURITY_FAIL',
  'SET_SECURITY_STATE',
);

const initial: SecurityState = {
  dataInfoSecurity: null,
  fingerPrintActive: false,
  rememberActiveSession: false,
  twoStepVerification: false,
  isLoadingGetSecurityInfo: false,
  isLoadingGetCustomerSecurity: false,
  isLoadingPutCustomerSecurity: false,
};

export const getSecurityInfoSuccess = createAction<{ security_config?: SecurityTexts }>(
  SecurityTypes.GET_SECURITY_INFO_SUCCESS,
);
/** The other two switches are this device's own. */
export const getCustomerSecuritySuccess = createAction<{ two_step_verification?: boolean }>(
  SecurityTypes.GET_CUSTOMER_SECURITY_SUCCESS,
);
export const setSecurityState = createAction<Field<SecurityState>>(SecurityTypes.SET_SECURITY_STATE);
export const clearDataSecurity = createAction(SecurityTypes.CLEAR_SECURITY_DATA);

export const SecurityReducer = slice({
  key: 'SecurityReducer',
  owner: 'customer',
  lasting: true,
  unsaved: ['isLoadingGetSecurityInfo', 'isLoadingGetCustomerSecurity', 'isLoadingPutCustomerSecurity'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getSecurityInfoSuccess, (state, { payload }) => {
        state.dataInfoSecurity = payload.security_config ?? null;
      })
      .addCase(getCustomerSecuritySuccess, (state, { payload }) => {
        state.twoStepVerification = payload.two_step_verification ?? false;
      })
      .addCase(setSecurityState, setField)
      .addCase(clearDataSecurity, () => initial),
  ),
});
