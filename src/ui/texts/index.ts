import dayjs from 'dayjs';
import 'dayjs/locale/es';
import { localeTag } from '@/platform/locale';
import { lookUp } from './lookup';
import { english, spanish } from './tables';
import type { KeyOf, ParamsOf } from './types';

type English = typeof english;

/** Key of a text: its path in the text tables, with dots. */
export type TextKey = KeyOf<English>;
/** Key of a text without placeholders. */
export type PlainTextKey = { [Key in TextKey]: [] extends ParamsOf<English, Key> ? Key : never }[TextKey];

const translations = { en: english, es: spanish };

/** Returns the phone's language tag, or a part of it: `getLocale(0, 2)` is the language. */
export const getLocale = (start?: number, end?: number): string =>
  start === undefined || end === undefined ? localeTag : localeTag.slice(start, end);

/** Language of the app's texts. The phone's language can be any other one. */
export const textLanguage = getLocale(0, 2) === 'es' ? 'es' : 'en';

const tables = textLanguage === 'es' ? [spanish, english] : [english];

/**
 * Returns a text in Spanish if that is the phone's language and the text has a translation, otherwise in English. The
 * compiler checks the key and its placeholders.
 */
export function strings<Key extends string>(
  key: Key extends TextKey ? Key : TextKey,
  ...[params = {}]: ParamsOf<English, Key>
): string {
  return lookUp(tables, key, params);
}

/** Sets the language of the date library, and returns all texts by language. */
export async function initTranslations(): Promise<typeof translations> {
  if (localeTag) dayjs.locale(getLocale(0, 2));
  return translations;
}
