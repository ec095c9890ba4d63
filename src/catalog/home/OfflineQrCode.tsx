import QRCode from 'react-native-qrcode-svg';
import { localAssets } from '@/ui/assets';

/** The customer's code, drawn on the phone. */
export const OfflineQrCode = ({ id }: { id: string }) => (
  <QRCode logo={localAssets.icVemo} logoSize={40} size={130} value={id} />
);
