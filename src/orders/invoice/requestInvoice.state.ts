import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import type { FormError } from '@/ui/forms/formError';
import type { RequestInvoiceParams } from '../scenes';

/** Data from the backend that fills the form. */
export type InvoiceFormDefaults = {
  nif?: string;
  name?: string;
  email?: string;
  street?: string;
  postcode?: string;
  city?: string;
  province?: string;
  phone?: string;
  /** As the backend sends it, for example true or "1". */
  is_new?: boolean | number | string;
};

export type InvoiceResponse = { code?: string; message?: string; invoice_form?: InvoiceFormDefaults };

export type RequestInvoiceState = {
  address: string;
  address2: string;
  city: string;
  /** Spanish tax id (DNI, NIE or CIF), or a passport number. */
  dni: string;
  email: string;
  /** True if the backend doesn't know the tax id. The app sends this value back unchanged. */
  isNew?: InvoiceFormDefaults['is_new'];
  name: string;
  phone: string;
  postalCode: string;
  province: string;
  error: FormError[] | null;
  isLoading: boolean;
  /** Purchase of the open form. Each form has its own object, so that stale responses can be recognised. */
  purchase?: RequestInvoiceParams;
  /**
   * Number of the purchase's invoice before a request without a clear result, or '' if there was none. The next attempt
   * checks whether that request has created one.
   */
  invoiceBefore?: string;
  /** The backend's message after the last successful request with a complete form. */
  message?: string;
};

export const RequestInvoiceTypes = actionTypes(
  'CLEAR_DATA_REQUEST_INVOICE',
  'REQUEST_INVOICE_DNI_SUCCESS',
  'REQUEST_INVOICE_SUCCESS',
  'REQUEST_INVOICE_FAILED',
  'SET_LOADING_REQUEST_INVOICE',
  'SET_STATE_REQUEST_INVOICE',
);

const initial: RequestInvoiceState = {
  address: '',
  address2: '',
  city: '',
  dni: '',
  email: '',
  isNew: '',
  name: '',
  phone: '',
  postalCode: '',
  province: '',
  error: null,
  isLoading: false,
};

export const requestInvoiceDniSuccess = createAction<InvoiceResponse>(RequestInvoiceTypes.REQUEST_INVOICE_DNI_SUCCESS);
export const requestInvoiceSuccess = createAction<InvoiceResponse>(RequestInvoiceTypes.REQUEST_INVOICE_SUCCESS);
/** Stores the errors, or clears them if there are none. */
export const requestInvoiceFailed = createAction<FormError[] | undefined>(RequestInvoiceTypes.REQUEST_INVOICE_FAILED);
export const setLoadingState = createAction<boolean>(RequestInvoiceTypes.SET_LOADING_REQUEST_INVOICE);
export const setStateRequestInvoice = createAction<Field<RequestInvoiceState>>(
  RequestInvoiceTypes.SET_STATE_REQUEST_INVOICE,
);
export const clearDataRequestInvoice = createAction<RequestInvoiceParams>(
  RequestInvoiceTypes.CLEAR_DATA_REQUEST_INVOICE,
);

export const RequestInvoiceReducer = slice({
  key: 'RequestInvoiceReducer',
  owner: 'customer',
  unsaved: ['isLoading'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(requestInvoiceDniSuccess, (state, { payload: { invoice_form: form } }) => {
        if (!form) return;
        state.address = form.street ?? '';
        state.city = form.city ?? '';
        state.dni = form.nif || state.dni;
        state.email = form.email ?? '';
        state.isNew = form.is_new;
        state.name = form.name ?? '';
        state.phone = form.phone ?? '';
        state.postalCode = form.postcode ?? '';
        state.province = form.province ?? '';
      })
      .addCase(requestInvoiceSuccess, (state, { payload }) => {
        state.message = payload.message ?? '';
      })
      .addCase(requestInvoiceFailed, (state, { payload = null }) => {
        state.error = payload;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setStateRequestInvoice, setField)
      .addCase(clearDataRequestInvoice, ({ message }, { payload }) => ({
        ...initial,
        message,
        purchase: { ...payload },
      })),
  ),
});
