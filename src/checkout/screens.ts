export { PaymentDataScreen } from './paymentData/PaymentDataScreen';
export { LightBoxShops } from './postalCode/LightBoxShops';
export { PostalCodeScreen } from './postalCode/PostalCodeScreen';
export { ReplacementCriteriaScreen } from './result/ReplacementCriteriaScreen';
