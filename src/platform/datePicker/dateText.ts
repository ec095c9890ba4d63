import dayjs from 'dayjs';

/** Converts between "DD/MM/YYYY" and "YYYY-MM-DD". `separator` is that of the returned date. */
export const swapDateFormat = (date: string, separator: '/' | '-'): string =>
  date.split(/[/-]/).toReversed().join(separator);

/** Parses "DD/MM/YYYY". Returns `undefined` for an empty string, or if it can't be parsed. */
export function parseDate(text = ''): Date | undefined {
  const date = dayjs(swapDateFormat(text, '-'));
  return text !== '' && date.isValid() ? date.toDate() : undefined;
}

export const formatDate = (date: Date): string => dayjs(date).format('DD/MM/YYYY');
