export const DAY = 24 * 3_600_000;

/** Timestamp that many days from now. Negative numbers give the past. */
export const timeInDays = (days: number): number => Date.now() + days * DAY;

/** Formats a timestamp as "DD/MM/YYYY". */
export const formatDay = (time: number): string =>
  new Date(time).toLocaleDateString('es-ES', { day: '2-digit', month: '2-digit', year: 'numeric' });
