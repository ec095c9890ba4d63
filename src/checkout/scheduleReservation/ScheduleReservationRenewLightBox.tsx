/*
 * Starts a renewal from a banner and closes once the backend has answered, whether it renewed or
 * refused. A network error calls neither callback, so the box stays for another try. The loading
 * flag marks the banner as busy and the button as loading while the request runs.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ReservationBanner } from './ReservationBanner';
import { apiPutRenewScheduleReservation } from './reservation.actions';
import { canRenew } from './reservation.rules';

/**
 * Offers to renew the reservation shortly before it expires. Closes itself if the reservation is cleared meanwhile, for
 * example because an order has used the time slot.
 */
export function ScheduleReservationRenewLightBox() {
  const dispatch = useAppDispatch();
  // Serves both outcomes of the renewal. On success it runs before the notice opens, so it removes
  // this box and not the notice.
  const close = useClose();
  const { isLoadingRenew, scheduleReservation } = useAppSelector((state) => state.ScheduleReservationReducer);
  const maxRenewals = useAppSelector(({ AppReducer }) => AppReducer.timeslotRenewMax);
  const message = strings('lightboxSchedule.messageExpire');
  // Watches the reservation itself, not the selected slot, because the reservation is what gets
  // renewed.
  const isReleased = !scheduleReservation;
  useEffect(() => {
    if (isReleased) close();
  }, [close, isReleased]);
  // The content is still drawn once between the release and the closing, so canRenew has to accept
  // a missing reservation.
  return (
    <ReservationBanner isBusy={isLoadingRenew} message={message}>
      <VemoText center color={Colors.black}>
        {message}
      </VemoText>
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.renew')}
        disabled={!canRenew(scheduleReservation, maxRenewals)}
        fullWidth={false}
        loading={isLoadingRenew}
        onPress={() => void dispatch(apiPutRenewScheduleReservation({ onRenewed: close, onRefused: close }))}
        type="outlined"
      />
    </ReservationBanner>
  );
}

const styles = StyleSheet.create({ button: { paddingHorizontal: Style.PADDING3 } });
