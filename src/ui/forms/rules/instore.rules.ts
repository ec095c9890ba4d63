import { collectErrors, isChosen } from './collectErrors';

/** Validates a booking. The form shows one message for all fields. */
export const formFastPass = ({
  schedulePeople,
  scheduleHours,
}: {
  schedulePeople?: unknown;
  scheduleHours?: unknown;
}) =>
  collectErrors(
    ['error', isChosen(schedulePeople), 'fastPass.error.nullReservation'],
    ['error', isChosen(scheduleHours), 'fastPass.error.nullReservation'],
  );
