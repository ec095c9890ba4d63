export type * from './types';
export { BarcodeReader } from './BarcodeReader';
export { useCameraAccess } from './useCameraAccess';
