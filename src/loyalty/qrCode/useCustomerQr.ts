import { useAppSelector } from '@/app/store';
import { qrAddressOf } from './qrPicture';

/** The code that tells a till who buys, as far as it is known: just after the login it isn't. */
export const useCustomerQr = () => ({
  imageQr: useAppSelector((state) => qrAddressOf(state, 'users', state.UserExtraInfoReducer.qrId)),
  qrAccessToken: useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? ''),
  offlineQrId: useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.offlineQrId),
});
