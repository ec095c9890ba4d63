import type { ComponentType, ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type BarcodeReaderProps = {
  /** A product's barcode, or a QR code. */
  reads: 'ean13' | 'qr';
  /** Gets the first code that the camera sees. For another one the reader is drawn anew. */
  onRead: (text: string) => void;
  /** Shown in the picture's place when the customer doesn't allow the camera. */
  refused: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** What the back camera sees. It asks for the camera when it is first drawn. */
export type BarcodeReaderComponent = ComponentType<BarcodeReaderProps>;
