import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import { defineForm } from '@/ui/forms/defineForm';

/** Campaigns whose registrations have their own analytics event. */
export const typeRegister = { ANNIVERSARY2020: 'ANNIVERSARY2020' } as const;
export type RegisterCampaign = (typeof typeRegister)[keyof typeof typeRegister];

/** Fields that are sent. Not all of them are on the screen. */
export const registerForm = defineForm({
  name: ['firstname', ''],
  surname: ['lastname', ''],
  email: ['email', ''],
  phone: ['phone', ''],
  phoneCode: ['phone_country', 'ES'],
  /** "DD/MM/YYYY" */
  birthDate: ['dob', ''],
  password: ['password', ''],
  address: ['street', ''],
  city: ['city', ''],
  postalCode: ['postcode', ''],
  province: ['region', ''],
  checkBoxAnalysis: ['accept_analysis', false],
  checkBoxNews: ['subscribe', false],
  checkBoxTerms: ['accept_politics', false],
});

export type RegisterState = typeof registerForm.initial & {
  /** Increases when the form opens or closes. Responses to earlier requests are then stale. */
  opening: number;
  checkBoxRemember?: boolean;
  error: FormError[] | null;
  isLoading: boolean;
};

export const RegisterTypes = actionTypes(
  'CLEAR_DATA_REGISTER',
  'REGISTER_START',
  'REGISTER_SUCCESS',
  'REGISTER_FAILED',
  'SET_LOADING_REGISTER',
  'SET_REGISTER_STATE',
);

const initial: RegisterState = { ...registerForm.initial, opening: 0, error: null, isLoading: false };

/** Clears the errors of the form. */
export const registerStart = createAction(RegisterTypes.REGISTER_START);
/** Stores the errors of the form. Without a list, clears them. */
export const registerFailed = createAction<FormError[] | undefined>(RegisterTypes.REGISTER_FAILED);
export const setLoadingState = createAction<boolean>(RegisterTypes.SET_LOADING_REGISTER);
export const setRegisterState = createAction<Field<RegisterState>>(RegisterTypes.SET_REGISTER_STATE);
export const clearDataRegister = createAction(RegisterTypes.CLEAR_DATA_REGISTER);

/** Keeps only "Remember me". */
const resetForm = (state: RegisterState): RegisterState => ({ ...state, ...initial, opening: state.opening + 1 });

export const RegisterReducer = slice({
  key: 'RegisterReducer',
  owner: 'customer',
  keptAtLogout: ['checkBoxRemember', 'opening'],
  unsaved: ['password', 'isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(registerStart, (state) => {
        state.error = null;
      })
      .addCase(registerFailed, (state, { payload }) => {
        state.error = payload ?? null;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setRegisterState, setField)
      .addCase(clearDataRegister, resetForm),
  ),
});
