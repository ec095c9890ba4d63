import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type CameraAccess = {
  /** `undefined` until the customer's answer is known. */
  isAllowed: boolean | undefined;
  /** False if the phone doesn't ask any more: the permission can only be changed in its settings. */
  canAsk: boolean;
  /** Asks for permission again, or opens the phone's settings. */
  requestAccess: () => void;
};

/** Returns whether the app may use the camera. Asks customers who have never been asked. */
export type UseCameraAccess = () => CameraAccess;

export type BarcodeReaderProps = {
  /** Barcode of a product, or QR code. */
  codeType: 'ean13' | 'qr';
  /** Called with the first code only. Give the component another `key` to read the next one. */
  onRead: (text: string) => void;
  /** Called if the camera doesn't start. */
  onFailed: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Shows the camera's image and reads a code. Needs the permission of `useCameraAccess`. */
export type BarcodeReaderComponent = ComponentType<BarcodeReaderProps>;
