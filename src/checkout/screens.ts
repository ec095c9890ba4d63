export { LightBoxShops } from './postalCode/LightBoxShops';
export { PostalCodeScreen } from './postalCode/PostalCodeScreen';
