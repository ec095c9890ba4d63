export { ScanRecentScreen } from './scan/ScanRecentScreen';
export { ScanScreen } from './scan/ScanScreen';
