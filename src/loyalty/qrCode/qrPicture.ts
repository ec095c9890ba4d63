import type { QrPaths } from '@/app/configuration/globalConfig';
import type { RootState } from '@/app/store';

export const getImageCodeQR = (host?: string | null, qrPath = '', kindPath = '', fileName = ''): string =>
  `${host ?? ''}${qrPath}/${kindPath}/${fileName}`;

/** Where the backend keeps the picture of a code; nothing for who has none. */
export const qrAddressOf = ({ AppReducer }: RootState, kind: keyof QrPaths, fileName?: string): string => {
  const { imagesBaseHost, imagesPaths, qrPaths } = AppReducer;
  return fileName ? getImageCodeQR(imagesBaseHost, imagesPaths?.qr, qrPaths?.[kind], fileName) : '';
};

/** The picture of a customer's own code: nobody gets it without the configuration's token. */
export const customerQr = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth = ${token}`, vmauth: token },
});

/** The picture of a card's code. Here the cookie has no blanks. */
export const cardQr = (uri: string, token: string) => ({
  uri,
  headers: { Cookie: `velmarket-auth=${token}`, vmauth: token },
});
