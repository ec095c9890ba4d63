/*
 * Collects the reducers of the orders area in one tuple, so that they can be handled together.
 */
import { RequestInvoiceReducer } from './invoice/requestInvoice.state';
import { OrdersReducer } from './orders/orders.state';
import { PaperTicketReducer } from './paperTicket/paperTicket.state';
import { RatingReducer } from './rating/rating.state';
import { RatingHomeServiceReducer } from './rating/ratingHomeService.state';
import { DigitalTicketReducer } from './tickets/digitalTicket.state';
import { TrackingDeliveryReducer } from './tracking/trackingDelivery.state';

/**
 * `as const` keeps the exact type of each element. Selectors read the state under these names,
 * such as `DigitalTicketReducer`.
 */
export const ordersSlices = [
  DigitalTicketReducer,
  OrdersReducer,
  PaperTicketReducer,
  RatingReducer,
  RatingHomeServiceReducer,
  RequestInvoiceReducer,
  TrackingDeliveryReducer,
] as const;
