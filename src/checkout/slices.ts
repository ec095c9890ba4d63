/*
 * Gathers the checkout's reducers into one readonly tuple, in which `as const` keeps the type of
 * each entry instead of widening them to a plain array.
 */
import { CheckoutReducer } from './checkout/checkout.state';
import { CorrivelaReducer } from './corrivela/corrivela.state';
import { PaymentDataReducer } from './paymentData/paymentData.state';
import { PostalCodeReducer } from './postalCode/postalCode.state';
import { ScheduleReservationReducer } from './scheduleReservation/scheduleReservation.state';

export const checkoutSlices = [
  CheckoutReducer,
  CorrivelaReducer,
  PaymentDataReducer,
  PostalCodeReducer,
  ScheduleReservationReducer,
] as const;
