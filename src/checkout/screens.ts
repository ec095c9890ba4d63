export { CheckoutScreen } from './checkout/CheckoutScreen';
export { PaymentDataScreen } from './paymentData/PaymentDataScreen';
export { LightBoxShops } from './postalCode/LightBoxShops';
export { PostalCodeScreen } from './postalCode/PostalCodeScreen';
export { ScheduleReservationInfoLightBox } from './scheduleReservation/ScheduleReservationInfoLightBox';
export { ScheduleReservationRenewLightBox } from './scheduleReservation/ScheduleReservationRenewLightBox';
export { ScheduleReservationScreen } from './scheduleReservation/ScheduleReservationScreen';
export { ReplacementCriteriaScreen } from './result/ReplacementCriteriaScreen';
