/** The browser's preferred language at the start. `expo-localization` would also load number formats, which is slow. */
export const localeTag: string = navigator.languages[0] ?? navigator.language;
