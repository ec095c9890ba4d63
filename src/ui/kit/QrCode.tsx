import { Suspense } from 'react';
import { View } from 'react-native';
import type { QRCodeProps } from 'react-native-qrcode-svg';
import { lazyScreen } from '@/app/router/load';

/** Few customers ever see a code: what draws it isn't there at the start. */
const QrDrawing = lazyScreen('QrDrawing');

/** A QR code that is drawn on the phone. Its place is kept until it is there. */
export const QrCode = ({ size, ...props }: QRCodeProps & { size: number }) => (
  <Suspense fallback={<View style={{ width: size, height: size }} />}>
    <QrDrawing size={size} {...props} />
  </Suspense>
);
