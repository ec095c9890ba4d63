/** Keeps a number and its unit on one line, as in "250 g", with a non-breaking space. */
export const keepUnitOnLine = (name: string): string => name.replaceAll(/(\d) (?=[a-z])/gi, '$1\u00A0');
