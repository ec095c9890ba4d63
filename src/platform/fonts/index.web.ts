const ticketFontUrl: string = require('@/resources/assets/fonts/ticketing.ttf');

/** Registers the font of paper tickets. The browser loads it when a text needs it. */
export const addTicketFont = (): void => void document.fonts.add(new FontFace('ticketing', `url("${ticketFontUrl}")`));
