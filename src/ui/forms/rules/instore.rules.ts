import { collectErrors, isChosen } from './collectErrors';

/** Validates the booking of a FastPass. All errors have the key "error": the form shows one message for all fields. */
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
