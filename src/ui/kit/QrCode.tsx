import { type ComponentType, Suspense, lazy } from 'react';
import { View } from 'react-native';
import type { QRCodeProps } from 'react-native-qrcode-svg';

/** Few customers ever see a code: what draws it loads with the first one. */
const Drawing = lazy<ComponentType<QRCodeProps>>(() =>
  import('react-native-qrcode-svg').catch(() => ({ default: () => null })),
);

/** A QR code that is drawn on the phone. Its place is kept until it is there. */
export const QrCode = ({ size, ...props }: QRCodeProps & { size: number }) => (
  <Suspense fallback={<View style={{ width: size, height: size }} />}>
    <Drawing size={size} {...props} />
  </Suspense>
);
