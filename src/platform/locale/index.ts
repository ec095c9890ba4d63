import { getLocales } from 'expo-localization';

/** The phone's preferred language at the start, such as "es-ES". */
export const localeTag: string = getLocales()[0]?.languageTag ?? '';
