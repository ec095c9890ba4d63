import { errorsOf, isChosen } from './errorsOf';

/** What is missing of a booking. The form shows no field's message, only one for all. */
export const formFastPass = ({
  schedulePeople,
  scheduleHours,
}: {
  schedulePeople?: unknown;
  scheduleHours?: unknown;
}) =>
  errorsOf(
    ['error', isChosen(schedulePeople), 'fastPass.error.nullReservation'],
    ['error', isChosen(scheduleHours), 'fastPass.error.nullReservation'],
  );
