type Ends = { successUrl: string; failureUrl: string };

/** Whether an address leads to a page. What only stands in its query is a word about that page, such as a way back. */
function leadsTo(address: string, page: string): boolean {
  const place = page === '' ? -1 : address.indexOf(page);
  const query = address.search(/[?#]/);
  return place >= 0 && (query < 0 || place < query);
}

/** How a bank's page has ended at an address: well, or not; `undefined` while it goes on. */
export function endOf(address: string, { successUrl, failureUrl }: Ends): boolean | undefined {
  if (leadsTo(address, successUrl)) return true;
  return leadsTo(address, failureUrl) ? false : undefined;
}
