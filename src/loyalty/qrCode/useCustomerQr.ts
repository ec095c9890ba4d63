import { useAppSelector } from '@/app/store';
import { qrUrlOf } from './qrPicture';

/** QR code that identifies the customer at the till. It may still be unknown just after the login. */
export const useCustomerQr = () => ({
  imageQr: useAppSelector((state) => qrUrlOf(state, 'users', state.UserExtraInfoReducer.qrId)),
  qrAccessToken: useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? ''),
  offlineQrId: useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId),
});
