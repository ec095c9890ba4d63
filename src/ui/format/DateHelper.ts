import dayjs from 'dayjs';
import 'dayjs/locale/en-gb';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import { isIphoneX } from '@/platform/window/isIphoneX';
import { getLocale } from '@/ui/texts';

dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);

const OFFSET_PATTERN = /(:\d{2}(?:\.\d+)?)\s*(?:Z|[+-]\d{2}(?::?\d{2})?)$/;

/** The date library's "en" is that of the USA, where short dates begin with the month. */
function getDateLocale() {
  if (getLocale(0, 2) === 'es') return 'es';
  return /^en-(.+-)?US\b/.test(getLocale()) ? 'en' : 'en-gb';
}

/** Sets the date library's language, which is a global setting. The formatting functions below call this each time. */
const setDateLanguage = () => void dayjs.locale(getDateLocale());

/** Removes the time zone, so that the time is shown as the backend sends it. */
const parseWithoutOffset = (value: dayjs.ConfigType) =>
  dayjs(typeof value === 'string' ? value.replace(OFFSET_PATTERN, '$1') : value);

/** Returns an empty string for an invalid date. */
const formatOrEmpty = (date: dayjs.Dayjs, pattern: string) => (date.isValid() ? date.format(pattern) : '');

const reformatDate = (text: string, inputPattern: string, pattern: string): string => {
  setDateLanguage();
  return formatOrEmpty(dayjs(text, inputPattern), pattern);
};

export const DateHelper = {
  formatDateTime(value: dayjs.ConfigType, pattern: string): string {
    setDateLanguage();
    // The library treats `undefined` as the current time.
    return formatOrEmpty(parseWithoutOffset(value ?? null), pattern);
  },

  getCurrentDatetime: () => dayjs(),

  /** Returns the number of full days since a date, or NaN if the date is invalid. */
  getDaysSince: (text: string | undefined, inputPattern: string): number =>
    dayjs().diff(dayjs(text ?? '', inputPattern), 'day'),

  getDayFromParam: (text: string, inputPattern: string): string => reformatDate(text, inputPattern, 'DD'),
  getMonthFromParam: (text: string, inputPattern: string): string => reformatDate(text, inputPattern, 'MMMM'),
  getYearFromParam: (text: string, inputPattern: string): string => reformatDate(text, inputPattern, 'YYYY'),

  stringCapitalized: (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase(),

  isIphoneX,

  /** Returns the whole number at the start of a string, or NaN. */
  parseIntBase10: (text?: string | number | null): number => Number.parseInt(String(text ?? ''), 10),
};
