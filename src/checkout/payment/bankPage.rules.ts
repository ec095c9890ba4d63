type EndUrls = { successUrl: string; failureUrl: string };

/** True if `url` leads to `page`. A `page` within the query doesn't count: it may be a return URL. */
function isAtPage(url: string, page: string): boolean {
  const position = page === '' ? -1 : url.indexOf(page);
  const query = url.search(/[?#]/);
  return position >= 0 && (query < 0 || position < query);
}

/**
 * Returns true if the bank's page has ended successfully at this URL, false if it has failed, and `undefined` if it
 * continues.
 */
export function getBankPageResult(url: string, { successUrl, failureUrl }: EndUrls): boolean | undefined {
  if (isAtPage(url, successUrl)) return true;
  return isAtPage(url, failureUrl) ? false : undefined;
}
