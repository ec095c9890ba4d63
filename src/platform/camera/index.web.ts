import { prepareZXingModule } from 'barcode-detector';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

// Browsers that don't know barcodes load a decoder. It comes with the app, not from somebody else's server.
prepareZXingModule({ overrides: { locateFile: () => decoder } });

export { BarcodeReader } from './BarcodeReader';
