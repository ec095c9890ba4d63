const ticketing: string = require('@/resources/assets/fonts/ticketing.ttf');

/** The browser fetches a typeface when a text first needs it. */
export const addFonts = (): void => void document.fonts.add(new FontFace('ticketing', `url("${ticketing}")`));
