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
import { type Phase, canRenew, clock, describeHold, holdLength } from './reservation.rules';
import { setScheduleReservation } from './scheduleReservation.state';

const titles = {
  chosen: ['scheduleReservation.chosen', 'scheduleReservation.holdFor'],
  held: ['scheduleReservation.timeZone', 'scheduleReservation.reservationExpire'],
  over: ['scheduleReservation.chosen', 'scheduleReservation.over'],
} as const satisfies Record<Phase, readonly [PlainTextKey, PlainTextKey]>;

type PhaseProps = { phase: Phase };

function StartOrRenewButton({ phase }: PhaseProps) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const hold = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const most = useAppSelector(({ AppReducer }) => AppReducer.timeslotRenewMax);
  const { button } = useStoreTheme();
  return phase === 'chosen' ? (
    <VemoButton
      buttonColor={button}
      buttonText={strings('button.bookNewSchedule')}
      loading={hold.isLoadingStart}
      onPress={() => void dispatch(apiPostStartScheduleReservation())}
    />
  ) : (
    <VemoButton
      buttonColor={button}
      buttonText={strings('button.renewNow')}
      disabled={!canRenew(hold.scheduleReservation, most)}
      loading={hold.isLoadingRenew}
      onPress={() => void dispatch(apiPutRenewScheduleReservation({ onRefused: close }))}
    />
  );
}

function CancelOrBackButton({ phase }: PhaseProps) {
  const dispatch = useAppDispatch();
  const hold = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const { button, ink } = useStoreTheme();
  const look = { type: 'outlined', buttonColor: button, buttonTextColor: ink } as const;
  return phase === 'held' ? (
    <VemoButton
      {...look}
      buttonText={strings('button.cancel')}
      loading={hold.isLoadingCancel}
      onPress={() => void dispatch(apiPostCancelScheduleReservation())}
    />
  ) : (
    <VemoButton
      {...look}
      buttonText={strings('button.back')}
      disabled={hold.isLoadingStart}
      onPress={() => dispatch(setScheduleReservation())}
    />
  );
}

/** The hour that is chosen, and how long it is still held. */
export function ScheduleReservationCountdown({ phase }: PhaseProps) {
  const hold = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const minutes = useAppSelector(({ AppReducer }) => AppReducer.timeScheduleReservation);
  const { ink } = useStoreTheme();
  const [title, timeTitle] = titles[phase];
  const { time, way } = describeHold(hold);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.half}>
        <VemoText center>{strings(title)}</VemoText>
        <VemoText center color={ink} fontWeight="700">
          {time}
        </VemoText>
        <VemoText center color={ink} size="h4">
          {way}
        </VemoText>
      </View>
      <View style={styles.half}>
        <VemoText center fontWeight="700">
          {strings(timeTitle)}
        </VemoText>
        <VemoText center color={ink} fontWeight="700" size="h3">
          {phase === 'chosen' ? clock(holdLength(minutes)) : hold.time}
        </VemoText>
        {/* Others in each phase: a tap too many on the one that books would let the hour go. */}
        <View key={phase} style={styles.buttons}>
          <StartOrRenewButton phase={phase} />
          <CancelOrBackButton phase={phase} />
        </View>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: Style.PADDING },
  half: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingVertical: Style.PADDING_LESS5 },
  buttons: { width: '80%', gap: 12, marginTop: Style.PADDING_LESS0 },
});
