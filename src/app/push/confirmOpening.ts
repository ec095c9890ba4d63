import { AlertManager } from '@/app/alerts/AlertManager';

/** Shows the message of a notification and asks whether to open its target. Does nothing without a message. */
export function confirmOpening(message: string, open: () => void): void {
  if (!message) return;
  AlertManager.confirm('', message, open);
}
