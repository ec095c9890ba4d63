import { flag, isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk, RootState } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { formRequestInfo, formRequestInfoDni } from '@/ui/forms/rules/orders.rules';
import { strings } from '@/ui/texts';
import { type InvoiceRequest, getPurchases, postInvoice } from '../orders.endpoints';
import type { RequestInvoiceParams } from '../scenes';
import {
  type InvoiceResponse,
  RequestInvoiceReducer,
  requestInvoiceDniSuccess,
  requestInvoiceFailed,
  requestInvoiceSuccess,
  setLoadingState,
  setStateRequestInvoice,
} from './requestInvoice.state';

const getFormPurchase = (state: RootState) => state.RequestInvoiceReducer.purchase;

// Existing invoices

/**
 * Fetches the number of a purchase's invoice. Returns '' if there is none, and `undefined` if the app can't find out.
 */
const fetchInvoiceNumber =
  ({ purchaseId, day }: RequestInvoiceParams): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    const result = await dispatch(
      fetchQuery(getPurchases(day, day), { topic: `invoice of ${purchaseId}`, inBackground: true }),
    );
    if (result.is !== 'done') return undefined;
    const purchase = result.data.digital_tickets?.find(({ ticket_id, increment_id }) =>
      [ticket_id, increment_id].some((number) => isSameId(number, purchaseId)),
    );
    return purchase && (purchase.invoice_number ?? '');
  };

/**
 * Returns true if the purchase has got another invoice than `before`. Returns false if the earlier invoice number is
 * unknown, and `undefined` if the current one can't be fetched.
 */
const hasNewInvoice =
  (purchase: RequestInvoiceParams, before: string | undefined): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (before === undefined) return false;
    const invoice = await dispatch(fetchInvoiceNumber(purchase));
    return invoice === undefined ? undefined : invoice !== before;
  };

// Requesting an invoice

type FormValidator = (form: InvoiceRequest) => FormError[] | null | Promise<FormError[] | null>;

const postInvoiceRequest =
  (sent: InvoiceRequest & RequestInvoiceParams): AppThunk<Promise<InvoiceResponse | undefined>> =>
  async (dispatch, getState) => {
    const { invoiceBefore } = getState().RequestInvoiceReducer;
    // Fetch it right before the request: another device may have requested an invoice with other data since the form
    // was opened. That must not look like the result of this request.
    const before = invoiceBefore ?? (await dispatch(fetchInvoiceNumber(sent)));
    const result = await dispatch(mutate(postInvoice(sent), { wasApplied: () => hasNewInvoice(sent, before) }));
    const isUnclear = result.is === 'networkError';
    dispatch(setStateRequestInvoice({ prop: 'invoiceBefore', value: isUnclear ? before : undefined }));
    if (result.is !== 'done') return undefined;
    const { data = {} } = result;
    if (data.code === undefined || data.code === '0') return data;
    AlertManager.singleAlert(data.message || strings('error.server400'));
    return undefined;
  };

/**
 * Validates and sends a form, unless one is being sent. Returns `undefined` if that fails, or if another form has been
 * opened meanwhile.
 */
const validateAndSend =
  (
    sent: InvoiceRequest & RequestInvoiceParams,
    validate: FormValidator,
  ): AppThunk<Promise<InvoiceResponse | undefined>> =>
  async (dispatch, getState) => {
    if (getState().RequestInvoiceReducer.isLoading) return undefined;
    const form = getFormPurchase(getState());
    const isFormOpen = () => form === getFormPurchase(getState());
    dispatch(setLoadingState(true));
    try {
      const errors = await validate(sent);
      if (isFormOpen()) dispatch(requestInvoiceFailed(errors ?? undefined));
      if (errors) return undefined;
      const response = await dispatch(postInvoiceRequest(sent));
      return isFormOpen() ? response : undefined;
    } finally {
      if (isFormOpen()) dispatch(setLoadingState(false));
    }
  };

const createResultStep =
  ({ message }: InvoiceResponse): NextStep =>
  () =>
    RouteManager.route(RouteManager.requestInvoiceResult, { type: 'replace', message });

/**
 * Requests an invoice with the tax id only. The next step is the complete form if the backend doesn't know the tax id,
 * otherwise the confirmation.
 */
export const apiPostRequestInvoiceDni =
  (purchase: RequestInvoiceParams): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const { dni } = getState().RequestInvoiceReducer;
    const sent = { ...RequestInvoiceReducer.initial, ...purchase, dni, isNew: undefined };
    const response = await dispatch(validateAndSend(sent, formRequestInfoDni));
    if (!response) return undefined;
    // Restore the tax id that was sent: the customer may have changed the field since.
    dispatch(setStateRequestInvoice({ prop: 'dni', value: dni }));
    dispatch(requestInvoiceDniSuccess(response));
    if (!flag(response.invoice_form?.is_new)) return createResultStep(response);
    return () => RouteManager.route(RouteManager.requestInvoiceForm, { type: 'replace', ...purchase });
  };

/** Requests an invoice with the complete form. */
export const apiPostRequestInvoice =
  (purchase: RequestInvoiceParams): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const response = await dispatch(
      validateAndSend({ ...getState().RequestInvoiceReducer, ...purchase }, formRequestInfo),
    );
    if (!response) return undefined;
    dispatch(requestInvoiceSuccess(response));
    return createResultStep(response);
  };
