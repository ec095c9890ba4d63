import { DateHelper } from '@/ui/format/DateHelper';
import { strings } from '@/ui/texts';
import type { InboxAlert } from './alerts.state';

/** Returns how many days ago an alert was sent, as a text. Returns an empty string if its date is invalid. */
export function getDateTime({ created_at = '' }: Pick<InboxAlert, 'created_at'>): string {
  const days = DateHelper.getCurrentDatetime().diff(created_at.slice(0, 'YYYY-MM-DD'.length), 'day');
  if (Number.isNaN(days)) return '';
  // `days` is negative if the phone's clock is slow.
  if (days <= 0) return strings('days.today');
  return days === 1 ? strings('days.yesterday') : strings('alerts.daysAgo', { day: days });
}
