import { type LoadFailure, isSameId } from '@/api/parser';
import type { Purchase } from './digitalTicket.state';

/** A month of the list. What was bought in it is loaded when it is first opened. */
export type PurchaseMonth = {
  /** Its number, as it came: "5" or "05". */
  months: string;
  isOpen: boolean;
  isLoading: boolean;
  /** It can be opened without a request. */
  isLoaded: boolean;
  /** Why its purchases didn't come. */
  failure?: LoadFailure;
  dataOrders: Purchase[];
};
export type PurchaseYear = { year: string; months: PurchaseMonth[] };

/** The months of a year in which the customer has bought, as numbers between commas. */
export type PurchaseDates = { year: string; months?: string };

type MonthName = { year: string; months: string };

export type MonthOfPurchases = MonthName & {
  response: { digital_tickets?: Purchase[] };
  /** Opens the month; else it stays as the customer has left it. */
  showTab: boolean;
};

export type UnreadMonth = MonthName & { failure: LoadFailure };

const newMonth = (months: string, dataOrders: Purchase[] = []): PurchaseMonth => ({
  months,
  isLoading: false,
  isOpen: false,
  isLoaded: false,
  dataOrders,
});

export const closedYear = ({ months, ...entry }: PurchaseDates): PurchaseYear => ({
  ...entry,
  months: months ? months.split(',').map((each) => newMonth(each)) : [],
});

const findYear = (years: readonly PurchaseYear[], year: string) =>
  years.find((entry) => Number(entry.year) === Number(year));

/** By its number: "05" finds the month that is listed as "5". */
const findMonth = (years: readonly PurchaseYear[], { year, months }: MonthName): PurchaseMonth | undefined =>
  findYear(years, year)?.months.find((month) => Number(month.months) === Number(months));

/** The customer has bought in a month that wasn't listed yet. It is closed, and loaded when it is opened. */
function addMonth(years: PurchaseYear[], year: string, month: PurchaseMonth): void {
  const known = findYear(years, year);
  if (known) known.months.unshift(month);
  else years.push({ year, months: [month] });
}

/** Takes in what was bought in a month. */
export function storeMonth(years: PurchaseYear[], { response, months, year, showTab }: MonthOfPurchases): void {
  const purchases = response.digital_tickets ?? [];
  const month = findMonth(years, { year, months });
  if (month) {
    month.dataOrders = purchases;
    month.isLoading = false;
    month.isLoaded = true;
    month.isOpen ||= showTab;
    delete month.failure;
  } else if (purchases.length > 0) addMonth(years, year, newMonth(months, purchases));
}

export function failMonth(years: readonly PurchaseYear[], { failure, ...name }: UnreadMonth): void {
  const month = findMonth(years, name);
  if (month) Object.assign(month, { failure, isLoading: false });
}

export function turnMonth(
  years: readonly PurchaseYear[],
  { loading, ...name }: MonthName & { loading: boolean },
): void {
  const month = findMonth(years, name);
  if (!month) return;
  month.isOpen = loading || !month.isOpen;
  month.isLoading = loading;
  delete month.failure;
}

/** The list tells of an online order what was last read of it. */
export function updateListed(years: readonly PurchaseYear[], order: Purchase): void {
  const { order_id, status_code, status_label, shipping_status } = order;
  const listed = years
    .flatMap(({ months }) => months)
    .flatMap(({ dataOrders }) => dataOrders)
    .find((purchase) => order_id && isSameId(purchase.order_id, order_id));
  if (listed) Object.assign(listed, { status_code, status_label, shipping_status });
}
