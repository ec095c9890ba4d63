import { AlertManager } from '@/app/alerts/AlertManager';
import { links } from '@/platform/links';
import { strings } from '@/ui/texts';

/** Opens the phone app with a number to call. Shows an error if that isn't possible. */
export async function openPhoneCallLog(number: string): Promise<void> {
  if (!number) return;
  try {
    // Before iOS 17, React Native treats a `tel:` URL with spaces as a file path.
    await links.open(`tel:${encodeURIComponent(number)}`);
  } catch {
    AlertManager.singleAlert(strings('error.noCallLogAvailable.message'));
  }
}
