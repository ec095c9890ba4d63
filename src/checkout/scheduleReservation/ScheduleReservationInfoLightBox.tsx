import { useEffect } from 'react';
import { useClose } from '@/app/router/useClose';
import { useAppSelector } from '@/app/store';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { ScheduleSheet } from './ScheduleSheet';
import { describeHold } from './reservation.rules';

/** Says that the hour is held anew. Without an hour there is nothing to say. */
export function ScheduleReservationInfoLightBox() {
  const close = useClose();
  const hold = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const minutes = useAppSelector(({ AppReducer }) => AppReducer.timeScheduleReservation);
  const isGone = !hold.scheduleSelect;
  useEffect(() => {
    if (isGone) close();
  }, [close, isGone]);
  if (isGone) return null;

  const message = strings('lightboxSchedule.messageRenew', { min: minutes ?? '' });
  const { time, way } = describeHold(hold);
  return (
    <ScheduleSheet news={message}>
      <VemoText center color={Colors.black}>
        {message}
      </VemoText>
      <VemoText center color={Colors.black} fontWeight="700">
        {`${time}\n${way}`}
      </VemoText>
    </ScheduleSheet>
  );
}
