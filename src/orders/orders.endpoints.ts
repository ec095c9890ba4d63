import type { Session } from '@/account/session/session.rules';
import { endpoint } from '@/api/endpoint';
import { type Id, listOf, record, text } from '@/api/parser';
import { apiVersion, apiPathWithoutVersion, apiPath } from '@/api/path';
import { type StatusBody, parseSuccess } from '@/api/statusBody';
import { parseCart } from '@/catalog/cart/cart.parser';
import type { NumberLike } from '@/catalog/product/product.state';
import { parseCheckoutInfo } from '@/loyalty/wallet/walletCheckout.parser';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { parseInvoiceResponse } from './invoice/requestInvoice.parser';
import type { RequestInvoiceState } from './invoice/requestInvoice.state';
import type { CustomerOrders, Order } from './orders/orders.state';
import { parsePaperTicket } from './paperTicket/paperTicket.parser';
import { parseOrder } from './purchase/purchase.parser';
import { parseQuestionnaire, parseRatingResults } from './rating/rating.parser';
import { parsePurchaseMonths, parsePurchases, parseTicket } from './tickets/ticket.parser';

// Online orders

const parseOrders = record<CustomerOrders>({}, { orders: listOf(parseOrder) });

export const getCustomerOrders = endpoint(parseOrders)('GET_CUSTOMER_ORDERS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/orders`,
  token: UserReducer.accessToken,
}));

/** The app uses this request, not `getCustomerOrders`. */
export const getCustomerOrdersList = endpoint(parseOrders)(
  'GET_CUSTOMER_ORDERS_LIST',
  'GET',
  (_state, { accessToken, storeCode }: Session) => ({
    path: apiPath(storeCode)`customer/ordersList`,
    token: accessToken,
  }),
);

type WantedOrder = { order?: Pick<Order, 'increment_id'> | null; incrementId?: Id };

export const getCustomerOrder = endpoint(parseOrder)(
  'GET_CUSTOMER_ORDER',
  'GET',
  ({ UserReducer }, { order, incrementId }: WantedOrder) => ({
    path: apiPath(UserReducer.storeCode)`customer/orders/${order?.increment_id || incrementId}`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches an order's payments with wallet cards. */
export const getOrderInfo = endpoint(parseCheckoutInfo)('GET_ORDER_INFO', 'GET', ({ UserReducer }, orderId: Id) => ({
  path: apiPath(UserReducer.storeCode)`wallet/order/info/${orderId}`,
  token: UserReducer.accessToken,
}));

/** A response without a message counts as a failure. */
export const postCustomerCancelOrder = endpoint(record<StatusBody>({ message: text }))(
  'POST_CUSTOMER_CANCEL_ORDER',
  'POST',
  ({ UserReducer }, orderId: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/cancelorder/${orderId}`,
    token: UserReducer.accessToken,
  }),
);

/** Adds the products of an order to the cart. */
export const postCustomerReOrder = endpoint(parseCart)(
  'POST_CUSTOMER_REORDER',
  'POST',
  ({ UserReducer }, incrementId: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/reorder/${incrementId}?fw=list`,
    token: UserReducer.accessToken,
  }),
);

// Purchases and receipts

/** Fetches the years and months in which the customer has bought something. */
export const getDatePurchases = endpoint(parsePurchaseMonths)('GET_DATE_PURCHARSES', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`customer/date_purchases`,
  token: UserReducer.accessToken,
}));

/** Dates are "YYYY-MM-DD". Sends nothing if one is missing. */
export const getPurchases = endpoint(parsePurchases)(
  'GET_PURCHARSES',
  'GET',
  ({ UserReducer }, startDate: string | undefined, endDate: string | undefined) =>
    startDate && endDate
      ? {
          path: apiPath(
            UserReducer.storeCode,
          )`customer/purchases?${apiVersion}&start_date=${startDate}&end_date=${endDate}`,
          token: UserReducer.accessToken,
        }
      : undefined,
);

/** The app uses `getPurchases`, not this request. */
export const getDigitalTickets = endpoint(parsePurchases)('GET_DIGITAL_TICKETS', 'GET', ({ UserReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitaltickets`,
  token: UserReducer.accessToken,
}));

/** Without an id, fetches the receipt with the state's `idDigitalTicket`. */
export const getDigitalTicketById = endpoint(parseTicket)(
  'GET_DIGITAL_TICKET_BY_ID',
  'GET',
  ({ UserReducer, DigitalTicketReducer }, ticketId?: Id) => {
    const id = ticketId || DigitalTicketReducer.idDigitalTicket;
    return {
      path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitalticketdetail/${id}`,
      token: UserReducer.accessToken,
    };
  },
);

export const getDigitalTicketPaperById = endpoint(parsePaperTicket)(
  'GET_DIGITAL_TICKET_PAPER_BY_ID',
  'GET',
  ({ UserReducer }, ticketId: Id) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitalticketpaper/${ticketId}`,
    token: UserReducer.accessToken,
  }),
);

/** Adds a purchase by the scanned code of its paper ticket. */
export const postDigitalTicketAdd = endpoint(parseSuccess)(
  'POST_DIGITAL_TICKET_ADD',
  'POST',
  ({ UserReducer }, ticketCode: string) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/addticket`,
    token: UserReducer.accessToken,
    body: { digitalTicketRequest: { ticket_id: ticketCode } },
  }),
);

/** Adds the products of a purchase in a shop to the cart. */
export const postCustomerReOrderTicket = endpoint(parseCart)(
  'POST_CUSTOMER_REORDER_TICKET',
  'POST',
  ({ UserReducer }, ticketId: Id) => ({
    path: apiPath(UserReducer.storeCode)`customer/reorderticket/${ticketId}`,
    token: UserReducer.accessToken,
  }),
);

// Ratings

/** A customer's answer to one question. Unanswered fields are empty. */
export type QuestionResult = {
  question_id: Id;
  question_text: string;
  rate: NumberLike;
  comment: string;
  employeeId: Id;
  sectionId: Id;
};

/** Fetches the questions about a purchase in a shop. */
export const getRatingPurchase = endpoint(parseQuestionnaire)(
  'GET_RATING_PURCHASE',
  'GET',
  ({ UserReducer }, ticketId: Id) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitalticketrating/${ticketId}`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the customer's answers about a purchase in a shop. */
export const getRatingResult = endpoint(parseRatingResults)(
  'GET_RATING_RESULT',
  'GET',
  ({ UserReducer }, ticketId: Id) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitalticketratingresults/${ticketId}`,
    token: UserReducer.accessToken,
  }),
);

export const postRatingPurchase = endpoint(parseSuccess)(
  'POST_RATING_PURCHASE',
  'POST',
  ({ UserReducer }, ticketId: Id, questionResults: readonly QuestionResult[]) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`customer/digitalticketrating/${ticketId}`,
    token: UserReducer.accessToken,
    body: { questionResultList: { questionResults } },
  }),
);

/** The backend's code for a purchase in a shop (with delivery), or for an online order. */
const purchaseType = (isTicket: boolean) => (isTicket ? 1 : 2);

/** Fetches the questions about a delivery. */
export const getShippingRating = endpoint(parseQuestionnaire)(
  'GET_SHIPPING_RATING',
  'GET',
  ({ UserReducer }, id: Id, isTicket: boolean) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingrating/${id}/${purchaseType(isTicket)}`,
    token: UserReducer.accessToken,
  }),
);

/** Fetches the customer's answers about a delivery. */
export const getShippingRatingResult = endpoint(parseRatingResults)(
  'GET_SHIPPING_RATING_RESULT',
  'GET',
  ({ UserReducer }, id: Id, isTicket: boolean) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingratingresults/${id}/${purchaseType(isTicket)}`,
    token: UserReducer.accessToken,
  }),
);

export const postShippingRating = endpoint(parseSuccess)(
  'POST_SHIPPING_RATING',
  'POST',
  ({ UserReducer }, id: Id, isTicket: boolean, questionResults: readonly QuestionResult[]) => ({
    path: apiPath(UserReducer.storeCode)`customer/shippingrating/${id}/${purchaseType(isTicket)}`,
    token: UserReducer.accessToken,
    body: { questionResultList: { questionResults } },
  }),
);

// Invoices

export type InvoiceRequest = Pick<
  RequestInvoiceState,
  'address' | 'city' | 'dni' | 'email' | 'isNew' | 'name' | 'phone' | 'postalCode'
> & {
  /** The order's or ticket's number that customers see. */
  purchaseId: Id;
  /** 1 for an online order, 0 for a purchase in a shop. */
  online: 0 | 1;
};

export const postInvoice = endpoint(parseInvoiceResponse)(
  'POST_INVOICE',
  'POST',
  async ({ UserReducer }, form: InvoiceRequest) => ({
    path: apiPathWithoutVersion(UserReducer.storeCode)`invoice`,
    token: UserReducer.accessToken,
    body: {
      invoiceForm: {
        order_id: form.purchaseId,
        online: form.online,
        nif: form.dni,
        name: form.name,
        email: form.email,
        street: form.address,
        is_new: form.isNew,
        postcode: form.postalCode,
        city: form.city,
        phone: await toBackendPhone(form.phone),
      },
    },
  }),
);
