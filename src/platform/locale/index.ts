import { getLocales } from 'expo-localization';

/** The phone's preferred language tag, read once: "es-ES". */
export const localeTag: string = getLocales()[0]?.languageTag ?? '';
