export type * from './types';
export { BarcodeReader } from './BarcodeReader';
