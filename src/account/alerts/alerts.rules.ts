import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import type { InboxAlert } from './alerts.state';

/** How many days ago an alert came, in words. Nothing, where its date can't be read. */
export function getDateTime({ created_at = '' }: Pick<InboxAlert, 'created_at'>): string {
  const days = DateHelper.getCurrentDatetime().diff(created_at.slice(0, 'YYYY-MM-DD'.length), 'day');
  if (Number.isNaN(days)) return '';
  // The phone's clock may be behind.
  if (days <= 0) return strings('days.today');
  return days === 1 ? strings('days.yesterday') : strings('alerts.daysAgo', { day: days });
}
