import { CameraView, useCameraPermissions } from 'expo-camera';
import { useRef } from 'react';
import type { BarcodeReaderComponent } from './types';

export const BarcodeReader: BarcodeReaderComponent = ({ reads, onRead, refused, style }) => {
  const [permission] = useCameraPermissions({ request: true });
  const isDone = useRef(false);
  if (!permission) return null;
  if (!permission.granted) return refused;
  return (
    <CameraView
      barcodeScannerSettings={{ barcodeTypes: [reads] }}
      facing="back"
      onBarcodeScanned={({ data }) => {
        if (isDone.current) return;
        isDone.current = true;
        onRead(data);
      }}
      style={style}
    />
  );
};
