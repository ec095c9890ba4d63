/**
 * For what is read again and again: `const beginRead = newestOnly()`, then `const isNews = beginRead()` with each
 * request. What an earlier one brings after a later one is out of date.
 */
export function newestOnly(): () => () => boolean {
  let reads = 0;
  /** The latest read that has ended. */
  let latest = 0;
  return () => {
    reads += 1;
    const own = reads;
    return () => {
      if (own < latest) return false;
      latest = own;
      return true;
    };
  };
}
