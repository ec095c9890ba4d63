export type Language = 'es' | 'en';

export type Translate = (spanish: string, english: string) => string;

export const translator =
  (language: Language): Translate =>
  (spanish, english) =>
    language === 'en' ? english : spanish;

/** Marks a part of a text, for example a link. */
export const markPassage = (passage: string) => `#@${passage}@#`;

export const privacyPageKey = 'politica-privacidad-velmarket';
export const cookiesPageKey = 'politica-cookies';
export const purchaseTermsPageKey = 'condiciones-compra';
