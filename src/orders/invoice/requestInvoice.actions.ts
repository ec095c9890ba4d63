import { callApi, showLost } from '@/api/callApi';
import { type InvoiceRequest, postInvoice } from '@/api/orders.endpoints';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { NextStep } from '@/app/router/useNextStep';
import type { AppThunk } from '@/app/store';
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

/** Stands for the form that is open: each has an object of its own. */
let openForm = {};

/** Begins an empty form: what was asked for in an earlier one counts for nothing. */
export const openRequestInvoice = (): AppThunk => (dispatch) => {
  openForm = {};
  dispatch(clearDataRequestInvoice());
};

type Check = (form: InvoiceRequest) => FormError[] | null | Promise<FormError[] | null>;

const post =
  (sent: InvoiceRequest): AppThunk<Promise<InvoiceAnswer | undefined>> =>
  async (dispatch) => {
    let accepted: InvoiceAnswer | undefined;
    await dispatch(
      callApi((onError, onSuccess) => postInvoice(sent, onError, onSuccess), {
        onSuccess: (answer) => {
          if ((answer.code ?? '0') === '0') accepted = answer;
          else AlertManager.singleAlert(answer.message || strings('error.server400'));
        },
        onLost: showLost,
      }),
    );
    return accepted;
  };

/** Sends a form once it is right. Resolves to the answer when the backend has accepted it, and the form is still there. */
const send =
  (sent: InvoiceRequest, check: Check): AppThunk<Promise<InvoiceAnswer | undefined>> =>
  async (dispatch, getState) => {
    if (getState().RequestInvoiceReducer.isLoading) return undefined;
    const form = openForm;
    const isOpen = () => form === openForm;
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
