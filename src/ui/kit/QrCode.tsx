import { Suspense } from 'react';
import { View } from 'react-native';
import type { QRCodeProps } from 'react-native-qrcode-svg';
import { lazyComponent } from '@/app/router/lazyScreen';

const QrDrawing = lazyComponent('QrDrawing');

/** QR code that is generated on the device. Reserves its space while the generator loads. */
export const QrCode = ({ size, ...props }: QRCodeProps & { size: number }) => (
  <Suspense fallback={<View style={{ width: size, height: size }} />}>
    <QrDrawing size={size} {...props} />
  </Suspense>
);
