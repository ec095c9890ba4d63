/** Keeps a number and its unit on one line: "250 g". */
export const withSizeWhole = (name: string): string => name.replaceAll(/(\d) (?=[a-z])/gi, '$1\u00A0');
