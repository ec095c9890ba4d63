/** The browser's preferred language tag, read once. Its number formats aren't asked for: that takes long. */
export const localeTag: string = navigator.languages[0] ?? navigator.language;
