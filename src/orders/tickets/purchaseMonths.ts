import { type LoadFailure, isSameId } from '@/api/parser';
import type { Purchase } from './digitalTicket.state';

/** A month in the list of purchases. */
export type PurchaseMonth = {
  /** Number of the month, in the backend's format: "5" or "05". */
  months: string;
  isOpen: boolean;
  isLoading: boolean;
  /** If false, opening the month fetches its purchases. */
  isLoaded: boolean;
  /** Set after a failed request. */
  failure?: LoadFailure;
  dataOrders: Purchase[];
};
export type PurchaseYear = { year: string; months: PurchaseMonth[] };

/** `months` contains the year's months with purchases, separated by commas. */
export type PurchaseYearResponse = { year: string; months?: string };

type MonthKey = { year: string; months: string };

export type LoadedMonth = MonthKey & {
  response: { digital_tickets?: Purchase[] };
  /**
   * True to open the month if the list already contains it, unless the customer has closed it. If false, an open month
   * stays open, and a closed one stays closed.
   */
  showTab: boolean;
};

export type FailedMonth = MonthKey & { failure: LoadFailure };

const createMonth = (months: string, dataOrders: Purchase[] = []): PurchaseMonth => ({
  months,
  isLoading: false,
  isOpen: false,
  isLoaded: false,
  dataOrders,
});

export const toPurchaseYear = ({ months, ...entry }: PurchaseYearResponse): PurchaseYear => ({
  ...entry,
  months: months ? months.split(',').map((each) => createMonth(each)) : [],
});

const findYear = (years: readonly PurchaseYear[], year: string) =>
  years.find((entry) => Number(entry.year) === Number(year));

/** Compares numbers: "05" finds "5". */
const findMonth = (years: readonly PurchaseYear[], { year, months }: MonthKey): PurchaseMonth | undefined =>
  findYear(years, year)?.months.find((month) => Number(month.months) === Number(months));

/** Inserts an entry before the first older one. */
function insertByDate<Entry>(entries: Entry[], entry: Entry, numberOf: (entry: Entry) => string): void {
  const index = entries.findIndex((other) => Number(numberOf(other)) < Number(numberOf(entry)));
  entries.splice(index === -1 ? entries.length : index, 0, entry);
}

/** Adds a month that the list doesn't contain yet. */
function addMonth(years: PurchaseYear[], year: string, month: PurchaseMonth): void {
  const known = findYear(years, year);
  if (known) insertByDate(known.months, month, ({ months }) => months);
  else insertByDate(years, { year, months: [month] }, (entry) => entry.year);
}

/** Stores the purchases of a month. */
export function setMonthPurchases(years: PurchaseYear[], { response, months, year, showTab }: LoadedMonth): void {
  const purchases = response.digital_tickets ?? [];
  const month = findMonth(years, { year, months });
  if (month) {
    month.dataOrders = purchases;
    month.isLoading = false;
    // A loaded month is only closed if the customer has closed it.
    month.isOpen ||= showTab && !month.isLoaded;
    month.isLoaded = true;
    delete month.failure;
  } else if (purchases.length > 0) addMonth(years, year, createMonth(months, purchases));
}

export function setMonthFailure(years: readonly PurchaseYear[], { failure, ...key }: FailedMonth): void {
  const month = findMonth(years, key);
  if (month) Object.assign(month, { failure, isLoading: false });
}

export function openOrToggleMonth(
  years: readonly PurchaseYear[],
  { loading, ...key }: MonthKey & { loading: boolean },
): void {
  const month = findMonth(years, key);
  if (!month) return;
  month.isOpen = loading || !month.isOpen;
  month.isLoading = loading;
  delete month.failure;
}

/** Updates the status of an online order in the list. */
export function updateListedStatus(years: readonly PurchaseYear[], order: Purchase): void {
  const { order_id, status_code, status_label, shipping_status } = order;
  const listed = years
    .flatMap(({ months }) => months)
    .flatMap(({ dataOrders }) => dataOrders)
    .find((purchase) => order_id && isSameId(purchase.order_id, order_id));
  if (listed) Object.assign(listed, { status_code, status_label, shipping_status });
}
