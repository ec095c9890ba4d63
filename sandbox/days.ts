export const DAY = 24 * 3_600_000;

/** The time in so many days, or so many days ago if there are fewer than none. */
export const inDays = (days: number): number => Date.now() + days * DAY;

/** "DD/MM/YYYY" */
export const dayText = (time: number): string =>
  new Date(time).toLocaleDateString('es-ES', { day: '2-digit', month: '2-digit', year: 'numeric' });
