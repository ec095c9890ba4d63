import { isSameId } from '@/api/parser';
import { fetchQuery } from '@/api/fetchQuery';
import { mutate } from '@/api/mutate';
import { type InvoiceRequest, getPurchases, postInvoice } from '@/api/orders.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk, RootState } from '@/app/store';
import type { FormError } from '@/ui/forms/formError';
import { formRequestInfo, formRequestInfoDni } from '@/ui/forms/rules/orders.rules';
import { strings } from '@/ui/texts';
import type { RequestInvoiceParams } from '../scenes';
import {
  type InvoiceAnswer,
  RequestInvoiceReducer,
  clearDataRequestInvoice,
  requestInvoiceDniSuccess,
  requestInvoiceFailed,
  requestInvoiceSuccess,
  setLoadingState,
  setStateRequestInvoice,
} from './requestInvoice.state';

const openForm = (state: RootState) => state.RequestInvoiceReducer.purchase;

// Whether there is an invoice

/** The number of a purchase's invoice: an empty text without one, nothing when that can't be read. */
const readInvoice =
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

/** Whether the purchase has got an invoice since its form was opened. */
const hasNewInvoice =
  (purchase: RequestInvoiceParams, before: string | undefined): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    if (before === undefined) return false;
    const invoice = await dispatch(readInvoice(purchase));
    return invoice === undefined ? undefined : invoice !== before;
  };

// Requesting an invoice

/** Begins an empty form: what was asked for in an earlier one counts for nothing. */
export const openRequestInvoice =
  (purchase: RequestInvoiceParams): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(clearDataRequestInvoice(purchase));
    const form = openForm(getState());
    const value = await dispatch(readInvoice(purchase));
    if (openForm(getState()) === form) dispatch(setStateRequestInvoice({ prop: 'invoiceBefore', value }));
  };

type Check = (form: InvoiceRequest) => FormError[] | null | Promise<FormError[] | null>;

const post =
  (sent: InvoiceRequest & RequestInvoiceParams): AppThunk<Promise<InvoiceAnswer | undefined>> =>
  async (dispatch, getState) => {
    const { invoiceBefore } = getState().RequestInvoiceReducer;
    const result = await dispatch(mutate(postInvoice(sent), { wasApplied: () => hasNewInvoice(sent, invoiceBefore) }));
    if (result.is !== 'done') return undefined;
    const { data = {} } = result;
    if (data.code === undefined || data.code === '0') return data;
    AlertManager.singleAlert(data.message || strings('error.server400'));
    return undefined;
  };

/** Sends a form once it is right. Resolves to the answer when the backend has accepted it, and the form is still there. */
const send =
  (sent: InvoiceRequest & RequestInvoiceParams, check: Check): AppThunk<Promise<InvoiceAnswer | undefined>> =>
  async (dispatch, getState) => {
    if (getState().RequestInvoiceReducer.isLoading) return undefined;
    const form = openForm(getState());
    const isOpen = () => form === openForm(getState());
    dispatch(setLoadingState(true));
    try {
      const errors = await check(sent);
      if (isOpen()) dispatch(requestInvoiceFailed(errors ?? undefined));
      if (errors) return undefined;
      const answer = await dispatch(post(sent));
      return isOpen() ? answer : undefined;
    } finally {
      if (isOpen()) dispatch(setLoadingState(false));
    }
  };

const result =
  ({ message }: InvoiceAnswer): NextStep =>
  () =>
    RouteManager.route(RouteManager.requestInvoiceResult, { type: 'replace', message });

/** Asks for an invoice by the tax id alone. One that the backend doesn't know yet takes the whole form. */
export const apiPostRequestInvoiceDni =
  (purchase: RequestInvoiceParams): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const { dni } = getState().RequestInvoiceReducer;
    const sent = { ...RequestInvoiceReducer.initial, ...purchase, dni, isNew: undefined };
    const answer = await dispatch(send(sent, formRequestInfoDni));
    if (!answer) return undefined;
    // The customer may have typed on meanwhile.
    dispatch(setStateRequestInvoice({ prop: 'dni', value: dni }));
    dispatch(requestInvoiceDniSuccess(answer));
    if (!answer.invoice_form?.is_new) return result(answer);
    return () => RouteManager.route(RouteManager.requestInvoiceForm, { type: 'replace', ...purchase });
  };

/** Asks for an invoice with all that the form holds. */
export const apiPostRequestInvoice =
  (purchase: RequestInvoiceParams): AppThunk<Promise<NextStep | undefined>> =>
  async (dispatch, getState) => {
    const answer = await dispatch(send({ ...getState().RequestInvoiceReducer, ...purchase }, formRequestInfo));
    if (!answer) return undefined;
    dispatch(requestInvoiceSuccess(answer));
    return result(answer);
  };
