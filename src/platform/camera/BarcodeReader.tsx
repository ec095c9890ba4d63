import { CameraView } from 'expo-camera';
import { useRef } from 'react';
import type { BarcodeReaderComponent } from './types';

export const BarcodeReader: BarcodeReaderComponent = ({ reads, onRead, onFailed, style }) => {
  const isDone = useRef(false);
  return (
    <CameraView
      barcodeScannerSettings={{ barcodeTypes: [reads] }}
      facing="back"
      onBarcodeScanned={({ data }) => {
        if (isDone.current) return;
        isDone.current = true;
        onRead(data);
      }}
      onMountError={onFailed}
      style={style}
    />
  );
};
