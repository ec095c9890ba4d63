import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type LoadResults, withoutMessage } from '@/api/result';
import { isRefusal } from '@/api/showError';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useClose } from '@/app/router/useClose';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { CardQrCode } from '@/loyalty/qrCode/CardQrCode';
import { getQrImageSource, getQrImageUrl } from '@/loyalty/qrCode/qrImage';
import { DateHelper } from '@/ui/format/DateHelper';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { formatShopAddress, searchMyShop } from '../shops/shops.rules';
import { FastPassPage } from './FastPassPage';
import { apiGetFastPassBook } from './fastPass.actions';
import { apiDetFastPassBook } from './fastPassBooking.actions';
import { formatTimeslot } from './timeslot.rules';

/**
 * Returns true once there is a booking, and still after its end. Closes the screen when the booking is cancelled or
 * over.
 */
function useCloseWhenBookingEnds(): boolean {
  const close = useClose();
  const isActive = useAppSelector(({ FastPassReducer }) => FastPassReducer.isActive);
  const [wasActive, setWasActive] = useState(isActive);
  if (isActive && !wasActive) setWasActive(true);
  useEffect(() => {
    if (wasActive && !isActive) close();
  }, [close, isActive, wasActive]);
  return wasActive;
}

/**
 * Fetches the booking, for example if a push message opens the screen before the booking is loaded, or after it is
 * over.
 */
function BookingLoader() {
  const [message, setMessage] = useState('');
  const load = useCallback(
    (): AppThunk<Promise<LoadResults>> => async (dispatch) => {
      const result = await dispatch(apiGetFastPassBook(true));
      if (isRefusal(result)) setMessage(result.message);
      return withoutMessage(result);
    },
    [],
  );
  return <LoadStatus {...useLoadOnFocus(load)} refused={message} />;
}

function BookingQrCode() {
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  const url = useAppSelector((state) => getQrImageUrl(state, 'fast_pass', state.FastPassReducer.qr ?? ''));
  return <CardQrCode source={url ? getQrImageSource(url, token) : undefined} style={styles.code} />;
}

function BookingDetails() {
  const { bookedAt, people, timeslot } = useAppSelector(({ FastPassReducer }) => FastPassReducer);
  const shop = useAppSelector(({ ShopReducer }) => searchMyShop(ShopReducer.data, timeslot?.parent_store));
  const lines = [
    DateHelper.formatDateTime(bookedAt, 'dddd DD MMMM YYYY'),
    strings(people === 1 ? 'fastPass.onePeople' : 'fastPass.twoPeople', { people: people ?? '' }),
    timeslot && formatTimeslot(timeslot),
    shop && formatShopAddress(shop),
  ];
  return (
    <View style={styles.details}>
      <VemoText accessibilityRole="header" center fontWeight="700" size="h5">
        {shop?.name}
      </VemoText>
      {lines.filter(Boolean).map((line) => (
        <VemoText center key={line}>
          {line}
        </VemoText>
      ))}
    </View>
  );
}

/** The booking: its QR code for the shop's entrance, its details and a button to cancel it. */
export function FastPassQRScreen() {
  const dispatch = useAppDispatch();
  const isCancelling = useAppSelector(({ FastPassReducer }) => FastPassReducer.isLoadingDelFastPassBook);
  const hasBooking = useCloseWhenBookingEnds();
  return (
    <FastPassPage>
      {hasBooking ? (
        <>
          <BookingQrCode />
          <BookingDetails />
          <VemoButton
            buttonText={strings('button.cancel')}
            loading={isCancelling}
            onPress={() => void dispatch(apiDetFastPassBook())}
            type={ButtonType.OUTLINED}
          />
        </>
      ) : (
        <BookingLoader />
      )}
    </FastPassPage>
  );
}

const styles = StyleSheet.create({
  code: { width: '100%', height: 0.4 * Style.DEVICE_HEIGHT },
  details: { flexGrow: 1, gap: 6 },
});
