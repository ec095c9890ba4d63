const MAX_LINKS = 2;

/**
 * Splits a text at its first two marked passages. The result has the passages at odd indexes, and the texts around them
 * at even ones.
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
 * Matches a marked passage, such as "#@terms@#". `split` returns the passages at odd indexes, and the texts around them
 * at even ones.
 */
export const TEXT_MATCH_REGEX = /#@(.*?)@#/s;

/** Like `TEXT_MATCH_REGEX`, for passages that name a value to insert. */
export const TEXT_STRING_MATCH_REGEX = TEXT_MATCH_REGEX;
