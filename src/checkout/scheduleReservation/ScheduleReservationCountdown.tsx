/*
 * Draws a selected time slot in three phases with one layout: the phase picks the pair of titles,
 * the source of the time and the two buttons. The phase arrives as a prop, while the slot, the
 * time left and the loading flags are read from the store. The buttons only dispatch; whatever
 * changes comes back through the store, from which ScheduleReservationScreen works out the next
 * phase.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { type PlainTextKey, strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import {
  apiPostCancelScheduleReservation,
  apiPostStartScheduleReservation,
  apiPutRenewScheduleReservation,
} from './reservation.actions';
import {
  type ReservationPhase,
  canRenew,
  formatCountdown,
  describeSelectedSlot,
  getReservationDuration,
} from './reservation.rules';
import { setScheduleReservation } from './scheduleReservation.state';

/**
 * The first key of each pair goes above the slot, the second above the time. A phase without a
 * pair doesn't compile.
 */
const titles = {
  selected: ['scheduleReservation.chosen', 'scheduleReservation.holdFor'],
  reserved: ['scheduleReservation.timeZone', 'scheduleReservation.reservationExpire'],
  expired: ['scheduleReservation.chosen', 'scheduleReservation.over'],
} as const satisfies Record<ReservationPhase, readonly [PlainTextKey, PlainTextKey]>;

type PhaseProps = { phase: ReservationPhase };

function StartOrRenewButton({ phase }: PhaseProps) {
  const dispatch = useAppDispatch();
  // Passed on for a refused renewal only. After a successful one this screen stays and redraws
  // from the store.
  const close = useClose();
  const reservation = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const maxRenewals = useAppSelector(({ AppReducer }) => AppReducer.timeslotRenewMax);
  const { button } = useStoreTheme();
  // Both 'reserved' and 'expired' end up at the renewal, so a reservation can be renewed while it
  // runs and after it is over. With a limit of 1, a reservation whose renew_count is 1 disables
  // the button.
  return phase === 'selected' ? (
    <VemoButton
      buttonColor={button}
      buttonText={strings('button.bookNewSchedule')}
      loading={reservation.isLoadingStart}
      onPress={() => void dispatch(apiPostStartScheduleReservation())}
    />
  ) : (
    <VemoButton
      buttonColor={button}
      buttonText={strings('button.renewNow')}
      disabled={!canRenew(reservation.scheduleReservation, maxRenewals)}
      loading={reservation.isLoadingRenew}
      onPress={() => void dispatch(apiPutRenewScheduleReservation({ onRefused: close }))}
    />
  );
}

function CancelOrBackButton({ phase }: PhaseProps) {
  const dispatch = useAppDispatch();
  const reservation = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const { button, textColor } = useStoreTheme();
  // Without "as const" the type would widen to string and no longer match the button's own set of
  // types.
  const theme = { type: 'outlined', buttonColor: button, buttonTextColor: textColor } as const;
  // Only 'reserved' has a running reservation to release, so only then is a request sent. In the
  // other two phases the button just resets the store. It is disabled while a start request runs,
  // so that the selection can't be dropped before the answer arrives.
  return phase === 'reserved' ? (
    <VemoButton
      {...theme}
      buttonText={strings('button.cancel')}
      loading={reservation.isLoadingCancel}
      onPress={() => void dispatch(apiPostCancelScheduleReservation())}
    />
  ) : (
    <VemoButton
      {...theme}
      buttonText={strings('button.back')}
      disabled={reservation.isLoadingStart}
      onPress={() => dispatch(setScheduleReservation())}
    />
  );
}

/** Shows the selected time slot, and how long it is reserved, or will be if the customer reserves it. */
export function ScheduleReservationCountdown({ phase }: PhaseProps) {
  const reservation = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const minutes = useAppSelector(({ AppReducer }) => AppReducer.timeScheduleReservation);
  const { textColor } = useStoreTheme();
  const [title, timeTitle] = titles[phase];
  const { time, method } = describeSelectedSlot(reservation);
  // Before anything is reserved the time is a preview from the configuration: 10 minutes show as
  // 00:10:00. After that it is the stored time that counts down: 61 seconds into a reservation of
  // 600,000 ms it reads 00:08:59.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.half}>
        <VemoText center>{strings(title)}</VemoText>
        <VemoText center color={textColor} fontWeight="700">
          {time}
        </VemoText>
        <VemoText center color={textColor} size="h4">
          {method}
        </VemoText>
      </View>
      <View style={styles.half}>
        <VemoText center fontWeight="700">
          {strings(timeTitle)}
        </VemoText>
        <VemoText center color={textColor} fontWeight="700" size="h3">
          {phase === 'selected' ? formatCountdown(getReservationDuration(minutes)) : reservation.time}
        </VemoText>
        {/* Create new buttons for each phase: a new button ignores the second tap of a double tap. */}
        <View key={phase} style={styles.buttons}>
          <StartOrRenewButton phase={phase} />
          <CancelOrBackButton phase={phase} />
        </View>
      </View>
    </ScrollView>
  );
}

/**
 * The page and both halves grow, so they share a tall screen and still scroll on a short one.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: Style.PADDING },
  half: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: Style.PADDING_LESS5 },
  buttons: { width: '80%', gap: 12, marginTop: Style.PADDING_LESS0 },
});
