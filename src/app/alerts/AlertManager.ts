import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';

const shown = new Set<string>();

/** A phone may take its dialogs away while the app is in the background: afterwards every message counts as new. */
export const forgetAlerts = (): void => shown.clear();

/** The app's dialogs. Only their buttons close them. */
export const AlertManager = {
  /** Several failures of one kind, one dialog: a message that is on screen already isn't shown again. */
  singleAlert(message: string): void {
    if (shown.has(message)) return;
    shown.add(message);
    showDialog('', message, [{ text: strings('button.accept'), onPress: () => void shown.delete(message) }]);
  },

  singleAlertOneButton(title: string, message: string, onPress?: () => void): void {
    showDialog(title, message, [{ text: strings('button.accept'), onPress }]);
  },

  singleAlertTwoButtons(
    title: string | undefined,
    message: string,
    leftText: string,
    rightText: string,
    onLeft: () => void,
    onRight: () => void,
  ): void {
    showDialog(title ?? '', message, [
      { text: leftText, onPress: onLeft, cancel: true },
      { text: rightText, onPress: onRight },
    ]);
  },
};
