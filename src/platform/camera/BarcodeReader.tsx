import { CameraView } from 'expo-camera';
import { useRef } from 'react';
import type { BarcodeReaderComponent } from './types';

/** Digits in a product's barcode. iPhones omit a leading zero. */
const EAN13_LENGTH = 13;

export const BarcodeReader: BarcodeReaderComponent = ({ codeType, onRead, onFailed, style }) => {
  const isDone = useRef(false);
  return (
    <CameraView
      barcodeScannerSettings={{ barcodeTypes: [codeType] }}
      facing="back"
      // Android shortens `data` for display, `raw` is complete. iPhones only have `data`.
      onBarcodeScanned={({ data, raw: code = data }) => {
        if (isDone.current) return;
        isDone.current = true;
        onRead(codeType === 'ean13' ? code.padStart(EAN13_LENGTH, '0') : code);
      }}
      onMountError={onFailed}
      style={style}
    />
  );
};
