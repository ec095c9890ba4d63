const MAX_LINKS = 2;

/**
 * Cuts a text at its marked passages: these stand at the odd places of the answer, the texts around them at the even
 * ones. Those after the second passage stay as they are written.
 */
export function splitAtLinks(text: string, startMarker: string, endMarker: string): string[] {
  const pieces: string[] = [];
  let rest = text;
  while (pieces.length < 2 * MAX_LINKS) {
    const start = rest.indexOf(startMarker);
    const end = start < 0 ? -1 : rest.indexOf(endMarker, start + startMarker.length);
    if (end < 0) break;
    pieces.push(rest.slice(0, start), rest.slice(start + startMarker.length, end));
    rest = rest.slice(end + endMarker.length);
  }
  return [...pieces, rest];
}

/**
 * A marked passage of a configured text: `split` gives the texts around the passages at the even places, and the passages
 * at the odd ones.
 */
export const TEXT_MATCH_REGEX = /#@(.*?)@#/s;

/** The same, where a value stands in the passage's place: what is captured says which. */
export const TEXT_STRING_MATCH_REGEX = TEXT_MATCH_REGEX;
