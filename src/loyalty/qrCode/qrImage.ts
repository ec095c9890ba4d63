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
 * Returns the image source of a QR code. Gift cards and the fuel partner's card need `getGiftOrFuelCardQrSource`
 * instead. The server requires a token, which is in the app's configuration.
 */
export const getQrImageSource = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth = ${token}`, vmauth: token },
});

/** Like `getQrImageSource`, but for gift cards and the fuel partner's card: their cookie contains no spaces. */
export const getGiftOrFuelCardQrSource = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth=${token}`, vmauth: token },
});
