import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Parser, number, record, text } from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';

/** How the customer receives a one-time code. */
export const RecoveryPlatformType = { SMS: 'sms', EMAIL: 'email' } as const;
export type RecoveryPlatformType = (typeof RecoveryPlatformType)[keyof typeof RecoveryPlatformType];

/** How customers prove that they may change the password. */
export const PasswordRecoveryMethodType = {
  CURRENT_PASSWORD: 'current_password',
  VERIFICATION_CODE: 'verification_code',
} as const;
export type PasswordRecoveryMethodType = (typeof PasswordRecoveryMethodType)[keyof typeof PasswordRecoveryMethodType];

/** Response to the request for a new code. */
export type CodeResend = {
  message?: string;
  /** Seconds until the next code can be requested. */
  cool_down?: number;
};

const parseFields = record<CodeResend>({}, { message: text, cool_down: number });

/** Rejects an empty response, because it doesn't confirm that a code was sent. */
export const parseCodeResend: Parser<CodeResend> = (received, onDrop) =>
  Object.keys(received ?? {}).length > 0 ? parseFields(received, onDrop) : undefined;

export type PinCodeState = {
  pincode: string;
  dataResend: CodeResend;
  isLoadingPostCustomerCodeResend: boolean;
  error?: FormError[] | null;
};

export const PinCodeTypes = actionTypes(
  'CLEAR_DATA_PIN_CODE',
  'POST_CODE_RESEND_FAILED',
  'POST_CODE_RESEND_SUCCESS',
  'SET_DATA_PIN_CODE',
);

const initial: PinCodeState = { pincode: '', dataResend: {}, isLoadingPostCustomerCodeResend: false };

export const postCodeResendSuccess = createAction<CodeResend>(PinCodeTypes.POST_CODE_RESEND_SUCCESS);
export const setPinCodeDataState = createAction<Field<PinCodeState>>(PinCodeTypes.SET_DATA_PIN_CODE);
export const clearDataPinCode = createAction(PinCodeTypes.CLEAR_DATA_PIN_CODE);

export const PinCodeReducer = slice({
  key: 'PinCodeReducer',
  owner: 'customer',
  unsaved: ['pincode', 'isLoadingPostCustomerCodeResend'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(postCodeResendSuccess, (state, { payload }) => {
        state.dataResend = payload;
      })
      .addCase(setPinCodeDataState, setField)
      .addCase(clearDataPinCode, () => initial),
  ),
});
