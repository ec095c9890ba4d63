import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

// Browsers that don't know barcodes load a decoder. It comes with the app, not from somebody else's server.
void import('barcode-detector').then(({ prepareZXingModule }) =>
  prepareZXingModule({ overrides: { locateFile: () => decoder } }),
);

export { BarcodeReader } from './BarcodeReader';
export { useCameraAccess } from './useCameraAccess';
