import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import { isIphoneX } from '@/platform/window/isIphoneX';
import { getLocale } from '@/ui/texts';

dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);

const OFFSET = /(:\d{2}(?:\.\d+)?)\s*(?:Z|[+-]\d{2}(?::?\d{2})?)$/;

/** The app's language, set before every use: the library's setting is global. */
function setAppLanguage() {
  const language = getLocale(0, 2);
  if (language) dayjs.locale(language);
}

/** A date shown as written: one that carries an offset isn't shifted into the phone's time zone. */
const withoutOffset = (value: dayjs.ConfigType) =>
  dayjs(typeof value === 'string' ? value.replace(OFFSET, '$1') : value);

/** Nothing, where there is no date. */
const formatOrEmpty = (date: dayjs.Dayjs, pattern: string) => (date.isValid() ? date.format(pattern) : '');

const formatParam = (text: string, inputPattern: string, pattern: string): string => {
  setAppLanguage();
  return formatOrEmpty(dayjs(text, inputPattern), pattern);
};

export const DateHelper = {
  formatDateTime(value: dayjs.ConfigType, pattern: string): string {
    setAppLanguage();
    // The library reads "absent" as "now".
    return formatOrEmpty(withoutOffset(value ?? null), pattern);
  },

  getCurrentDatetime: () => dayjs(),

  /** Whole periods of 24 hours; NaN when the text is no date. */
  getDaysSince: (text: string | undefined, inputPattern: string): number =>
    dayjs().diff(dayjs(text ?? '', inputPattern), 'day'),

  getDayFromParam: (text: string, inputPattern: string): string => formatParam(text, inputPattern, 'DD'),
  getMonthFromParam: (text: string, inputPattern: string): string => formatParam(text, inputPattern, 'MMMM'),
  getYearFromParam: (text: string, inputPattern: string): string => formatParam(text, inputPattern, 'YYYY'),

  stringCapitalized: (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase(),

  isIphoneX,

  /** The whole number at the start of a text; NaN when there is none. */
  parseIntBase10: (text?: string | number | null): number => Number.parseInt(String(text ?? ''), 10),
};
