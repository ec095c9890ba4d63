import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CameraAccess = {
  /** Undefined while the customer is being asked. */
  isAllowed: boolean | undefined;
  /** Else only the phone's settings help who has refused. */
  canAsk: boolean;
  /** Asks again, or opens those settings. */
  ask: () => void;
};

/** Whether the app may use the camera. Who has never been asked is asked at once. */
export type UseCameraAccess = () => CameraAccess;

export type BarcodeReaderProps = {
  /** A product's barcode, or a QR code. */
  reads: 'ean13' | 'qr';
  /** Gets the first code that the camera sees. For another one the reader is drawn anew. */
  onRead: (text: string) => void;
  /** The camera doesn't start. */
  onFailed: () => void;
  style?: StyleProp<ViewStyle>;
};

/** What the back camera sees. The app must be allowed to use it. */
export type BarcodeReaderComponent = ComponentType<BarcodeReaderProps>;
