import type { FastPassTimeslot } from './fastPass.state';

/** Formats a time slot as "11:00 - 11:30". Leaves out a missing time. */
export const formatTimeslot = ({ start_time, end_time }: FastPassTimeslot): string =>
  [start_time, end_time].filter(Boolean).join(' - ');
