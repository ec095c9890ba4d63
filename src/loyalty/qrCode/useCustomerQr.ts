import { useAppSelector } from '@/app/store';
import { getQrImageUrl } from './qrImage';

/** QR code that identifies the customer at the till. It may still be unknown just after the login. */
export const useCustomerQr = () => ({
  imageQr: useAppSelector((state) => getQrImageUrl(state, 'users', state.UserExtraInfoReducer.qrId)),
  qrAccessToken: useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? ''),
  offlineQrId: useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId),
});
