import { AlertManager } from '@/app/alerts/AlertManager';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';

/** Opens the phone app, ready to call a number. */
export async function openPhoneCallLog(number: string): Promise<void> {
  if (!number) return;
  try {
    // Older iPhones take an address with blanks for a file.
    await links.open(`tel:${encodeURIComponent(number)}`);
  } catch {
    AlertManager.singleAlert(strings('error.noCallLogAvailable.message'));
  }
}
