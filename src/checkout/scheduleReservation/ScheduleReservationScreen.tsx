/*
 * Decides what a customer sees: the login prompt, the countdown, a loading or empty state, or the
 * picker. Logging in mounts the part that loads the data; after that the view follows from the
 * store, checked in a fixed order. A selected slot with a phase comes first, then loading or a
 * lack of slots, and the picker is what remains.
 */
import { StyleSheet, View } from 'react-native';
import { isLoggedIn } from '@/account/session/session.rules';
import { useLoad } from '@/api/useLoad';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { ScheduleReservationCountdown } from './ScheduleReservationCountdown';
import { ScheduleReservationPicker } from './ScheduleReservationPicker';
import { loadReservationScreen } from './reservation.actions';
import { getOffers, getReservationPhase } from './reservation.rules';
import { getNoSlotsText } from './slots.rules';

const LoginPrompt = () => (
  <View style={styles.prompt}>
    <VemoText center>{strings('scheduleReservation.error.notLogged')}</VemoText>
    <VemoButton
      buttonText={strings('button.goToLogin')}
      onPress={() => RouteManager.route(RouteManager.authScene, { getSchedules: true })}
    />
  </View>
);

/**
 * A component of its own, so that useLoad runs only for logged-in customers: a hook can't be
 * called conditionally inside the screen.
 */
function TimeSlotReservation() {
  const loading = useLoad(loadReservationScreen);
  const schedule = useAppSelector(({ ScheduleReservationReducer }) => ScheduleReservationReducer);
  const noSlotsText = useAppSelector(getNoSlotsText);

  const phase = getReservationPhase(schedule);
  // Comes before the loading check, so that a load in progress doesn't hide a slot that is already
  // selected or reserved.
  if (schedule.scheduleSelect && phase) return <ScheduleReservationCountdown phase={phase} />;
  // "every" is true for an empty list, so having no offers at all counts as empty, just like
  // offers that all lack slots.
  const isEmpty = getOffers(schedule).every(({ slots }) => slots.length === 0);
  // A load can succeed and still bring no slots. There is no failure then, so 'refused' is used to
  // show the text for missing slots with the retry button.
  if (loading.isLoading || isEmpty) {
    return (
      <LoadStatus
        {...loading}
        failure={loading.failure || 'refused'}
        refused={noSlotsText}
        retryText={strings('button.tryAgain')}
      />
    );
  }
  return <ScheduleReservationPicker />;
}

/** Lets customers reserve a time slot while they are still shopping. */
export function ScheduleReservationScreen() {
  const isCustomer = useAppSelector(isLoggedIn);
  return <View style={styles.screen}>{isCustomer ? <TimeSlotReservation /> : <LoginPrompt />}</View>;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  prompt: { flex: 1, justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING3 },
});
