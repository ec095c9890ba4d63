import dayjs from 'dayjs';

/** "DD/MM/YYYY" and "YYYY-MM-DD", each turned into the other. */
export const swapDateFormat = (date: string, separator: '/' | '-'): string =>
  date.split(/[/-]/).toReversed().join(separator);

/** `undefined` for an empty text and for what is no date. */
export function dateOf(text = ''): Date | undefined {
  const date = dayjs(swapDateFormat(text, '-'));
  return text !== '' && date.isValid() ? date.toDate() : undefined;
}

export const textOfDate = (date: Date): string => dayjs(date).format('DD/MM/YYYY');
