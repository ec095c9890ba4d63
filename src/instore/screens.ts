export { VemoTurnScreen } from './queueTurn/VemoTurnScreen';
export { ScanRecentScreen } from './scan/ScanRecentScreen';
export { ScanScreen } from './scan/ScanScreen';
export { ShopCheckoutScreen } from './shops/ShopCheckoutScreen';
