import type { Id } from '@/api/parser';
import { AnalyticsEventType, analytics360 } from '@/app/analytics';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { DateHelper } from '@/ui/format/DateHelper';
import type { RequestInvoiceParams } from '../scenes';
import { getPurchaseDate } from '../orders/orders.rules';
import type { PurchaseBase } from '../orders/orders.state';

export type PurchaseToInvoice = Omit<RequestInvoiceParams, 'day'> & {
  purchase: PurchaseBase;
  /** The backend's id of the purchase, for analytics only. */
  id?: Id;
};

/** Opens the invoice form, or shows a message if the deadline for invoices has passed. */
export const openInvoiceForm =
  ({ purchase, id = '', ...params }: PurchaseToInvoice): AppThunk =>
  (dispatch, getState) => {
    const { expiration_days, expired_message = '' } = getState().AppReducer.invoiceFormData ?? {};
    const days = Number(expiration_days);
    if (days && DateHelper.getDaysSince(purchase.created_at, 'DD/MM/YYYY HH:mm:ss') > days) {
      AlertManager.singleAlert(expired_message);
      return;
    }
    void dispatch(analytics360({ tag: AnalyticsEventType.AnalyticsEventRequestInvoiceClick, rating: id }));
    RouteManager.route(RouteManager.requestInvoiceGroup, { ...params, day: getPurchaseDate(purchase) });
  };
