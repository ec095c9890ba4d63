import { collectErrors, isChosen } from './collectErrors';

/** Validates the booking of a FastPass. The app shows only the first error. */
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
