import { CameraView } from 'expo-camera';
import { useRef } from 'react';
import type { BarcodeReaderComponent } from './types';

/** iPhones leave out the zero with which some of them begin. */
const PRODUCT_DIGITS = 13;

export const BarcodeReader: BarcodeReaderComponent = ({ reads, onRead, onFailed, style }) => {
  const isDone = useRef(false);
  return (
    <CameraView
      barcodeScannerSettings={{ barcodeTypes: [reads] }}
      facing="back"
      // Android's `data` is for people's eyes, and may leave some of the code out. An iPhone has nothing else.
      onBarcodeScanned={({ data, raw: code = data }) => {
        if (isDone.current) return;
        isDone.current = true;
        onRead(reads === 'ean13' ? code.padStart(PRODUCT_DIGITS, '0') : code);
      }}
      onMountError={onFailed}
      style={style}
    />
  );
};
