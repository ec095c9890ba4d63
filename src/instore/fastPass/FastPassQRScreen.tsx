import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CardCode } from '@/loyalty/qrCode/CardCode';
import { customerQr, qrAddressOf } from '@/loyalty/qrCode/qrPicture';
import { DateHelper } from '@/ui/format/DateHelper';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { addressOf, searchMyShop } from '../shops/shops.rules';
import { FastPassPage } from './FastPassPage';
import { apiDetFastPassBook } from './fastPassBooking.actions';

/** The scene has no use once its booking is cancelled or over. */
function useCloseWithBooking(isActive: boolean) {
  const close = useClose();
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (wasActive.current && !isActive) close();
    wasActive.current = isActive;
  }, [close, isActive]);
}

function Code() {
  const token = useAppSelector(({ AppReducer }) => AppReducer.qrAccessToken ?? '');
  const address = useAppSelector((state) => qrAddressOf(state, 'fast_pass', state.FastPassReducer.qr ?? ''));
  return <CardCode source={address ? customerQr(address, token) : undefined} style={styles.code} />;
}

function Details() {
  const { bookedAt, people, timeslot } = useAppSelector(({ FastPassReducer }) => FastPassReducer);
  const shop = useAppSelector(({ ShopReducer }) => searchMyShop(ShopReducer.data, timeslot?.parent_store));
  const lines = [
    DateHelper.formatDateTime(bookedAt, 'dddd DD MMMM YYYY'),
    strings(people === 1 ? 'fastPass.onePeople' : 'fastPass.twoPeople', { people: people ?? '' }),
    timeslot && `${timeslot.start_time} - ${timeslot.end_time}`,
    shop && addressOf(shop),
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

/** The code that opens a shop's door at the booked time. */
export function FastPassQRScreen() {
  const dispatch = useAppDispatch();
  const isActive = useAppSelector(({ FastPassReducer }) => FastPassReducer.isActive);
  const isCancelling = useAppSelector(({ FastPassReducer }) => FastPassReducer.isLoadingDelFastPassBook);
  const isKnown = useAppSelector(({ FastPassReducer }) => FastPassReducer.id !== null);
  useCloseWithBooking(isActive);
  return (
    <FastPassPage>
      <Code />
      {isKnown && (
        <>
          <Details />
          <VemoButton
            buttonText={strings('button.cancel')}
            loading={isCancelling}
            onPress={() => void dispatch(apiDetFastPassBook())}
            type={ButtonType.OUTLINED}
          />
        </>
      )}
    </FastPassPage>
  );
}

const styles = StyleSheet.create({
  code: { width: '100%', height: 0.4 * Style.DEVICE_HEIGHT },
  details: { flexGrow: 1, gap: 6 },
});
