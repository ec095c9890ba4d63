import { showDialog } from '@/platform/dialogs';
import { strings } from '@/ui/texts';

/** Opens alert dialogs with one or two buttons. Only these buttons close them. */
export const AlertManager = {
  singleAlert(message: string): void {
    showDialog('', message, [{ text: strings('button.accept') }]);
  },

  singleAlertOneButton(title: string, message: string, onPress?: () => void, text = strings('button.accept')): void {
    showDialog(title, message, [{ text, onPress }]);
  },

  /** Asks for a confirmation, with a button to cancel. */
  confirm(title: string, message: string, onAccept: () => void, acceptText = strings('button.accept')): void {
    const cancel = { text: strings('button.cancel'), cancel: true };
    showDialog(title, message, [cancel, { text: acceptText, onPress: onAccept }]);
  },

  /** Like `confirm`, but returns a promise: true if the customer accepts, false if they cancel. */
  ask(title: string, message: string, acceptText = strings('button.accept')): Promise<boolean> {
    return new Promise((resolve) => {
      showDialog(title, message, [
        { text: strings('button.cancel'), onPress: () => resolve(false), cancel: true },
        { text: acceptText, onPress: () => resolve(true) },
      ]);
    });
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
