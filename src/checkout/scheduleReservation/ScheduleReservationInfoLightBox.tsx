/*
 * Confirms a renewal in a banner, with one message serving both as the banner's own message and as
 * visible text, above the time and method of the slot. All of it comes from the store, so a
 * cleared selection empties the box at once.
 */
import { useEffect } from 'react';
import { useClose } from '@/app/router/useClose';
import { useAppSelector } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { ReservationBanner } from './ReservationBanner';
import { describeSelectedSlot } from './reservation.rules';

/** Shows that the reservation was renewed. Closes itself if no time slot is selected any more. */
export function ScheduleReservationInfoLightBox() {
  const close = useClose();
  const reservation = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const minutes = useAppSelector(({ AppReducer }) => AppReducer.timeScheduleReservation);
  const isReleased = !reservation.scheduleSelect;
  // Closing is a side effect and has to wait until after the render; until then the box renders
  // nothing.
  useEffect(() => {
    if (isReleased) close();
  }, [close, isReleased]);
  // Stays below the hooks, which must run on every render, and above describeSelectedSlot, which
  // is then called only with a selected slot.
  if (isReleased) return null;

  const message = strings('lightboxSchedule.messageRenew', { min: minutes ?? '' });
  const { time, method } = describeSelectedSlot(reservation);
  return (
    <ReservationBanner message={message}>
      <VemoText center color={Colors.black}>
        {message}
      </VemoText>
      <VemoText center color={Colors.black} fontWeight="700">
        {`${time}\n${method}`}
      </VemoText>
    </ReservationBanner>
  );
}
