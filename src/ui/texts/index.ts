import dayjs from 'dayjs';
import 'dayjs/locale/es';
import { localeTag } from '@/platform/locale';
import { lookUp } from './lookup';
import { english, spanish } from './tables';
import type { KeyOf, ParamsOf } from './types';

type English = typeof english;

/** The dotted path of a text of the app. */
export type TextKey = KeyOf<English>;
/** A text that needs no values: what titles and labels in tables may name. */
export type PlainTextKey = { [Key in TextKey]: [] extends ParamsOf<English, Key> ? Key : never }[TextKey];

const translations = { en: english, es: spanish };

/** The phone's language tag, or a piece of it: `getLocale(0, 2)` is the language's code. */
export const getLocale = (start?: number, end?: number): string =>
  start === undefined || end === undefined ? localeTag : localeTag.slice(start, end);

const tables = getLocale(0, 2) === 'es' ? [spanish, english] : [english];

/** The app's text under a key, in the phone's language. The key says which values it needs. */
export function strings<Key extends TextKey>(key: Key, ...[params = {}]: ParamsOf<English, Key>): string {
  return lookUp(tables, key, params);
}

/** Puts the date library into the phone's language. */
export async function initTranslations(): Promise<typeof translations> {
  if (localeTag) dayjs.locale(getLocale(0, 2));
  return translations;
}
