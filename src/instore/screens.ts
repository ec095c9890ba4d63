export { ShopCheckoutScreen } from './shops/ShopCheckoutScreen';
