import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

// Decoder for browsers that can't read barcodes. It is part of the app: the package would load it from a foreign
// server.
void import('barcode-detector').then(({ prepareZXingModule }) =>
  prepareZXingModule({ overrides: { locateFile: () => decoder } }),
);

export { BarcodeReader } from './BarcodeReader';
export { useCameraAccess } from './useCameraAccess';
