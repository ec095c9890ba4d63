import type { Purchase } from './digitalTicket.state';
import type { PurchaseMonth, PurchaseYear } from './purchaseMonths';

/** What stands in the list of purchases, one under the other. */
export type ListRow =
  | { kind: 'year'; key: string; year: string }
  | { kind: 'month'; key: string; year: string; month: PurchaseMonth }
  /** What an open month says while there are no purchases under it. */
  | { kind: 'none'; key: string; year: string; month: PurchaseMonth }
  | { kind: 'purchase'; key: string; purchase: Purchase };

function rowsOfMonth(year: string, month: PurchaseMonth): ListRow[] {
  const key = `${year}-${month.months}`;
  const name: ListRow = { kind: 'month', key, year, month };
  if (!month.isOpen) return [name];
  if (month.dataOrders.length === 0) return [name, { kind: 'none', key: `${key} none`, year, month }];
  return [
    name,
    ...month.dataOrders.map((purchase): ListRow => ({
      kind: 'purchase',
      key: `${key} ${purchase.entity_id ?? ''} ${purchase.order_id ?? ''}`,
      purchase,
    })),
  ];
}

/** One list, so that only what is near the screen is drawn, however much is open. */
export const getListRows = (years: readonly PurchaseYear[]): ListRow[] =>
  years.flatMap(({ year, months }) => [
    { kind: 'year', key: year, year },
    ...months.flatMap((month) => rowsOfMonth(year, month)),
  ]);
