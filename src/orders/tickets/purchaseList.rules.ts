import type { Purchase } from './digitalTicket.state';
import type { PurchaseMonth, PurchaseYear } from './purchaseMonths';

/** Row types of the list of purchases. */
export type ListRow =
  | { kind: 'year'; key: string; year: string }
  | { kind: 'month'; key: string; year: string; month: PurchaseMonth }
  /** Loading, failed or empty state of an open month. */
  | { kind: 'none'; key: string; year: string; month: PurchaseMonth }
  | { kind: 'purchase'; key: string; purchase: Purchase };

function getMonthRows(year: string, month: PurchaseMonth): ListRow[] {
  const key = `${year}-${month.months}`;
  const header: ListRow = { kind: 'month', key, year, month };
  if (!month.isOpen) return [header];
  if (month.dataOrders.length === 0) return [header, { kind: 'none', key: `${key} none`, year, month }];
  return [
    header,
    ...month.dataOrders.map((purchase): ListRow => ({
      kind: 'purchase',
      key: `${key} ${purchase.entity_id ?? ''} ${purchase.order_id ?? ''}`,
      purchase,
    })),
  ];
}

/** Flattens years and months into one list, which can be virtualized. */
export const getListRows = (years: readonly PurchaseYear[]): ListRow[] =>
  years.flatMap(({ year, months }) => [
    { kind: 'year', key: year, year },
    ...months.flatMap((month) => getMonthRows(year, month)),
  ]);
