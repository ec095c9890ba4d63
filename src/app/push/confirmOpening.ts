import { AlertManager } from '@/app/alerts/AlertManager';
import { strings } from '@/ui/texts';

/** Shows the message of a notification and asks whether to open its target. Does nothing without a message. */
export function confirmOpening(message: string, open: () => void): void {
  if (!message) return;
  AlertManager.singleAlertTwoButtons('', message, strings('button.cancel'), strings('button.accept'), () => {}, open);
}
