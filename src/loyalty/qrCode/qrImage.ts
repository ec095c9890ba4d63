import type { QrPaths } from '@/app/configuration/globalConfig';
import type { RootState } from '@/app/store';

export const getImageCodeQR = (host?: string | null, qrPath = '', kindPath = '', fileName = ''): string =>
  `${host ?? ''}${qrPath}/${kindPath}/${fileName}`;

/** URL of a QR code's image; '' without a file name. */
export const getQrImageUrl = ({ AppReducer }: RootState, kind: keyof QrPaths, fileName?: string): string => {
  const { imagesBaseHost, imagesPaths, qrPaths } = AppReducer;
  return fileName ? getImageCodeQR(imagesBaseHost, imagesPaths?.qr, qrPaths?.[kind], fileName) : '';
};

/**
 * Image source of all QR codes except those of `getGiftOrFuelCardQrSource`. The server requires a token, which is in the app's
 * configuration.
 */
export const getQrImageSource = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth = ${token}`, vmauth: token },
});

/**
 * Image source of the QR code of a gift card or of the fuel partner's card. Unlike in `getQrImageSource`, the cookie
 * contains no spaces.
 */
export const getGiftOrFuelCardQrSource = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth=${token}`, vmauth: token },
});
