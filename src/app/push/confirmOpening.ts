import { AlertManager } from '@/app/alerts/AlertManager';
import { strings } from '@/ui/texts';

/** Asks with the message's own words before something opens. Without any there is nothing to agree to. */
export function confirmOpening(message: string, open: () => void): void {
  if (!message) return;
  AlertManager.singleAlertTwoButtons('', message, strings('button.cancel'), strings('button.accept'), () => {}, open);
}
