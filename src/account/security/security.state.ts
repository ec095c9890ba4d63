import { createAction, createReducer } from '@reduxjs/toolkit';
import { flag, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { type EditedForm, defineForm } from '@/ui/forms/defineForm';

const textNames = [
  'label_remember_active_session',
  'label_finger_print_active',
  'label_two_step_verification',
  'message_remember_active_session',
  'message_finger_print_active',
  'message_two_step_verification',
] as const;

/** Texts of the three switches on the security screen, as configured by the chain. */
export type SecurityTexts = { [Name in (typeof textNames)[number]]?: string };

const parseTexts = record<SecurityTexts>({}, Object.fromEntries(textNames.map((name) => [name, text])));
export const parseSecurityInfo = record<{ security_config?: SecurityTexts }>({}, { security_config: parseTexts });

type CustomerSecurity = { two_step_verification?: boolean };
export const parseCustomerSecurity = record<CustomerSecurity>({}, { two_step_verification: flag });

/** The three switches. The account contains only the last one, the device stores the others. */
export const securityForm = defineForm({
  fingerPrintActive: ['finger_print_active', false],
  rememberActiveSession: ['remember_active_session', false],
  twoStepVerification: ['two_step_verification', false],
});
export type SecuritySettings = typeof securityForm.initial;

export type SecurityState = EditedForm<SecuritySettings> & {
  dataInfoSecurity: SecurityTexts | null;
  /**
   * True if the last save was refused, maybe because of the remembered password. Then the next save asks for the
   * password.
   */
  isPasswordDoubted: boolean;
  isLoadingGetSecurityInfo: boolean;
  isLoadingGetCustomerSecurity: boolean;
  isLoadingPutCustomerSecurity: boolean;
};

export const SecurityTypes = actionTypes(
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
  ...securityForm.initial,
  loaded: securityForm.initial,
  isPasswordDoubted: false,
  isLoadingGetSecurityInfo: false,
  isLoadingGetCustomerSecurity: false,
  isLoadingPutCustomerSecurity: false,
};

export const getSecurityInfoSuccess = createAction<{ security_config?: SecurityTexts }>(
  SecurityTypes.GET_SECURITY_INFO_SUCCESS,
);
export const getCustomerSecuritySuccess = createAction<CustomerSecurity>(SecurityTypes.GET_CUSTOMER_SECURITY_SUCCESS);
export const setSecurityState = createAction<Field<SecurityState>>(SecurityTypes.SET_SECURITY_STATE);
export const clearDataSecurity = createAction(SecurityTypes.CLEAR_SECURITY_DATA);

export const SecurityReducer = slice({
  key: 'SecurityReducer',
  owner: 'customer',
  keptAfterCrash: true,
  unsaved: [
    'isPasswordDoubted',
    'isLoadingGetSecurityInfo',
    'isLoadingGetCustomerSecurity',
    'isLoadingPutCustomerSecurity',
  ],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(getSecurityInfoSuccess, (state, { payload }) => {
        state.dataInfoSecurity = payload.security_config ?? null;
      })
      .addCase(getCustomerSecuritySuccess, (state, { payload }) => {
        const twoStepVerification = payload.two_step_verification ?? false;
        Object.assign(state, securityForm.refill(state, { ...state.loaded, twoStepVerification }));
      })
      .addCase(setSecurityState, setField)
      .addCase(clearDataSecurity, ({ isPasswordDoubted }) => ({ ...initial, isPasswordDoubted })),
  ),
});
